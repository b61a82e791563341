/**
 * Brings in the chosen subject's knowledge base, and only that one. Written into the page while it is being
 * read, the script runs before the cloud that follows it.
 */
import { chosenSubject } from '../kit/subject-rule';
import { subjectOf } from '../kit/subjects';

document.write(`<script defer src="js/${subjectOf(chosenSubject())!.file}.js"></script>`);

/** The packaged material is one text file of blocks: a line `###SRC:` with the path of the source file, then the text. */
import { paperYear } from './paper-year';

export interface Block {
  /** path of the source file */
  src: string;
  text: string;
  /** everything that a search looks into, in lower case */
  searched: string;
  /** what its exercises are about, in Chinese; empty where that isn't stated */
  topics: string;
  /** the year of the exam paper; none for handouts */
  year: number | null;
}

const SOURCE_LINE = /^###SRC:/m;
const TOPICS = /^考点[：:].*/gm;

/** The first line of each section, and the rest of it. */
function sections(text: string, heading: RegExp): [head: string, body: string][] {
  const [, ...parts] = text
    .replace(/^\uFEFF/, '')
    .replaceAll('\r\n', '\n')
    .split(heading);
  return parts.map(part => {
    const end = part.indexOf('\n');
    return end < 0 ? [part.trim(), ''] : [part.slice(0, end).trim(), part.slice(end + 1).trimEnd()];
  });
}

export const readCorpus = (text: string): Block[] =>
  sections(text, SOURCE_LINE).map(([src, body]) => ({
    src,
    text: body,
    searched: `${src}\n${body}`.toLowerCase(),
    topics: (body.match(TOPICS) ?? []).join('\n').replace(/[a-z]+/gi, ' '),
    year: paperYear(src),
  }));

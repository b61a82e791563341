/** `YCCorpus`: searches the packaged exam material where no desktop host does it. */
import type { MatsResponse } from './contract';
import { searchArchive, yearsOf } from './corpus/archive-search';
import { readCorpus, readSubjects } from './corpus/blocks';
import { packagedFile } from './corpus/packaged-file';
import { searchSubjects } from './corpus/subject-search';
import { yearIntent } from './corpus/year-words';

const archive = packagedFile('数据库/yc_corpus.txt', readCorpus);
const subjects = packagedFile('数据库/yc_subjects.txt', readSubjects);

window.YCCorpus = {
  async mats(request): Promise<MatsResponse> {
    return request.src === 'subj'
      ? searchSubjects(await subjects.read(), request.query ?? '')
      : searchArchive(await archive.read(), request);
  },
  yearIntent,
  async stat() {
    const blocks = await archive.read();
    return {
      ok: true,
      blocks: blocks.length,
      files: new Set(blocks.map(b => b.src)).size,
      ...yearsOf(blocks),
    };
  },
  state: () => ({ archive: archive.state(), subjects: subjects.state() }),
};

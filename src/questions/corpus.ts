/** `YCCorpus`: searches the packaged exam material where no desktop host does it. */
import { findKnowledgeBases } from '../kit/knowledge-bases';
import type { MatsResponse } from './contract';
import { searchArchive, yearsOf } from './corpus/archive-search';
import { readCorpus } from './corpus/blocks';
import { searchExplanations } from './corpus/explanations';
import { packagedFile } from './corpus/packaged-file';
import { yearIntent } from './corpus/year-words';

const archive = packagedFile('数据库/yc_corpus.txt', readCorpus);

window.YCCorpus = {
  async mats(request): Promise<MatsResponse> {
    return request.src === 'subj'
      ? searchExplanations(findKnowledgeBases(), request.query ?? '')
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
  state: () => ({ archive: archive.state() }),
};

/** Searches for exam material: through the desktop host, else in the packaged corpus. */
import type {
  MaterialHit,
  MatsRequest,
  QuestionWindow,
  SubjectReport,
  WebHit,
  YearReport,
} from '../contract';
import { loadCorpusLib } from './corpus-library';
import { type MatsReply, subjInfoOf, yearInfoOf } from './materials-reply';

export interface Materials {
  /** why a search of this run failed, or empty */
  matsErr: string;
  /** reports of the latest archive search */
  gkYearInfo: YearReport | null;
  gkSubjInfo: SubjectReport | null;
  /** forgets the last run */
  clear(): void;
  matsReq(request: Partial<MatsRequest>): Promise<MatsReply>;
  /** exam papers and handouts; `year` 0 for none */
  gkMats(query: string, year: number, yearLed: boolean, subject: string): Promise<MaterialHit[]>;
  /** the subjects' own explanations */
  subjMats(query: string): Promise<MaterialHit[]>;
  webMats(query: string, terms: string[]): Promise<WebHit[]>;
}

async function searchPackaged(request: Partial<MatsRequest>): Promise<MatsReply> {
  try {
    const library = await loadCorpusLib();
    return await library.mats(request as MatsRequest);
  } catch (fault) {
    return { kind: 'matsResp', ok: false, err: (fault as Error)?.message || '内置语料模块不可用' };
  }
}

export function createMaterials({
  hasHost,
  hostReq,
}: Pick<QuestionWindow, 'hasHost' | 'hostReq'>): Materials {
  const matsReq = (request: Partial<MatsRequest>): Promise<MatsReply> =>
    hasHost ? (hostReq({ ...request, kind: 'mats' }) as Promise<MatsReply>) : searchPackaged(request);

  /** A recorded failure stays for the rest of the run, unless a later search has a note of its own. */
  function takeHits(reply: MatsReply | null | undefined): MaterialHit[] {
    if (reply?._timeout) {
      found.matsErr = '宿主检索超时(桌面版)';
      return [];
    }
    if (!reply?.ok) {
      found.matsErr = reply?.err || '本机资料库检索失败';
      return [];
    }
    if (reply.warn) found.matsErr = '';
    return reply.hits ?? [];
  }

  const found: Materials = {
    matsErr: '',
    gkYearInfo: null,
    gkSubjInfo: null,
    clear() {
      found.matsErr = '';
      found.gkYearInfo = null;
      found.gkSubjInfo = null;
    },
    matsReq,
    async gkMats(query, year, yearLed, subject) {
      const reply = await matsReq({
        ...{ kind: 'mats', src: 'zt', loose: true, query },
        ...(year > 0 && { year }),
        ...(subject && { subj: subject }),
        ...(yearLed && { paperFirst: true, yearOnly: true }),
      });
      found.gkYearInfo = yearInfoOf(reply);
      found.gkSubjInfo = subjInfoOf(reply);
      return takeHits(reply);
    },
    subjMats: async query => takeHits(await matsReq({ kind: 'mats', src: 'subj', loose: true, query })),
    async webMats(query, terms) {
      if (!hasHost) return [];
      const reply = await hostReq({ kind: 'webq', query, terms });
      return reply.ok && Array.isArray(reply.hits) ? (reply.hits as WebHit[]) : [];
    },
  };
  return found;
}

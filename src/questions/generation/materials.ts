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

export interface Found {
  hits: MaterialHit[];
  /** why this search or one before it failed, or empty */
  failure: string;
}

export interface FoundInArchive extends Found {
  year: YearReport | null;
  subject: SubjectReport | null;
}

interface ArchiveSearch {
  query: string;
  /** 0 for none */
  year: number;
  /** whole papers of that year, whatever their topics */
  yearLed: boolean;
  subject: string;
}

export interface Materials {
  request(request: Partial<MatsRequest>): Promise<MatsReply>;
  /** the subjects' own explanations of this point */
  explanations(pointName: string): Promise<Found>;
  /** exam papers and handouts */
  archive(search: ArchiveSearch, earlierFailure: string): Promise<FoundInArchive>;
  web(query: string, terms: string[]): Promise<WebHit[]>;
}

async function searchPackaged(request: Partial<MatsRequest>): Promise<MatsReply> {
  try {
    const library = await loadCorpusLib();
    return await library.mats(request as MatsRequest);
  } catch (fault) {
    return { kind: 'matsResp', ok: false, err: (fault as Error)?.message || '内置语料模块不可用' };
  }
}

/** An earlier failure stands, unless this reply has a note of its own. */
function read(reply: MatsReply | null | undefined, earlierFailure = ''): Found {
  if (reply?._timeout) return { hits: [], failure: '宿主检索超时(桌面版)' };
  if (!reply?.ok) return { hits: [], failure: reply?.err || '本机资料库检索失败' };
  return { hits: reply.hits ?? [], failure: reply.warn ? '' : earlierFailure };
}

export function createMaterials({
  hasHost,
  hostReq,
}: Pick<QuestionWindow, 'hasHost' | 'hostReq'>): Materials {
  const request = (wanted: Partial<MatsRequest>): Promise<MatsReply> =>
    hasHost ? (hostReq(wanted as MatsRequest) as Promise<MatsReply>) : searchPackaged(wanted);

  return {
    request,
    explanations: async query => read(await request({ kind: 'mats', src: 'subj', loose: true, query })),
    async archive({ query, year, yearLed, subject }, earlierFailure) {
      const reply = await request({
        kind: 'mats',
        src: 'zt',
        loose: true,
        query,
        ...(year > 0 && { year }),
        ...(subject && { subj: subject }),
        ...(yearLed && { paperFirst: true, yearOnly: true }),
      });
      return { ...read(reply, earlierFailure), year: yearInfoOf(reply), subject: subjInfoOf(reply) };
    },
    async web(query, terms) {
      if (!hasHost) return [];
      const reply = await hostReq({ kind: 'webq', query, terms });
      return reply.ok && Array.isArray(reply.hits) ? (reply.hits as WebHit[]) : [];
    },
  };
}

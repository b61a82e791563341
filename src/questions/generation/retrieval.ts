/** What a run searches for in the packaged material, and on the web where that isn't enough. */
import type { WebHit } from '../contract';
import { isPickedTarget } from '../target';
import type { Batch } from './batch';
import type { Found, FoundInArchive, Materials } from './materials';
import { subjFilterOf, webSearch } from './search-query';
import type { SettledYear } from './year-intent';

interface FoundLocally {
  archive: FoundInArchive;
  explanations: Found;
}

const NOTHING: FoundInArchive = { hits: [], failure: '', year: null, subject: null };

export async function findMaterials(
  materials: Materials,
  { base, target, query }: Batch,
  { asked, realN }: SettledYear,
): Promise<FoundLocally> {
  const yearLed = asked?.mode === 'yearOnly';
  const wantsPoint = !yearLed && isPickedTarget(target);
  const explanations = wantsPoint ? await materials.explanations(target.p!.name) : NOTHING;
  if (!realN) return { explanations, archive: { ...NOTHING, failure: explanations.failure } };
  const subject = subjFilterOf(base.subjectName);
  const search = { query: query.query, year: asked?.year ?? 0, yearLed, subject };
  return { explanations, archive: await materials.archive(search, explanations.failure) };
}

export function findOnWeb(
  materials: Materials,
  { base, target, searchWords, query }: Batch,
): Promise<WebHit[]> {
  const search = webSearch(base.subjectName, target.p, searchWords, query);
  return materials.web(search.query, search.terms);
}

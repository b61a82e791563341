/**
 * The look of a bench's screen, from the pages' own colours and sizes. Every class carries the bench's prefix; the
 * phone layout restyles them by name.
 */
import { RED } from '../picture/palette';
import { FORMULA_STYLE } from './formula';

export interface BenchStyle {
  prefix: string;
  /** px, width of the list */
  left: number;
  /** rules of the bench's own cards */
  own: string;
}

export const benchStyle = ({ prefix: p, left, own }: BenchStyle): string => `
.${p}-root { position: absolute; inset: 0; z-index: 8; display: flex; flex-direction: column; overflow: hidden;
  background: var(--bg); color: var(--text); font: var(--t-ui)/var(--lines-ui) var(--symbols); text-align: left; }
.${p}-root [hidden] { display: none; }
.${p}-root :focus-visible { outline: 2px solid var(--lab); outline-offset: 1px; }
.${p}-root button:hover:enabled { border-color: var(--lab); }
.${p}-top { flex: none; display: flex; align-items: center; gap: 12px; padding: 8px 16px;
  border-bottom: 1px solid var(--line); background: var(--panel); }
.${p}-title { font-size: var(--t-read); white-space: nowrap; }
.${p}-sub { flex: 1; min-width: 0; overflow: hidden; white-space: nowrap; text-overflow: ellipsis; color: var(--dim); }
.${p}-stat { white-space: nowrap; color: var(--lab); }
.${p}-body { flex: 1; min-height: 0; display: flex; }

.${p}-left { position: relative; flex: none; width: ${left}px; overflow-y: auto; padding: 0 8px; border-right: 1px solid var(--line); }
.${p}-grp { margin: 12px 8px 4px; font-size: var(--t-small); color: var(--dim); }
.${p}-item { display: block; width: 100%; padding: 4px 8px; border-color: transparent; background: none; text-align: left; }
.${p}-item.${p}-on { background: var(--paper); color: var(--ink); }
.${p}-empty, .${p}-cempty { padding: 8px 12px; color: var(--dim); }
/* so high that its beginning can stand at the top of the column */
.${p}-info:has(.${p}-sec) { min-height: 100%; padding-bottom: 8px; }
.${p}-tolist { position: sticky; top: 0; z-index: 1; width: calc(100% + 16px); margin: 0 -8px; border-width: 0 0 1px; border-radius: 0; text-align: left; }
.${p}-sec + .${p}-sec { border-top: 1px solid var(--line); }
.${p}-sech { display: flex; align-items: center; justify-content: space-between; width: 100%; padding: 0 8px; border-color: transparent; background: none; }
.${p}-secb { padding: 0 8px 8px; overflow-wrap: anywhere; }
.${p}-fold .${p}-secb { display: none; }
.${p}-ul, .${p}-ol { margin: 0; padding-left: 20px; }

.${p}-mid { flex: 1; min-width: 0; display: flex; flex-direction: column; }
.${p}-bar { flex: none; display: flex; align-items: center; gap: 8px; padding: 8px; border-bottom: 1px solid var(--line); }
.${p}-bar button { flex: none; }
.${p}-bar .${p}-go { border-color: var(--lab); background: var(--lab); color: var(--bg); }
.${p}-hint { flex: 1; min-width: 0; overflow: hidden; white-space: nowrap; text-overflow: ellipsis;
  text-align: right; color: var(--dim); }
.${p}-stagewrap { position: relative; flex: 1; min-height: 0; overflow: hidden; background: var(--paper); }
.${p}-canvas { position: absolute; left: 0; top: 0; touch-action: none; -webkit-user-select: none; user-select: none; }
.${p}-welcome { position: absolute; inset: 0; display: grid; place-content: center; padding: 16px; color: var(--ink); text-align: center; text-wrap: balance; }
.${p}-welcome b { font-size: var(--t-result); }
.${p}-welcome p { margin: 8px 0; color: var(--ink-dim); }

/* a zoomed laptop keeps the stage and its buttons */
.${p}-right { flex: none; width: min(420px, 36vw); overflow-y: auto; padding: 8px; border-left: 1px solid var(--line); }
.${p}-card { margin-bottom: 8px; border: 1px solid var(--line); border-radius: var(--r); background: var(--panel); overflow: hidden; }
.${p}-cardh { display: flex; justify-content: space-between; padding: 4px 12px; background: var(--raised); }
.${p}-count { color: var(--dim); }
.${p}-params { padding: 4px 12px; }
.${p}-prow { display: block; margin: 4px 0 8px; }
.${p}-plabel { display: flex; justify-content: space-between; gap: 8px; }
.${p}-pval { color: var(--lab); white-space: nowrap; }
/* a slider is thin, but is caught above and below it too */
.${p}-root .${p}-prange { display: block; width: 100%; height: var(--h); margin: -6px 0; accent-color: var(--lab); }

.${p}-plot { padding: 4px 8px; background: var(--paper); color: var(--ink); font-size: var(--t-small); }
.${p}-graph { display: block; width: 100%; }
.${p}-axisx { text-align: right; }
.${p}-fit { color: ${RED}; }
.${p}-gnote { padding: 4px 12px; font-size: var(--t-small); color: var(--dim); }
.${p}-gnote:empty { display: none; }

.${p}-concl { padding: 8px 12px; overflow-wrap: anywhere; }
.${p}-concl .${p}-cempty { padding: 0; }
.${p}-cval { font-size: var(--t-title); color: var(--lab); }
.${p}-cunit { margin-left: 8px; font-size: var(--t-ui); color: var(--dim); }
.${p}-ctext { white-space: pre-wrap; }
.${p}-cerr { margin: 8px 0 0; padding: 0; list-style: none; color: var(--mark); }

@media (max-width: 1000px) {
  .${p}-hint { display: none; }
}
@media (max-width: 768px) {
  .${p}-body { flex-direction: column; overflow-y: auto; }
  .${p}-left { width: auto; max-height: 30vh; border-right: 0; border-bottom: 1px solid var(--line); }
  .${p}-mid { flex: none; height: 54vh; }
  .${p}-right { width: auto; overflow: visible; border-left: 0; }
  .${p}-top, .${p}-bar { flex-wrap: wrap; }
}
${FORMULA_STYLE}${own}`;

/** The sheet stands in the page only while the bench is shown. */
export function injectCSS(id: string, css: string): void {
  if (document.getElementById(id)) return;
  const style = document.createElement('style');
  style.id = id;
  style.textContent = css;
  (document.head ?? document.documentElement).append(style);
}

export const dropCSS = (id: string): void => document.getElementById(id)?.remove();

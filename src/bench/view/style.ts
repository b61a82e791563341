/** The look of a bench's screen. Every class carries the bench's prefix; the phone layout restyles them by name. */
export interface BenchStyle {
  prefix: string;
  left: number;
  right: number;
  tableHeight: number;
}

/** Latin letters and figures with serifs; Chinese upright and without them, since it is small and bright on dark. */
const FAMILY =
  'Georgia, "Times New Roman", "Microsoft YaHei", "PingFang SC", "Noto Sans CJK SC", "Noto Sans SC", serif';

export const benchStyle = ({ prefix: p, left, right, tableHeight }: BenchStyle): string => `
.${p}-root { position: absolute; inset: 0; z-index: 8; display: flex; flex-direction: column; overflow: hidden;
  background: #12161f; color: #d9dde6; font: 13px/1.55 ${FAMILY}; text-align: left; }
.${p}-root *, .${p}-root *::before { box-sizing: border-box; }
.${p}-root [hidden] { display: none; }
.${p}-root button { font: inherit; color: inherit; cursor: pointer; }
.${p}-root button:focus-visible, .${p}-root input:focus-visible, .${p}-root select:focus-visible {
  outline: 2px solid #ffb454; outline-offset: 1px; }
.${p}-top { flex: none; display: flex; align-items: center; gap: 14px; padding: 7px 14px;
  border-bottom: 1px solid #2a3142; background: #171c28; }
.${p}-title { font-size: 15px; font-style: italic; white-space: nowrap; }
.${p}-sub { flex: 1; min-width: 0; overflow: hidden; white-space: nowrap; text-overflow: ellipsis; color: #9aa3b5; }
.${p}-stat { white-space: nowrap; color: #ffb454; }
.${p}-body { flex: 1; min-height: 0; display: flex; }
.${p}-left { flex: none; width: ${left}px; overflow-y: auto; padding: 8px; border-right: 1px solid #2a3142; }
.${p}-info { margin-top: 10px; }
.${p}-mid { flex: 1; min-width: 0; display: flex; flex-direction: column; }
.${p}-bar { flex: none; display: flex; align-items: center; gap: 6px; padding: 7px 10px; border-bottom: 1px solid #2a3142; }
.${p}-bar button { flex: none; height: 26px; padding: 0 10px; border: 1px solid #3a4358; border-radius: 5px; background: #1e2534; }
.${p}-bar button:hover:enabled { border-color: #ffb454; }
.${p}-bar button:disabled { opacity: 0.45; cursor: default; }
.${p}-bar .${p}-go { border-color: #ffb454; background: #ffb454; color: #1a1408; }
.${p}-hint { flex: 1; min-width: 0; overflow: hidden; white-space: nowrap; text-overflow: ellipsis;
  text-align: right; font-style: italic; color: #9aa3b5; }
.${p}-stagewrap { position: relative; flex: 1; min-height: 0; overflow: hidden; background: #f4f1ea; }
.${p}-canvas { position: absolute; left: 0; top: 0; touch-action: none; }
.${p}-right { flex: none; width: ${right}px; overflow-y: auto; padding: 8px; border-left: 1px solid #2a3142; }
.${p}-card { margin-bottom: 10px; border: 1px solid #2a3142; border-radius: 7px; background: #171c28; overflow: hidden; }
.${p}-cardh { display: flex; justify-content: space-between; padding: 5px 10px; background: #1e2534; font-style: italic; }
.${p}-count { color: #9aa3b5; font-style: normal; }
.${p}-grp { margin: 8px 2px 3px; font-size: 12px; color: #ffb454; }
.${p}-item { display: block; width: 100%; margin: 2px 0; padding: 4px 8px; border: 0; border-radius: 5px; background: none; text-align: left; }
.${p}-item:hover { background: #1e2534; }
.${p}-item.${p}-on { background: #f4f1ea; color: #26221c; font-style: italic; }
.${p}-empty, .${p}-cempty { padding: 8px 10px; color: #9aa3b5; font-style: italic; }
.${p}-sec { border-top: 1px solid #2a3142; }
.${p}-sech { display: flex; justify-content: space-between; width: 100%; padding: 5px 4px; border: 0; background: none; font-style: italic; }
.${p}-secb { padding: 0 4px 8px; color: #c3c9d6; overflow-wrap: anywhere; }
.${p}-fold .${p}-secb { display: none; }
.${p}-ul, .${p}-ol { margin: 0; padding-left: 20px; }
.${p}-params { padding: 6px 10px; }
.${p}-prow { margin: 5px 0; }
.${p}-plabel { display: flex; justify-content: space-between; gap: 8px; }
.${p}-pval { color: #ffb454; white-space: nowrap; }
.${p}-root .${p}-prange { width: 100%; margin: 2px 0; accent-color: #ffb454; }
.${p}-psel, .${p}-pnum { display: block; width: 100%; height: 26px; padding: 0 6px; border: 1px solid #3a4358;
  border-radius: 5px; background: #1e2534; color: inherit; font: inherit; }
.${p}-psel:focus, .${p}-pnum:focus { border-color: #ffb454; }
.${p}-tablewrap { max-height: ${tableHeight}px; overflow: auto; }
.${p}-u { color: #9aa3b5; }
.${p}-graph { display: block; width: 100%; }
.${p}-gnote { padding: 4px 10px 6px; font-size: 12px; color: #9aa3b5; }
.${p}-gnote:empty { display: none; }
.${p}-concl { padding: 6px 10px 8px; overflow-wrap: anywhere; }
.${p}-concl .${p}-cempty { padding: 2px 0; }
.${p}-cval { font-size: 19px; font-style: italic; color: #ffb454; }
.${p}-cunit { margin-left: 6px; font-size: 13px; color: #9aa3b5; }
.${p}-ctext { white-space: pre-wrap; }
.${p}-cerr { margin: 6px 0 0; padding: 0; list-style: none; color: #c9a27a; }
@media (max-width: 768px) {
  .${p}-body { flex-direction: column; overflow-y: auto; }
  .${p}-left { width: auto; max-height: 30vh; border-right: 0; border-bottom: 1px solid #2a3142; }
  .${p}-mid { flex: none; height: 54vh; }
  .${p}-right { width: auto; overflow: visible; border-left: 0; }
  .${p}-hint { display: none; }
  .${p}-top, .${p}-bar { flex-wrap: wrap; }
}
`;

/** The sheet stands in the page only while the bench is shown. */
export function injectCSS(id: string, css: string): void {
  if (document.getElementById(id)) return;
  const style = document.createElement('style');
  style.id = id;
  style.textContent = css;
  (document.head ?? document.documentElement).append(style);
}

export const dropCSS = (id: string): void => document.getElementById(id)?.remove();

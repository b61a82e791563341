import { createHash } from 'node:crypto';
import { SUBJECTS } from '../src/kit/subjects';
import { EARLY_MODULES, LIBRARIES, MODULES, type Module, type Page } from './modules';

interface PageParts {
  /** stands in the markup as `{version}` */
  version: string;
  /** shared markup of every head */
  head: string;
  /** the colours and sizes of all pages, for one that has its style sheet inside */
  tokens: string;
  /** markup of the tutor panel */
  tutorPanel: string;
  /** default style of the safe-area variables */
  safeAreaStyle: string;
  /** name to script text */
  bootScripts: Record<string, string>;
  /** origin of the AI service, the only foreign one that the pages may call */
  serviceOrigin: string;
}

const hashSource = (script: string): string =>
  `'sha256-${createHash('sha256').update(script, 'utf8').digest('base64')}'`;

/**
 * The pages hold the user's AI key in local storage: scripts come from the page's own origin or are one of
 * its own inline scripts, and data goes only there and to the AI service.
 */
const policy = (inlineScripts: string[], serviceOrigin: string): string =>
  [
    "default-src 'none'",
    `script-src 'self' ${inlineScripts.map(hashSource).join(' ')}`,
    "style-src 'self' 'unsafe-inline'",
    "img-src 'self' data:",
    "font-src 'self' data:",
    `connect-src 'self' ${serviceOrigin}`,
    "manifest-src 'self'",
    "worker-src 'self'",
    "form-action 'none'",
    "base-uri 'none'",
    "object-src 'none'",
  ].join('; ');

/** Deferred scripts load side by side while the page already shows, and run in the order in which they stand. */
const scriptTag = (file: string): string => `<script defer src="${file}.js"></script>`;

const scriptTags = (folder: string, modules: readonly Module[], page: Page): string =>
  modules
    .filter(m => m.pages.includes(page))
    .map(m => scriptTag(`${folder}/${m.name}`))
    .join('\n');

/** The question page looks points up in every subject. */
const knowledgeBaseTags = (): string => SUBJECTS.map(({ file }) => scriptTag(`js/${file}`)).join('\n');

/** Replaces the markers of a page's markup (`<!-- name -->` on a line of its own). */
export function assemblePage(page: Page, markup: string, parts: PageParts): string {
  const used: string[] = [];
  const fill = (marker: string): string | undefined => {
    const [kind, name] = marker.split(':');
    if (kind === 'boot' && parts.bootScripts[name]) {
      used.push(parts.bootScripts[name]);
      return `<script>${parts.bootScripts[name]}</script>`;
    }
    const texts: Record<string, string> = {
      head: parts.head,
      tokens: `<style>\n${parts.tokens.trim()}\n</style>`,
      'tutor-panel': parts.tutorPanel,
      'safe-area-style': parts.safeAreaStyle,
      'modules:libraries': scriptTags('lib', LIBRARIES, page),
      'modules:early': scriptTags('js', EARLY_MODULES, page),
      'modules:main': scriptTags('js', MODULES, page),
      'knowledge-bases': knowledgeBaseTags(),
    };
    return texts[marker];
  };
  const filled = markup.replace(/^[ \t]*<!-- ([a-z:-]+) -->$/gm, (whole, marker: string) => {
    if (marker === 'policy') return whole;
    const text = fill(marker);
    if (text === undefined) throw new Error(`${page}: nothing stands for the marker "${marker}"`);
    return text.trim();
  });
  return filled
    .replaceAll('{version}', parts.version)
    .replace(
      /^[ \t]*<!-- policy -->$/m,
      () => `<meta http-equiv="Content-Security-Policy" content="${policy(used, parts.serviceOrigin)}">`,
    );
}

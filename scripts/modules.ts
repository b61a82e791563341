/** The pages' scripts in loading order. To add a module, add its line here. */
export type Page = 'index' | 'train' | 'xiwang';

export interface Module {
  /** name of the script in `dist/js` */
  name: string;
  entry: string;
  pages: readonly Page[];
}

const ALL: readonly Page[] = ['index', 'train', 'xiwang'];

/** Loaded before the knowledge bases. */
export const EARLY_MODULES: readonly Module[] = [{ name: 'ainet', entry: 'src/ai/ainet.ts', pages: ALL }];

/** Loaded after the knowledge bases. */
export const MODULES: readonly Module[] = [
  { name: 'app', entry: 'src/cloud/app.ts', pages: ['index'] },
  { name: 'xwcanvas', entry: 'src/democanvas/xwcanvas.ts', pages: ['index', 'xiwang'] },
  { name: 'xwtemplates', entry: 'src/democanvas/xwtemplates.ts', pages: ['index', 'xiwang'] },
  { name: 'mobile', entry: 'src/mobile/mobile.ts', pages: ['index'] },
  { name: 'pwa', entry: 'src/ai/pwa.ts', pages: ALL },
];

/** The pages' scripts. To add a module, add its line here, at its place in the loading order. */
export type Page = 'index' | 'train' | 'xiwang';
export const PAGES: readonly Page[] = ['index', 'train', 'xiwang'];

export interface Module {
  /** name of the script in the folder's `js/` (libraries: `lib/`) */
  name: string;
  entry: string;
  pages: readonly Page[];
}

/** Third-party libraries, one file each. */
export const LIBRARIES: readonly Module[] = [
  { name: 'typesetter', entry: 'src/typesetter/typesetter.ts', pages: PAGES },
  { name: 'three', entry: 'src/cloud/library/three.ts', pages: ['index'] },
  { name: 'orbit', entry: 'src/cloud/library/orbit.ts', pages: ['index'] },
];

/** Loaded before the knowledge bases. */
export const EARLY_MODULES: readonly Module[] = [
  { name: 'presses', entry: 'src/kit/presses.ts', pages: PAGES },
  { name: 'ainet', entry: 'src/ai/ainet.ts', pages: PAGES },
];

/** Loaded after the knowledge bases. */
export const MODULES: readonly Module[] = [
  { name: 'app', entry: 'src/cloud/app.ts', pages: ['index'] },
  { name: 'mainbridge', entry: 'src/train/mainbridge.ts', pages: ['index'] },
  { name: 'xwcanvas', entry: 'src/democanvas/xwcanvas.ts', pages: ['index', 'xiwang'] },
  { name: 'xwtemplates', entry: 'src/democanvas/xwtemplates.ts', pages: ['index', 'xiwang'] },
  { name: 'psandbox', entry: 'src/psandbox/psandbox.ts', pages: ['index'] },
  { name: 'pslab', entry: 'src/pslab/pslab.ts', pages: ['index'] },
  { name: 'pslab-mech', entry: 'src/pslab/mech.ts', pages: ['index'] },
  { name: 'pslab-elec', entry: 'src/pslab/elec.ts', pages: ['index'] },
  { name: 'pslab-mag', entry: 'src/pslab/mag.ts', pages: ['index'] },
  { name: 'pslab-opt', entry: 'src/pslab/opt.ts', pages: ['index'] },
  { name: 'pslab-therm', entry: 'src/pslab/therm.ts', pages: ['index'] },
  { name: 'pslab-mod', entry: 'src/pslab/mod.ts', pages: ['index'] },
  { name: 'clab', entry: 'src/clab/clab.ts', pages: ['index'] },
  { name: 'clab-ions', entry: 'src/clab/ions.ts', pages: ['index'] },
  { name: 'metals', entry: 'src/clab/metals.ts', pages: ['index'] },
  { name: 'organic', entry: 'src/clab/organic.ts', pages: ['index'] },
  { name: 'clab-electro', entry: 'src/clab/electro.ts', pages: ['index'] },
  { name: 'kinetics', entry: 'src/clab/kinetics.ts', pages: ['index'] },
  { name: 'analysis', entry: 'src/clab/analysis.ts', pages: ['index'] },
  { name: 'ylabm', entry: 'src/mobile/ylabm.ts', pages: ['index'] },
  { name: 'demo', entry: 'src/demo/demo.ts', pages: ['index', 'xiwang'] },
  { name: 'mobile', entry: 'src/mobile/mobile.ts', pages: ['index'] },
  { name: 'train', entry: 'src/train/train.ts', pages: ['train'] },
  // loaded by the question page on first need
  { name: 'corpus', entry: 'src/train/corpus.ts', pages: [] },
  { name: 'pwa', entry: 'src/ai/pwa.ts', pages: PAGES },
];

/** Short scripts written into the pages themselves; the policy admits them by their hashes. */
export const BOOT_SCRIPTS: Readonly<Record<string, string>> = {
  'shell-marker': 'src/ai/boot/shell-marker.ts',
  'safe-area': 'src/ai/boot/safe-area.ts',
  'stand-alone': 'src/ai/boot/stand-alone.ts',
  'typesetter-settings': 'src/ai/boot/typesetter-settings.ts',
  'subject-loader': 'src/kb/loader.ts',
};

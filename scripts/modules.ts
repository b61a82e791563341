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
  { name: 'presses', entry: 'src/kit/input/presses.ts', pages: PAGES },
  { name: 'ainet', entry: 'src/ai/ainet.ts', pages: PAGES },
];

/** Loaded after the knowledge bases. */
export const MODULES: readonly Module[] = [
  { name: 'app', entry: 'src/cloud/app.ts', pages: ['index'] },
  { name: 'mainbridge', entry: 'src/questions/mainbridge.ts', pages: ['index'] },
  { name: 'xwcanvas', entry: 'src/canvas/xwcanvas.ts', pages: ['index', 'xiwang'] },
  { name: 'xwtemplates', entry: 'src/canvas/xwtemplates.ts', pages: ['index', 'xiwang'] },
  { name: 'psandbox', entry: 'src/sandbox/psandbox.ts', pages: ['index'] },
  { name: 'pslab', entry: 'src/lab/physics/pslab.ts', pages: ['index'] },
  { name: 'pslab-mech', entry: 'src/lab/physics/mech.ts', pages: ['index'] },
  { name: 'pslab-elec', entry: 'src/lab/physics/elec.ts', pages: ['index'] },
  { name: 'pslab-mag', entry: 'src/lab/physics/mag.ts', pages: ['index'] },
  { name: 'pslab-opt', entry: 'src/lab/physics/opt.ts', pages: ['index'] },
  { name: 'pslab-therm', entry: 'src/lab/physics/therm.ts', pages: ['index'] },
  { name: 'pslab-mod', entry: 'src/lab/physics/mod.ts', pages: ['index'] },
  { name: 'clab', entry: 'src/lab/chemistry/clab.ts', pages: ['index'] },
  { name: 'clab-ions', entry: 'src/lab/chemistry/ions.ts', pages: ['index'] },
  { name: 'metals', entry: 'src/lab/chemistry/metals.ts', pages: ['index'] },
  { name: 'organic', entry: 'src/lab/chemistry/organic.ts', pages: ['index'] },
  { name: 'clab-electro', entry: 'src/lab/chemistry/electro.ts', pages: ['index'] },
  { name: 'kinetics', entry: 'src/lab/chemistry/kinetics.ts', pages: ['index'] },
  { name: 'analysis', entry: 'src/lab/chemistry/analysis.ts', pages: ['index'] },
  { name: 'ylabm', entry: 'src/phone/ylabm.ts', pages: ['index'] },
  { name: 'demo', entry: 'src/tutor/demo.ts', pages: ['index', 'xiwang'] },
  { name: 'mobile', entry: 'src/phone/mobile.ts', pages: ['index'] },
  { name: 'train', entry: 'src/questions/train.ts', pages: ['train'] },
  // loaded by the question page on first need
  { name: 'corpus', entry: 'src/questions/corpus.ts', pages: [] },
  { name: 'pwa', entry: 'src/ai/pwa.ts', pages: PAGES },
];

/** Short scripts written into the pages themselves; the policy admits them by their hashes. */
export const BOOT_SCRIPTS: Readonly<Record<string, string>> = {
  'shell-marker': 'src/ai/boot/shell-marker.ts',
  'safe-area': 'src/ai/boot/safe-area.ts',
  'stand-alone': 'src/ai/boot/stand-alone.ts',
  'typesetter-settings': 'src/ai/boot/typesetter-settings.ts',
  'subject-loader': 'src/content/loader.ts',
};

import { appendFileSync, readdirSync, readFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { type BuildOptions, build, type Plugin, transform } from 'esbuild';

/** Style sheets get the prefixes that these need; the README names them. Scripts are made for less, ES2020. */
const BROWSERS = ['chrome105', 'safari15.4', 'ios15.4', 'firefox121'];

/** A style sheet that a script brings along. */
const sheetsAsText: Plugin = {
  name: 'sheets-as-text',
  setup(bundler) {
    bundler.onLoad({ filter: /\.css$/ }, async ({ path, with: { type } }) => {
      if (type !== 'text') return undefined;
      const sheet = await transform(readFileSync(path, 'utf8'), {
        charset: 'utf8',
        loader: 'css',
        target: BROWSERS,
      });
      return { contents: sheet.code, loader: 'text' };
    });
  },
};

/** The typesetter's sources name their font by an alias; ours is the one that needs no further file. */
const typesetterFont: Plugin = {
  name: 'typesetter-font',
  setup(bundler) {
    bundler.onResolve({ filter: /^#default-font\// }, ({ path, resolveDir }) =>
      bundler.resolve(path.replace('#default-font', '@mathjax/mathjax-tex-font/js'), {
        kind: 'import-statement',
        resolveDir,
      }),
    );
  },
};

/** The 3D library is loaded once by the page; modules that import it get the page's copy. */
const pageLibraries: Plugin = {
  name: 'page-libraries',
  setup(bundler) {
    const globals: Record<string, string> = {
      three: 'THREE',
      'three/addons/controls/OrbitControls.js': 'THREE_ORBIT',
    };
    bundler.onResolve({ filter: /^three(\/.*)?$/ }, ({ path, importer }) => {
      if (basename(importer) === (path === 'three' ? 'three.ts' : 'orbit.ts')) return undefined;
      return globals[path] ? { path, namespace: 'page-library' } : undefined;
    });
    bundler.onLoad({ filter: /.*/, namespace: 'page-library' }, ({ path }) => ({
      contents: `module.exports = globalThis.${globals[path]};`,
    }));
  },
};

/** Names and lines stay readable in what ships. */
const COMMON: BuildOptions = {
  bundle: true,
  charset: 'utf8',
  legalComments: 'inline',
  logLevel: 'warning',
  plugins: [sheetsAsText, typesetterFont, pageLibraries],
};

/** One classic script from one entry. */
export const bundleScript = (entry: string, outfile: string, define: Record<string, string>) =>
  build({ ...COMMON, entryPoints: [entry], outfile, define, format: 'iife', target: 'es2020' });

/** The licences of all packages that these files come from; they have to go with every copy. */
function licencesOf(files: readonly string[]): string {
  const packages = new Set(files.flatMap(file => /^node_modules\/(?:@[^/]+\/)?[^/]+/.exec(file) ?? []));
  const texts = [...packages].flatMap(folder => {
    const licence = readdirSync(folder).find(file => /^licen[cs]e/i.test(file));
    return licence ? `${folder.slice(13)}\n\n${readFileSync(join(folder, licence), 'utf8').trim()}` : [];
  });
  return `/*\n${texts.join('\n\n')}\n*/\n`;
}

/** A library's own source needs no reader here. */
export async function bundleLibrary(entry: string, outfile: string): Promise<void> {
  const { metafile } = await build({
    ...COMMON,
    entryPoints: [entry],
    outfile,
    format: 'iife',
    target: 'es2020',
    minify: true,
    legalComments: 'eof',
    metafile: true,
  });
  appendFileSync(outfile, licencesOf(Object.keys(metafile.inputs)));
}

/** A short script as text, to be written into a page. */
export async function bundleInline(entry: string): Promise<string> {
  const result = await build({
    ...COMMON,
    entryPoints: [entry],
    write: false,
    format: 'iife',
    target: 'es2020',
    minify: true,
  });
  return result.outputFiles[0].text.trim();
}

/** The companion server, for plain Node.js. */
export const bundleServer = (entry: string, outfile: string) =>
  build({ ...COMMON, entryPoints: [entry], outfile, format: 'cjs', platform: 'node', target: 'node18' });

export const bundleStyle = (entry: string, outfile: string) =>
  build({ ...COMMON, entryPoints: [entry], outfile, external: ['*.png', '*.svg'], target: BROWSERS });

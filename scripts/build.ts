/** Makes `dist/`, the folder that runs anywhere, from `src/`. */
import { createHash } from 'node:crypto';
import {
  appendFileSync,
  cpSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  rmSync,
  statSync,
  writeFileSync,
} from 'node:fs';
import { join, sep } from 'node:path';
import { version } from '../package.json';
import { writeKnowledgeBases } from '../src/content/write';
import { aiServiceAddress, chatAddress } from '../src/kit/ai-service';
import { LAUNCHER } from '../src/kit/server-start';
import { writeMaterials } from '../src/questions/corpus/write';
import { bundleInline, bundleLibrary, bundleScript, bundleServer, bundleStyle } from './bundle';
import { BOOT_SCRIPTS, EARLY_MODULES, LIBRARIES, MODULES, PAGES } from './modules';
import { assemblePage } from './pages';

const ROOT = join(__dirname, '..');
const source = (...path: string[]) => join(ROOT, 'src', ...path);

async function writePages(dist: string, serviceOrigin: string): Promise<void> {
  const scripts = Object.entries(BOOT_SCRIPTS).map(async ([name, entry]) => [
    name,
    await bundleInline(entry),
  ]);
  const parts = {
    version,
    head: readFileSync(source('pages', 'head.html'), 'utf8'),
    tokens: readFileSync(source('pages', 'style', 'tokens.css'), 'utf8'),
    tutorPanel: readFileSync(source('pages', 'tutor-panel.html'), 'utf8'),
    safeAreaStyle: readFileSync(source('pages', 'safe-area-style.html'), 'utf8'),
    bootScripts: Object.fromEntries(await Promise.all(scripts)) as Record<string, string>,
    serviceOrigin,
  };
  for (const page of PAGES) {
    const markup = readFileSync(source('pages', `${page}.html`), 'utf8');
    writeFileSync(join(dist, `${page}.html`), assemblePage(page, markup, parts));
  }
}

/** The worker keeps the files that are there by now. */
async function writeOfflineWorker(dist: string): Promise<void> {
  const files = readdirSync(dist, { recursive: true })
    .map(String)
    .filter(file => statSync(join(dist, file)).isFile())
    .sort();
  const addresses = files.map(file => file.split(sep).join('/'));
  const worker = join(dist, 'sw.js');
  await bundleScript(source('ai', 'sw.ts'), worker, { PROGRAM_FILES: JSON.stringify(addresses) });

  // browsers take a worker for new only when its text has changed: it then fetches all files anew
  const digest = createHash('sha256');
  for (const file of files) digest.update(readFileSync(join(dist, file)));
  appendFileSync(worker, `// ${digest.digest('hex')}\n`);
}

export async function build(dist = join(ROOT, 'dist')): Promise<void> {
  process.chdir(ROOT);
  const service = aiServiceAddress(process.env.AI_BASE_URL);
  const settings = { AI_CHAT_ADDRESS: JSON.stringify(chatAddress(service)) };
  rmSync(dist, { recursive: true, force: true });
  for (const folder of ['js', 'lib', 'css']) mkdirSync(join(dist, folder), { recursive: true });

  cpSync(source('pages', 'static'), dist, { recursive: true });
  const bases = writeKnowledgeBases(join(dist, 'js'));
  await Promise.all([
    writePages(dist, service.origin),
    bundleStyle(source('pages', 'style.css'), join(dist, 'css', 'style.css')),
    ...LIBRARIES.map(m => bundleLibrary(m.entry, join(dist, 'lib', `${m.name}.js`))),
    ...[...EARLY_MODULES, ...MODULES].map(m =>
      bundleScript(m.entry, join(dist, 'js', `${m.name}.js`), settings),
    ),
  ]);
  await writeOfflineWorker(dist);

  writeMaterials(join(dist, '数据库'), bases);
  await bundleServer(source('server', 'server.ts'), join(dist, 'server.js'));
  cpSync(source('server', `${LAUNCHER}.bat`), join(dist, `${LAUNCHER}.bat`));
}

if (require.main === module) {
  const started = Date.now();
  build().then(
    () => console.log(`dist/ is ready (${((Date.now() - started) / 1000).toFixed(1)} s)`),
    (fault: Error) => {
      console.error(fault.message);
      process.exitCode = 1;
    },
  );
}

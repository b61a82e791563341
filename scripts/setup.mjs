/**
 * Makes a fresh clone ready: the packages, and with --tests a browser and a Chinese font for it.
 * Plain JavaScript, since nothing else is there yet.
 */
import { execFileSync, spawnSync } from 'node:child_process';
import { existsSync, statSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = join(dirname(fileURLToPath(import.meta.url)), '..');

function installPackages() {
  const installed = join(root, 'node_modules', '.package-lock.json');
  const wanted = join(root, 'package-lock.json');
  if (existsSync(installed) && statSync(installed).mtimeMs >= statSync(wanted).mtimeMs) return;
  console.log('Installing packages …');
  execFileSync('npm', ['ci', '--no-fund', '--no-audit'], {
    cwd: root,
    stdio: 'inherit',
    shell: process.platform === 'win32',
  });
}

const answers = (command, ...args) => spawnSync(command, args, { stdio: 'ignore' }).status === 0;

const hasBrowser = () =>
  Boolean(process.env.CHROMIUM) ||
  ['chromium', 'chromium-browser', 'google-chrome'].some(name => answers(name, '--version'));

const hasChineseFont = () => {
  const { status, stdout } = spawnSync('fc-list', [':lang=zh'], { encoding: 'utf8' });
  return status !== 0 || stdout.trim() !== ''; // without fontconfig the system brings its own fonts
};

function installForTests() {
  const missing = [];
  if (process.platform === 'linux' && !hasBrowser()) missing.push('chromium');
  if (process.platform === 'linux' && !hasChineseFont()) missing.push('fonts-noto-cjk');
  if (missing.length === 0) return;
  if (process.getuid?.() === 0 && answers('apt-get', '--version')) {
    console.log(`Installing ${missing.join(' and ')} …`);
    const options = { stdio: 'inherit', env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } };
    execFileSync('apt-get', ['update', '-qq'], options);
    execFileSync('apt-get', ['install', '-y', '-qq', ...missing], options);
    return;
  }
  console.error(
    `The tests need: ${missing.join(', ')}. Install them with your package manager (a browser elsewhere: set CHROMIUM to its path).`,
  );
  process.exit(1);
}

installPackages();
if (process.argv.includes('--tests')) installForTests();

import { execFileSync } from 'node:child_process';

const COMMANDS = ['chromium', 'chromium-browser', 'google-chrome'];

/** The machine's own Chromium: the one named in CHROMIUM, else the first on the path. */
export function browserPath(): string | undefined {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  for (const command of COMMANDS) {
    try {
      return execFileSync('which', [command], {
        encoding: 'utf8',
        stdio: ['ignore', 'pipe', 'ignore'],
      }).trim();
    } catch {
      // not this one
    }
  }
  return undefined;
}

/** All experiments and reactions as the benches get them, without a page. */
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import type { Reaction } from '../../src/lab/chemistry/lesson';
import type { Experiment } from '../../src/lab/physics/lesson';

const root = join(__dirname, '..', '..', 'src', 'lab');

/** Runs the entry file of every group in the folder, and answers what they register. */
function registeredBy<Plugin>(bench: 'chemistry' | 'physics', name: 'YC_CLAB' | 'YC_PSLAB'): Plugin[] {
  const found: Plugin[] = [];
  const register = (id: string, spec: object) => found.push({ ...spec, id } as Plugin);
  const page = globalThis as { window?: unknown };
  page.window = { [name]: { register } };
  const groups = readdirSync(join(root, bench), { withFileTypes: true }).filter(entry => entry.isDirectory());
  for (const group of groups) {
    const entry = join(root, bench, `${group.name}.ts`);
    if (readdirSync(join(root, bench)).includes(`${group.name}.ts`)) require(entry);
  }
  delete page.window;
  return found;
}

export const REACTIONS = registeredBy<Reaction>('chemistry', 'YC_CLAB');
export const EXPERIMENTS = registeredBy<Experiment['spec'] & { id: string }>('physics', 'YC_PSLAB');

export const idsOf = (entries: readonly { id: string }[]): string[] => entries.map(({ id }) => id);

/** How many folders hold a lesson: one that its group's list forgot is still noticed. */
export const lessonCount = (bench: 'chemistry' | 'physics'): number =>
  readdirSync(join(root, bench), { recursive: true, encoding: 'utf8' }).filter(path =>
    /[/\\].*[/\\]lesson\.ts$/.test(path),
  ).length;

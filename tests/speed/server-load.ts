/** How the companion server holds up: many phones at once, and a long streamed answer. */
import { createHash } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import http from 'node:http';
import { join } from 'node:path';
import { startAiService, stream } from '../support/ai-service';
import { type CompanionServer, DIST, startCompanion } from '../support/companion-server';

const PHONES = 200;
const ANSWER_MEGABYTES = 5;
const PATIENCE = 60000;

const hashOf = (bytes: Buffer | string) => createHash('sha256').update(bytes).digest('hex');

/** Resident memory of the server, in MB (Linux only). */
function memoryOf(server: CompanionServer): number {
  const status = readFileSync(`/proc/${server.process.pid}/status`, 'utf8');
  return Number(/VmRSS:\s+(\d+)/.exec(status)?.[1]) / 1024;
}

/** Like a browser it asks once more where the server has just closed a connection that was kept for reuse. */
const fetchHash = (origin: string, path: string, agent: http.Agent): Promise<string> =>
  new Promise((resolve, reject) => {
    const request = http.get(origin + path, { agent, timeout: PATIENCE }, response => {
      const hash = createHash('sha256');
      response.on('data', piece => hash.update(piece));
      response.on('error', reject);
      response.on('end', () => resolve(hash.digest('hex')));
    });
    request.on('timeout', () => request.destroy(new Error(`${path}: no answer`)));
    request.on('error', fault => {
      const isClosed = request.reusedSocket && (fault as NodeJS.ErrnoException).code === 'ECONNRESET';
      if (isClosed) fetchHash(origin, path, agent).then(resolve, reject);
      else reject(fault);
    });
  });

/** Everything that the main page asks for. */
function filesOfMainPage(): string[] {
  const markup = readFileSync(join(DIST, 'index.html'), 'utf8');
  const named = [...markup.matchAll(/(?:src|href)="([^"#:]+)"/g)].map(match => `/${match[1]}`);
  const known = new Set(readdirSync(DIST, { recursive: true }).map(file => `/${file}`));
  return ['/index.html', '/js/data.js', ...named.filter(file => known.has(file))];
}

interface CrowdResult {
  files: number;
  damaged: number;
  seconds: number;
}

/** All phones open the main page at the same moment; every file must arrive whole. */
export async function crowdOpensMainPage(): Promise<CrowdResult> {
  const server = await startCompanion();
  const files = filesOfMainPage();
  const expected = new Map(files.map(file => [file, hashOf(readFileSync(join(DIST, file)))]));
  const started = performance.now();
  const phone = async () => {
    const agent = new http.Agent({ keepAlive: true, maxSockets: 6 });
    const hashes = await Promise.all(
      files.map(file => fetchHash(server.origin, file, agent).catch(() => '')),
    );
    agent.destroy();
    return files.filter((file, i) => hashes[i] !== expected.get(file)).length;
  };
  const damaged = await Promise.all(Array.from({ length: PHONES }, phone));
  const seconds = (performance.now() - started) / 1000;
  await server.stop();
  return { files: PHONES * files.length, damaged: damaged.reduce((sum, n) => sum + n, 0), seconds };
}

interface LongAnswerResult {
  megabytes: number;
  whole: boolean;
  /** how much the server's memory grew at the most, MB */
  growth: number;
}

/** A long streamed answer passes through the relay without being held in memory. */
export async function longAnswerStreams(): Promise<LongAnswerResult> {
  const service = await startAiService();
  const server = await startCompanion({ service: service.address });
  const piece = `data: ${'答'.repeat(21840)}\n\n`;
  const pieces = Array<string>(Math.ceil((ANSWER_MEGABYTES * 1024 * 1024) / Buffer.byteLength(piece))).fill(
    piece,
  );
  const ask = (): Promise<string> =>
    new Promise((resolve, reject) => {
      const options = { method: 'POST', headers: { Authorization: 'Bearer sk-bench' }, timeout: PATIENCE };
      const request = http.request(`${server.origin}/api/ds`, options, response => {
        const hash = createHash('sha256');
        response.on('data', part => {
          hash.update(part);
          peak = Math.max(peak, memoryOf(server));
        });
        response.on('end', () => resolve(hash.digest('hex')));
        response.on('error', reject);
      });
      request.on('error', reject);
      request.end('{}');
    });

  let peak = 0;
  service.behave(stream(['data: warm-up\n\n'], 0));
  await ask();
  const before = memoryOf(server);
  peak = before;
  service.behave(stream(pieces, 2));
  const whole = (await ask()) === hashOf(pieces.join(''));
  await Promise.all([server.stop(), service.stop()]);
  return { megabytes: ANSWER_MEGABYTES, whole, growth: peak - before };
}

import { type ChildProcess, spawn } from 'node:child_process';
import { join } from 'node:path';
import { freePort } from './free-port';

export const DIST = join(__dirname, '..', '..', 'dist');

export interface CompanionServer {
  port: number;
  origin: string;
  /** everything it has printed so far */
  output(): string;
  process: ChildProcess;
  stop(): Promise<void>;
}

interface CompanionOptions {
  /** base address of the AI service */
  service?: string;
  /** certificate that the server trusts besides the system's own */
  certificate?: string;
  folder?: string;
  port?: number;
}

const TAKEN = '已被占用';

/** Starts the built server as a user does and waits until it listens. */
export async function startCompanion(options: CompanionOptions = {}): Promise<CompanionServer> {
  for (;;) {
    const port = options.port ?? (await freePort());
    try {
      return await startOn(port, options);
    } catch (fault) {
      // another test may have taken the free port meanwhile
      if (options.port || !String(fault).includes(TAKEN)) throw fault;
    }
  }
}

async function startOn(port: number, options: CompanionOptions): Promise<CompanionServer> {
  const child = spawn(process.execPath, ['server.js', String(port)], {
    cwd: options.folder ?? DIST,
    env: {
      ...process.env,
      ...(options.service && { AI_BASE_URL: options.service }),
      ...(options.certificate && { NODE_EXTRA_CA_CERTS: options.certificate }),
    },
  });
  let printed = '';
  await new Promise<void>((resolve, reject) => {
    const collect = (piece: Buffer) => {
      printed += piece;
      if (printed.includes('Ctrl+C')) resolve();
    };
    child.stdout.on('data', collect);
    child.stderr.on('data', collect);
    child.on('exit', code => reject(new Error(`the server ended with ${code}: ${printed}`)));
  });
  return {
    port,
    origin: `http://127.0.0.1:${port}`,
    output: () => printed,
    process: child,
    stop: () =>
      new Promise(resolve => {
        if (child.exitCode !== null || child.signalCode !== null) return resolve();
        child.on('exit', () => resolve());
        child.kill();
      }),
  };
}

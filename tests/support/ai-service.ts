/** A stand-in for the AI service: it answers, streams, refuses, stalls or breaks off, as the test says. */
import { execFileSync } from 'node:child_process';
import { mkdtempSync, readFileSync } from 'node:fs';
import http, { type IncomingHttpHeaders, type IncomingMessage, type ServerResponse } from 'node:http';
import https from 'node:https';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

interface ReceivedRequest {
  method: string;
  path: string;
  headers: IncomingHttpHeaders;
  body: string;
}

type Behaviour = (request: ReceivedRequest, response: ServerResponse) => void;

export interface AiService {
  address: string;
  /** certificate file to trust, with TLS */
  certificate?: string;
  requests: ReceivedRequest[];
  /** connections that are open at this moment */
  connections(): Promise<number>;
  behave(behaviour: Behaviour): void;
  stop(): Promise<void>;
}

const sendJson = (response: ServerResponse, status: number, body: unknown) => {
  response.writeHead(status, { 'Content-Type': 'application/json' });
  response.end(JSON.stringify(body));
};

export const answer =
  (content: string, finishReason = 'stop'): Behaviour =>
  (_, response) =>
    sendJson(response, 200, {
      choices: [{ message: { role: 'assistant', content }, finish_reason: finishReason }],
    });

export const refuse =
  (status: number, message: string): Behaviour =>
  (_, response) =>
    sendJson(response, status, { error: { message } });

/** Sends each piece after the one before has had time to arrive by itself. */
export const stream =
  (pieces: string[], pause: number): Behaviour =>
  async (_, response) => {
    response.writeHead(200, { 'Content-Type': 'text/event-stream' });
    for (const piece of pieces) {
      response.write(piece);
      await new Promise(resolve => setTimeout(resolve, pause));
    }
    response.end();
  };

/** Never answers. */
export const stall: Behaviour = () => undefined;

export const breakOff: Behaviour = (_, response) => {
  response.writeHead(200, { 'Content-Type': 'application/json', 'Content-Length': '1000' });
  response.write('{"choices":[');
  setTimeout(() => response.destroy(), 50);
};

function selfSigned(): { key: Buffer; cert: Buffer; file: string } {
  const folder = mkdtempSync(join(tmpdir(), 'ai-service-'));
  const [key, cert] = [join(folder, 'key.pem'), join(folder, 'cert.pem')];
  const subject = ['-subj', '/CN=localhost', '-addext', 'subjectAltName=DNS:localhost,IP:127.0.0.1'];
  const form = ['req', '-x509', '-newkey', 'rsa:2048', '-nodes', '-days', '2', '-keyout', key, '-out', cert];
  execFileSync('openssl', [...form, ...subject], { stdio: 'ignore' });
  return { key: readFileSync(key), cert: readFileSync(cert), file: cert };
}

export async function startAiService({ tls = false } = {}): Promise<AiService> {
  let behaviour: Behaviour = answer('好的');
  const requests: ReceivedRequest[] = [];
  const listener = (request: IncomingMessage, response: ServerResponse) => {
    let body = '';
    request.setEncoding('utf8');
    request.on('data', piece => {
      body += piece;
    });
    request.on('end', () => {
      const received = { method: request.method!, path: request.url!, headers: request.headers, body };
      requests.push(received);
      behaviour(received, response);
    });
  };
  const identity = tls ? selfSigned() : undefined;
  const server = identity ? https.createServer(identity, listener) : http.createServer(listener);
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve));
  const { port } = server.address() as { port: number };
  return {
    address: `${tls ? 'https' : 'http'}://127.0.0.1:${port}`,
    certificate: identity?.file,
    requests,
    connections: () => new Promise(resolve => server.getConnections((_, count) => resolve(count))),
    behave(next) {
      behaviour = next;
    },
    stop: () =>
      new Promise(resolve => {
        server.close(() => resolve());
        server.closeAllConnections();
      }),
  };
}

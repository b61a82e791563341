/** The companion server: serves the folder it lies in and relays the pages' AI requests. */
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { Socket } from 'node:net';
import { aiServiceAddress, chatAddress } from '../kit/ai-service';
import { START_COMMAND } from '../kit/server-start';
import { sendError, sendJson } from './answers';
import { banner } from './banner';
import { relayChat, UPSTREAM_TIMEOUT } from './relay';
import { readSettings } from './settings';
import { serveStatic } from './static-files';

const ROOT = __dirname;

/** ms until a request must have arrived whole; the pages wait no longer for an answer to begin */
const REQUEST_WITHIN = 60000;
/**
 * ms after which a connection is cut on which nothing moves: longer than the AI service may think.
 * A reader that stops in the middle of a file is cut after twice that.
 */
const STILL_FOR = UPSTREAM_TIMEOUT + 60000;

function pathOf(target: string): string {
  try {
    return new URL(target, 'http://localhost').pathname;
  } catch {
    return target.split('?', 1)[0]; // not an address: taken as it was sent
  }
}

function fail(fault: unknown): never {
  const { code, message } = fault as NodeJS.ErrnoException;
  console.error(
    code === 'EADDRINUSE'
      ? `[砚川手机版] 端口 ${settings.port} 已被占用。换一个端口再试,例如:${START_COMMAND} 8081`
      : `[砚川手机版] 服务器启动失败:${message}`,
  );
  process.exit(1);
}

async function answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
  const path = pathOf(request.url ?? '/');
  if (path === '/api/ds') {
    if (request.method === 'OPTIONS') {
      response.writeHead(204, { Allow: 'POST' }).end();
      return;
    }
    if (request.method === 'POST') return relayChat(service, request, response);
    return sendError(response, 405, '/api/ds 只接受 POST', 'method_not_allowed');
  }
  if (path === '/api/health') {
    return sendJson(response, 200, { ok: true, service: 'yanchuan-mobile', port: settings.port });
  }
  if (request.method !== 'GET' && request.method !== 'HEAD') {
    return sendError(response, 405, '静态资源只接受 GET / HEAD', 'method_not_allowed');
  }
  return serveStatic(ROOT, path, request, response);
}

const settings = readSettings(process.argv.slice(2));
const service = readServiceAddress();

function readServiceAddress(): string {
  try {
    return chatAddress(aiServiceAddress(process.env.AI_BASE_URL));
  } catch (fault) {
    return fail(fault);
  }
}

/** A client may ask a few times before the first answer; who asks more often wants to fill the memory. */
const MOST_WAITING = 16;
/** requests of each connection that aren't answered yet */
const waiting = new WeakMap<Socket, number>();

const server = createServer((request, response) => {
  const { socket } = request;
  const count = (waiting.get(socket) ?? 0) + 1;
  if (count > MOST_WAITING) {
    socket.destroy();
    return;
  }
  waiting.set(socket, count);
  response.on('close', () => waiting.set(socket, waiting.get(socket)! - 1));
  answer(request, response).catch(() => response.destroy()); // nothing of a fault reaches the client
});
server.requestTimeout = REQUEST_WITHIN;
server.setTimeout(STILL_FOR);
server.on('error', fail).listen(settings.port, settings.host, () => console.log(banner(settings, service)));

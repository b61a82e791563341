import http, { type IncomingMessage, type OutgoingHttpHeaders, type ServerResponse } from 'node:http';
import https from 'node:https';
import { errorBody, sendError, writeJson } from './answers';

const MAX_BODY = 8 * 1024 * 1024;
/** room for requests that are still arriving: a whole class with pictures, but only 16 of the largest */
const MAX_ARRIVING = 16 * MAX_BODY;
/** ms that the AI service may be silent */
export const UPSTREAM_TIMEOUT = 180000;
/** ms that a refused client may go on sending before the connection is cut */
const REFUSAL_GRACE = 30000;

/**
 * Answers while the client is still sending. Most clients read only when they have sent everything, and a
 * connection closed before that loses the answer: what still comes is thrown away, and only then it ends.
 */
function refuseBody(
  request: IncomingMessage,
  response: ServerResponse,
  status: number,
  message: string,
  type: string,
): void {
  response.setHeader('Connection', 'close');
  writeJson(response, status, errorBody(message, type));
  const cut = setTimeout(() => request.destroy(), REFUSAL_GRACE);
  request.on('end', () => response.end());
  request.on('close', () => clearTimeout(cut));
  request.resume();
}

/** Bytes set aside for requests that are still arriving. */
let arriving = 0;

/** The whole body, or nothing when there is no room for it, it is too large (then answered) or breaks off. */
async function takeBody(request: IncomingMessage, response: ServerResponse): Promise<Buffer | undefined> {
  const room = Math.min(Number(request.headers['content-length'] ?? MAX_BODY), MAX_BODY);
  if (arriving + room > MAX_ARRIVING) {
    refuseBody(request, response, 503, '同时发送的请求太多,请稍后再试', 'busy');
    return undefined;
  }
  arriving += room;
  try {
    return await collectBody(request, response, room);
  } finally {
    arriving -= room;
  }
}

function collectBody(
  request: IncomingMessage,
  response: ServerResponse,
  room: number,
): Promise<Buffer | undefined> {
  return new Promise(resolve => {
    const body = Buffer.allocUnsafe(room); // a list of tiny pieces would take many times their size
    let size = 0;
    const collect = (piece: Buffer) => {
      if (size + piece.length <= room) {
        size += piece.copy(body, size);
        return;
      }
      request.off('data', collect);
      refuseBody(request, response, 413, '请求体过大', 'too_large');
      resolve(undefined);
    };
    request.on('data', collect);
    request.on('end', () => resolve(body.subarray(0, size)));
    request.on('error', () => resolve(undefined));
    request.on('close', () => resolve(undefined));
  });
}

/** Only these of the client's headers go further. */
function upstreamHeaders({ headers }: IncomingMessage, body: Buffer): OutgoingHttpHeaders {
  return {
    'Content-Type': headers['content-type'] || 'application/json',
    Authorization: headers.authorization,
    Accept: headers.accept || 'application/json',
    'Content-Length': body.length,
    'User-Agent': 'yanchuan-mobile-proxy/1.0',
    ...(headers['accept-language'] && { 'Accept-Language': headers['accept-language'] }),
  };
}

function passOn(answer: IncomingMessage, response: ServerResponse): void {
  response.writeHead(answer.statusCode!, {
    'Content-Type': answer.headers['content-type'] || 'application/json; charset=utf-8',
    'Cache-Control': 'no-store',
    'X-Proxy': 'yanchuan-local',
    ...(answer.headers['content-encoding'] && { 'Content-Encoding': answer.headers['content-encoding'] }),
  });
  response.flushHeaders();
  answer.on('error', () => response.destroy());
  answer.on('aborted', () => response.destroy());
  answer.pipe(response);
}

/** A status below 200 only announces an answer, or another protocol. */
const NO_ANSWER = '上游响应异常';

const CLOCK_FAULTS = new Set(['CERT_NOT_YET_VALID', 'CERT_HAS_EXPIRED']);

/** Why no answer comes. A certificate out of date mostly means that this computer's clock is wrong. */
export function unreachable({ message, code = '' }: NodeJS.ErrnoException): string {
  const clock = CLOCK_FAULTS.has(code) ? '也请检查电脑的日期和时间是否正确。' : '';
  return `无法连接 DeepSeek 接口(${message || '网络错误'})。请检查电脑是否能上外网。${clock}`;
}

/** Passes a page's chat request to the AI service and its answer back, piece by piece as it arrives. */
export async function relayChat(
  serviceAddress: string,
  request: IncomingMessage,
  response: ServerResponse,
): Promise<void> {
  if (!request.headers.authorization) {
    request.resume();
    return sendError(
      response,
      401,
      '缺少 Authorization 请求头(请先在页面里填入 DeepSeek API Key)',
      'no_auth',
    );
  }
  const body = await takeBody(request, response);
  if (!body || response.destroyed) return;

  const address = new URL(serviceAddress);
  const client = address.protocol === 'https:' ? https : http;
  const upstream = client.request(address, {
    method: 'POST',
    headers: upstreamHeaders(request, body),
    agent: false, // a kept connection may have been closed by the service meanwhile
  });
  const fail = (fault: Error) => {
    if (response.headersSent || response.destroyed) response.destroy();
    else sendError(response, 502, unreachable(fault), 'upstream_unreachable');
  };
  upstream.setTimeout(UPSTREAM_TIMEOUT, () => upstream.destroy(new Error('上游响应超时')));
  upstream.on('response', answer => {
    if (answer.statusCode! < 200) upstream.destroy(new Error(NO_ANSWER));
    else passOn(answer, response);
  });
  upstream.on('upgrade', (_, connection) => {
    connection.destroy(); // from here on it is no longer the request's
    fail(new Error(NO_ANSWER));
  });
  upstream.on('error', fail);
  response.on('close', () => upstream.destroy());
  upstream.end(body);
}

import http, { type IncomingMessage, type OutgoingHttpHeaders, type ServerResponse } from 'node:http';
import https from 'node:https';
import { errorBody, sendError, writeJson } from './answers';

const MAX_BODY = 8 * 1024 * 1024;
const UPSTREAM_TIMEOUT = 180000;
/** how long a client that sends too much may go on before the connection is cut */
const REFUSAL_GRACE = 30000;

/**
 * Answers while the client is still sending. Most clients read only when they have sent everything, and a
 * connection closed before that loses the answer: what still comes is thrown away, and only then it ends.
 */
function refuseBody(request: IncomingMessage, response: ServerResponse): void {
  response.setHeader('Connection', 'close');
  writeJson(response, 413, errorBody('请求体过大', 'too_large'));
  const cut = setTimeout(() => request.destroy(), REFUSAL_GRACE);
  request.on('end', () => response.end());
  request.on('close', () => clearTimeout(cut));
  request.resume();
}

/** The whole body, or nothing when it is too large (then answered) or breaks off. */
function collectBody(request: IncomingMessage, response: ServerResponse): Promise<Buffer | undefined> {
  return new Promise(resolve => {
    const pieces: Buffer[] = [];
    let size = 0;
    const collect = (piece: Buffer) => {
      size += piece.length;
      if (size <= MAX_BODY) {
        pieces.push(piece);
        return;
      }
      request.off('data', collect);
      pieces.length = 0;
      refuseBody(request, response);
      resolve(undefined);
    };
    request.on('data', collect);
    request.on('end', () => resolve(Buffer.concat(pieces)));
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
  response.writeHead(answer.statusCode ?? 502, {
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
  const body = await collectBody(request, response);
  if (!body || response.destroyed) return;

  const address = new URL(serviceAddress);
  const client = address.protocol === 'https:' ? https : http;
  const upstream = client.request(address, {
    method: 'POST',
    headers: upstreamHeaders(request, body),
    agent: false, // a kept connection may have been closed by the service meanwhile
  });
  upstream.setTimeout(UPSTREAM_TIMEOUT, () => upstream.destroy(new Error('上游响应超时')));
  upstream.on('response', answer => passOn(answer, response));
  upstream.on('error', fault => {
    if (response.headersSent || response.destroyed) {
      response.destroy();
      return;
    }
    const reason = fault.message || '网络错误';
    const message = `无法连接 DeepSeek 接口(${reason})。请检查电脑是否能上外网。`;
    sendError(response, 502, message, 'upstream_unreachable');
  });
  response.on('close', () => upstream.destroy());
  upstream.end(body);
}

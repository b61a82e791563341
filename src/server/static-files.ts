import { createReadStream, type Stats } from 'node:fs';
import { stat } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { join, normalize, sep } from 'node:path';
import { pipeline } from 'node:stream';
import { sendError } from './answers';
import { mediaType } from './media-types';

const MAIN_PAGE = 'index.html';

function decodePath(path: string): string | undefined {
  try {
    const decoded = decodeURIComponent(path);
    return decoded.includes('\0') ? undefined : decoded; // no file name holds a zero byte
  } catch {
    return undefined;
  }
}

/** The file system says no in many ways (absent, too long, a file taken for a folder): none of them is a file. */
const statOf = (file: string): Promise<Stats | undefined> => stat(file).catch(() => undefined);

/** The same as long as the file is: a browser that asks with it gets the file only when it has changed. */
const versionOf = ({ size, mtimeMs }: Stats): string => `"${size.toString(36)}-${mtimeMs.toString(36)}"`;

/** A browser may name several versions that it holds, each with or without the mark `W/`, or any (`*`). */
const isKnown = (version: string, held = ''): boolean =>
  held.trim() === '*' || Boolean(held.match(/"[^"]*"/g)?.includes(version));

function streamFile(file: string, found: Stats, request: IncomingMessage, response: ServerResponse): void {
  const { size } = found;
  const version = versionOf(found);
  const kept = { 'Cache-Control': 'no-cache', ETag: version };
  if (isKnown(version, request.headers['if-none-match'])) {
    response.writeHead(304, kept).end();
    return;
  }
  response.writeHead(200, { 'Content-Type': mediaType(file), 'Content-Length': size, ...kept });
  if (request.method === 'HEAD') {
    response.end();
    return;
  }
  if (size === 0) {
    response.end();
    return;
  }
  // the promised length holds even when the file grows meanwhile
  pipeline(createReadStream(file, { end: size - 1 }), response, () => undefined); // a fault ends both
}

/** Serves a file below `root`; `path` is the request's path, still percent-encoded. */
export async function serveStatic(
  root: string,
  path: string,
  request: IncomingMessage,
  response: ServerResponse,
): Promise<void> {
  const decoded = decodePath(path);
  if (decoded === undefined) return sendError(response, 400, '请求路径编码非法', 'bad_path');

  let file = normalize(join(root, decoded || '/'));
  if (file !== root && !file.startsWith(root + sep)) return sendError(response, 403, '禁止访问该路径');

  let found = await statOf(file);
  if (found?.isDirectory()) {
    file = join(file, MAIN_PAGE);
    found = await statOf(file);
    if (!found?.isFile()) return sendError(response, 404, '目录下没有 index');
  }
  if (!found?.isFile()) return sendError(response, 404, `未找到:${decoded}`);
  streamFile(file, found, request, response);
}

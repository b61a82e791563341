import type { ServerResponse } from 'node:http';

/** The whole answer, but not yet its end. */
export function writeJson(response: ServerResponse, status: number, body: unknown): void {
  const text = JSON.stringify(body);
  response.writeHead(status, {
    'Content-Type': 'application/json; charset=utf-8',
    'Content-Length': Buffer.byteLength(text),
    'Cache-Control': 'no-store',
  });
  response.write(text);
}

/** Every answer that isn't a file or the AI service's own. */
export function sendJson(response: ServerResponse, status: number, body: unknown): void {
  writeJson(response, status, body);
  response.end();
}

/** An error that the page can show: readable text and a short code. */
export const errorBody = (message: string, type?: string) => ({ error: { message, ...(type && { type }) } });

export const sendError = (response: ServerResponse, status: number, message: string, type?: string): void =>
  sendJson(response, status, errorBody(message, type));

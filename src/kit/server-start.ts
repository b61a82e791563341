/** How the companion server is started, as its own texts and the pages name it. */

/** for Windows, by a double click */
export const LAUNCHER = '启动手机版';
export const START_COMMAND = 'node server.js';

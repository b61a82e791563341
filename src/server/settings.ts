/** What the command line says: `node server.js [port] [lan | address]`. */
export interface ServerSettings {
  port: number;
  /** address to listen on */
  host: string;
  /** other devices can reach the server */
  lan: boolean;
}

const DEFAULT_PORT = 8080;
const LOOPBACK = '127.0.0.1';
const ALL_INTERFACES = '0.0.0.0';
const LAN_WORDS = new Set(['lan', '--lan', ALL_INTERFACES, '*']);

function portOf(argument: string | undefined): number {
  const port = Number.parseInt(argument ?? '', 10);
  return port >= 1 && port <= 65535 ? port : DEFAULT_PORT;
}

export function readSettings([portArgument, hostArgument]: readonly string[]): ServerSettings {
  const port = portOf(portArgument);
  if (!hostArgument || hostArgument === LOOPBACK || hostArgument === 'localhost') {
    return { port, host: LOOPBACK, lan: false };
  }
  return { port, host: LAN_WORDS.has(hostArgument) ? ALL_INTERFACES : hostArgument, lan: true };
}

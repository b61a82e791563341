import { networkInterfaces } from 'node:os';
import { LAUNCHER, START_COMMAND } from '../kit/server-start';
import type { ServerSettings } from './settings';

const RULE = `  ${'='.repeat(60)}`;

const lanAddresses = (): string[] =>
  Object.values(networkInterfaces())
    .flatMap(addresses => addresses ?? [])
    .filter(address => address.family === 'IPv4' && !address.internal)
    .map(address => address.address);

function phoneLines({ port, lan }: ServerSettings): string[] {
  if (!lan) {
    const indent = ' '.repeat(18);
    return [
      '   手机访问:      未开放(当前只监听 127.0.0.1,同网段访问不到)',
      `${indent}要开放请改用:  ${START_COMMAND} ${port} lan`,
      `${indent}或直接双击「${LAUNCHER}」(它会自动带上 lan)`,
    ];
  }
  const addresses = lanAddresses();
  if (addresses.length === 0) return ['   未检测到局域网 IPv4 地址(请确认已连接 Wi-Fi 或网线)'];
  return addresses.map(address => `   手机访问(同一 Wi-Fi): http://${address}:${port}/`);
}

/** What the console shows once the server listens. */
export const banner = (settings: ServerSettings, serviceAddress: string): string =>
  [
    '',
    RULE,
    '   砚川手机版 · 本地服务器已启动',
    RULE,
    `   本机自测:      http://127.0.0.1:${settings.port}/`,
    ...phoneLines(settings),
    `   AI 代理:       POST /api/ds  →  ${serviceAddress}`,
    '   Key 只保存在手机浏览器 localStorage,本服务器不留存、不打印。',
    '   停止服务:在本窗口按 Ctrl+C',
    '',
  ].join('\n');

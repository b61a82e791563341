import { execFileSync } from 'node:child_process';
import { copyFileSync, mkdirSync, mkdtempSync, writeFileSync } from 'node:fs';
import http from 'node:http';
import { connect, createServer, type Socket } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test } from '@playwright/test';
import { unreachable } from '../src/server/relay';
import { readSettings } from '../src/server/settings';
import { type AiService, breakOff, refuse, stall, startAiService, stream } from './support/ai-service';
import { type CompanionServer, DIST, startCompanion } from './support/companion-server';

const KEY = 'Bearer sk-secret-of-this-test';
const CHAT = JSON.stringify({ model: 'm', messages: [{ role: 'user', content: 'private words' }] });

interface Answer {
  status: number;
  headers: http.IncomingHttpHeaders;
  body: string;
}

/** Sends the target as it stands: nothing between here and the server tidies the path. */
const ask = (
  server: CompanionServer,
  target: string,
  { method = 'GET', headers = {}, body = '' as string | Buffer } = {},
): Promise<Answer> =>
  new Promise((resolve, reject) => {
    const request = http.request(
      { host: '127.0.0.1', port: server.port, path: target, method, headers, agent: false },
      response => {
        const pieces: Buffer[] = [];
        response.on('data', piece => pieces.push(piece));
        response.on('error', reject);
        response.on('end', () =>
          resolve({
            status: response.statusCode!,
            headers: response.headers,
            body: Buffer.concat(pieces).toString(),
          }),
        );
      },
    );
    request.on('error', reject);
    request.end(body);
  });

const until = async (condition: () => Promise<boolean> | boolean) => {
  await expect.poll(condition, { timeout: 5000, intervals: [20] }).toBe(true);
};

test.describe('static files', () => {
  let server: CompanionServer;

  test.beforeAll(async () => {
    // a folder whose neighbour begins with the same name
    const place = mkdtempSync(join(tmpdir(), 'served-'));
    const root = join(place, 'app');
    for (const folder of [root, join(root, 'empty'), `${root}-private`]) mkdirSync(folder);
    copyFileSync(join(DIST, 'server.js'), join(root, 'server.js'));
    writeFileSync(join(root, 'index.html'), '<p>main</p>');
    writeFileSync(join(root, '题.txt'), '内容');
    writeFileSync(join(root, 'nothing.css'), '');
    writeFileSync(join(`${root}-private`, 'secret.txt'), 'secret');
    server = await startCompanion({ folder: root });
  });
  test.afterAll(() => server.stop());

  const cases: [target: string, status: number, body: string | RegExp][] = [
    ['/', 200, '<p>main</p>'],
    ['/index.html?skip=1', 200, '<p>main</p>'],
    [`/${encodeURIComponent('题.txt')}`, 200, '内容'],
    ['/nothing.css', 200, ''],
    ['/empty', 404, /目录下没有 index/],
    ['/absent.js', 404, /未找到:\/absent\.js/],
    ['/index.html/', 404, /未找到/],
    ['/index.html/more', 404, /未找到/],
    ['/%zz', 400, /请求路径编码非法/],
    ['/a%00b', 400, /请求路径编码非法/],
    ['/..%2fapp-private%2fsecret.txt', 403, /禁止访问该路径/],
    ['/%2e%2e%2f%2e%2e%2fetc%2fpasswd', 403, /禁止访问该路径/],
    ['/../app-private/secret.txt', 404, /未找到/],
    ['/..%252fapp-private%252fsecret.txt', 404, /未找到/],
    ['/..\\app-private\\secret.txt', 404, /未找到/],
    ['/..%5capp-private%5csecret.txt', 404, /未找到/],
    [`/${'a'.repeat(5000)}`, 404, /未找到/],
  ];
  for (const [target, status, body] of cases) {
    test(`GET ${target.slice(0, 60)} answers ${status}`, async () => {
      const answer = await ask(server, target);
      expect(answer.status).toBe(status);
      if (typeof body === 'string') expect(answer.body).toBe(body);
      else expect(answer.body).toMatch(body);
      expect((await ask(server, '/api/health')).status).toBe(200);
    });
  }

  test('HEAD tells the size and sends nothing; other methods are refused', async () => {
    const head = await ask(server, '/index.html', { method: 'HEAD' });
    expect([head.status, head.headers['content-length'], head.body]).toEqual([200, '11', '']);
    expect(head.headers['content-type']).toBe('text/html; charset=utf-8');
    expect((await ask(server, '/index.html', { method: 'POST' })).status).toBe(405);
    expect((await ask(server, '/api/health', { method: 'POST' })).status).toBe(200);
  });

  test('a browser asks each time whether its copy is still good, and gets only what has changed', async () => {
    const { headers } = await ask(server, '/index.html');
    expect(headers['cache-control']).toBe('no-cache');
    const version = headers.etag!;
    const cases: [held: string, status: number][] = [
      [version, 304],
      [`W/${version}`, 304],
      [`"older", W/"other",${version}`, 304],
      ['*', 304],
      ['"older"', 200],
      [version.slice(1, -1), 200],
    ];
    for (const [held, status] of cases) {
      const answer = await ask(server, '/index.html', { headers: { 'If-None-Match': held } });
      expect([held, answer.status, answer.body]).toEqual([held, status, status === 200 ? '<p>main</p>' : '']);
    }
  });

  test('who asks again before the first answer gets both, who asks a thousand times is cut off', async () => {
    const twice = connect(server.port, '127.0.0.1');
    twice.write('GET /index.html HTTP/1.1\r\nHost: x\r\n\r\n'.repeat(2));
    let answers = '';
    twice.on('data', piece => {
      answers += piece;
    });
    await until(() => answers.split('<p>main</p>').length === 3);
    twice.destroy();

    const socket = connect(server.port, '127.0.0.1');
    let received = '';
    socket.on('data', piece => {
      received += piece;
    });
    socket.on('error', () => undefined); // cut while it is still sending
    const cut = new Promise(resolve => socket.on('close', resolve));
    socket.write('GET /index.html HTTP/1.1\r\nHost: x\r\n\r\n'.repeat(1000));
    await cut;
    expect(received).toBe('');
    expect((await ask(server, '/')).status).toBe(200);
  });
});

test.describe('relay to the AI service', () => {
  let service: AiService;
  let server: CompanionServer;

  test.beforeEach(async () => {
    service = await startAiService();
    server = await startCompanion({ service: service.address });
  });
  test.afterEach(async () => {
    expect(server.output()).not.toMatch(/sk-secret|private words/);
    await server.stop();
    await service.stop();
  });

  const post = (body: string | Buffer = CHAT, headers: Record<string, string> = { Authorization: KEY }) =>
    ask(server, '/api/ds', { method: 'POST', headers, body });

  test('passes the request on with the agreed headers only, and the answer back', async () => {
    const answer = await post(CHAT, {
      Authorization: KEY,
      'Content-Type': 'application/json',
      'Accept-Language': 'zh-CN',
      Cookie: 'session=1',
      Referer: 'http://elsewhere/',
    });
    expect(answer.status).toBe(200);
    expect(answer.headers['x-proxy']).toBe('yanchuan-local');
    expect(JSON.parse(answer.body).choices[0].message.content).toBe('好的');
    const [received] = service.requests;
    expect([received.method, received.path, received.body]).toEqual(['POST', '/chat/completions', CHAT]);
    expect(received.headers).toEqual({
      host: new URL(service.address).host,
      connection: 'close',
      authorization: KEY,
      accept: 'application/json',
      'accept-language': 'zh-CN',
      'content-type': 'application/json',
      'content-length': String(Buffer.byteLength(CHAT)),
      'user-agent': 'yanchuan-mobile-proxy/1.0',
    });
  });

  test('passes a refusal on as it is', async () => {
    service.behave(refuse(402, 'Insufficient Balance'));
    const answer = await post();
    expect(answer.status).toBe(402);
    expect(answer.headers['x-proxy']).toBe('yanchuan-local');
    expect(JSON.parse(answer.body).error.message).toBe('Insufficient Balance');
  });

  test('passes each piece of a streamed answer on as it arrives', async () => {
    service.behave(stream(['data: 1\n\n', 'data: 2\n\n', 'data: 3\n\n'], 200));
    const arrivals = await new Promise<string[]>((resolve, reject) => {
      const pieces: string[] = [];
      const options = { port: server.port, path: '/api/ds', method: 'POST', headers: { Authorization: KEY } };
      const request = http.request({ host: '127.0.0.1', ...options }, response => {
        response.on('data', piece => pieces.push(String(piece)));
        response.on('end', () => resolve(pieces));
      });
      request.on('error', reject);
      request.end(CHAT);
    });
    expect(arrivals).toEqual(['data: 1\n\n', 'data: 2\n\n', 'data: 3\n\n']);
  });

  test('without a key nobody is contacted', async () => {
    const answer = await post(CHAT, {});
    expect(answer.status).toBe(401);
    expect(JSON.parse(answer.body).error.type).toBe('no_auth');
    expect(service.requests).toEqual([]);
  });

  test('other methods get their answers', async () => {
    const options = await ask(server, '/api/ds', { method: 'OPTIONS' });
    expect([options.status, options.headers.allow, options.body]).toEqual([204, 'POST', '']);
    expect((await ask(server, '/api/ds')).status).toBe(405);
  });

  const announce = (size: number) =>
    `POST /api/ds HTTP/1.1\r\nHost: x\r\nAuthorization: ${KEY}\r\nContent-Length: ${size}\r\n\r\n`;

  /** A client that reads only when it has sent everything. */
  const sendThenRead = (size: number) =>
    new Promise<string>((resolve, reject) => {
      const socket = connect(server.port, '127.0.0.1');
      let received = '';
      socket.on('error', reject);
      socket.pause();
      socket.write(announce(size));
      socket.write(Buffer.alloc(size, 'a'), () => socket.resume());
      socket.on('data', piece => {
        received += piece;
      });
      socket.on('close', () => resolve(received));
    });

  test('takes 8 MiB and refuses one byte more, readable for a client that is still sending', async () => {
    const limit = 8 * 1024 * 1024;
    expect((await post(Buffer.alloc(limit, 'a'))).status).toBe(200);

    const answer = await sendThenRead(3 * limit);
    expect(answer).toMatch(/^HTTP\/1\.1 413 /);
    expect(answer).toContain('请求体过大');
    expect(service.requests).toHaveLength(1);
  });

  test('uploads that never end take a limited room, and give it back', async () => {
    const size = 8 * 1024 * 1024;
    const unfinished = Array.from({ length: 16 }, () => {
      const socket = connect(server.port, '127.0.0.1');
      socket.write(`${announce(size)}half`);
      return socket;
    });
    await until(async () => (await post()).status === 503);
    const refused = await sendThenRead(size);
    expect(refused).toMatch(/^HTTP\/1\.1 503 /);
    expect(refused).toContain('同时发送的请求太多,请稍后再试');
    for (const socket of unfinished) socket.destroy();
    await until(async () => (await post()).status === 200);
  });

  test('a whole class may send pictures at the same time, over a slow network', async () => {
    const half = Buffer.alloc(200_000, 'a');
    const pupils: Socket[] = Array.from({ length: 50 }, () => connect(server.port, '127.0.0.1'));
    const answers = pupils.map(
      socket =>
        new Promise<string>(resolve => socket.once('data', piece => resolve(String(piece).slice(9, 12)))),
    );
    for (const socket of pupils) socket.write(announce(2 * half.length));
    for (const socket of pupils) await new Promise(resolve => socket.write(half, resolve));
    for (const socket of pupils) socket.write(half);
    expect(await Promise.all(answers)).toEqual(pupils.map(() => '200'));
    for (const socket of pupils) socket.destroy();
  });

  test('a client that leaves, before or after the answer has begun, leaves nothing open', async () => {
    for (const behaviour of [stall, stream(Array(100).fill('data: x\n\n'), 50)]) {
      service.behave(behaviour);
      const seen = service.requests.length;
      const options = { port: server.port, path: '/api/ds', method: 'POST', headers: { Authorization: KEY } };
      const request = http.request({ host: '127.0.0.1', ...options }, response => response.resume());
      request.on('error', () => undefined); // it is this client that leaves
      request.end(CHAT);
      await until(() => service.requests.length > seen);
      request.destroy();
      await until(async () => (await service.connections()) === 0);
    }
    // one that leaves while it is still sending
    const socket = connect(server.port, '127.0.0.1');
    socket.write(
      `POST /api/ds HTTP/1.1\r\nHost: x\r\nAuthorization: ${KEY}\r\nContent-Length: 100\r\n\r\nhalf`,
    );
    await new Promise(resolve => setTimeout(resolve, 100));
    socket.destroy();
    expect((await ask(server, '/api/health')).status).toBe(200);
    expect(service.requests).toHaveLength(2);
  });

  test('a service that breaks off ends the answer as broken, not as complete', async () => {
    service.behave(breakOff);
    await expect(post()).rejects.toThrow();
    expect((await ask(server, '/api/health')).status).toBe(200);
  });

  for (const line of ['099 Nonsense', '101 Switching Protocols\r\nConnection: Upgrade\r\nUpgrade: other']) {
    test(`a service that answers ${line.slice(0, 3)} leads to a readable reason`, async () => {
      const broken = createServer(socket => {
        socket.on('error', () => undefined);
        socket.once('data', () => socket.write(`HTTP/1.1 ${line}\r\n\r\n`));
      });
      await new Promise<void>(resolve => broken.listen(0, '127.0.0.1', resolve));
      const { port } = broken.address() as { port: number };
      const relay = await startCompanion({ service: `http://127.0.0.1:${port}` });
      const answer = await ask(relay, '/api/ds', {
        method: 'POST',
        headers: { Authorization: KEY },
        body: CHAT,
      });
      expect([answer.status, JSON.parse(answer.body).error.type]).toEqual([502, 'upstream_unreachable']);
      expect((await ask(relay, '/api/health')).status).toBe(200);
      await relay.stop();
      broken.close();
    });
  }

  test('a service that is not there gives a readable reason', async () => {
    await service.stop();
    const answer = await post();
    expect(answer.status).toBe(502);
    const { message, type } = JSON.parse(answer.body).error;
    expect(message).toMatch(/^无法连接 DeepSeek 接口\(.+\)。请检查电脑是否能上外网。$/);
    expect(type).toBe('upstream_unreachable');
    service = await startAiService();
  });
});

test('reaches the AI service over TLS and refuses one that it cannot trust', async () => {
  const service = await startAiService({ tls: true });
  const trusting = await startCompanion({ service: service.address, certificate: service.certificate });
  const wary = await startCompanion({ service: service.address });
  const request = { method: 'POST', headers: { Authorization: KEY }, body: CHAT };
  expect((await ask(trusting, '/api/ds', request)).status).toBe(200);
  expect((await ask(wary, '/api/ds', request)).status).toBe(502);
  expect(service.requests).toHaveLength(1);
  await Promise.all([trusting.stop(), wary.stop(), service.stop()]);
});

test('a certificate out of date points to the clock as well', () => {
  const fault = Object.assign(new Error('certificate is not yet valid'), { code: 'CERT_NOT_YET_VALID' });
  expect(unreachable(fault)).toMatch(/日期和时间/);
  expect(unreachable(new Error('getaddrinfo ENOTFOUND'))).toMatch(/ENOTFOUND\)。请检查电脑是否能上外网。$/);
});

test('a taken port and an unsafe service address end the start with a readable line', async () => {
  const server = await startCompanion();
  await expect(startCompanion({ port: server.port })).rejects.toThrow(
    `端口 ${server.port} 已被占用。换一个端口再试,例如:node server.js 8081`,
  );
  await expect(startCompanion({ service: 'http://api.example.com' })).rejects.toThrow('服务器启动失败');
  await server.stop();
});

test('reads port and address from the command line', () => {
  const local = { port: 8080, host: '127.0.0.1', lan: false };
  const cases: [string[], object][] = [
    [[], local],
    [['0'], local],
    [['65536'], local],
    [['word', 'localhost'], local],
    [['9000abc'], { ...local, port: 9000 }],
    [['9000', 'lan'], { port: 9000, host: '0.0.0.0', lan: true }],
    [['9000', '192.168.1.5'], { port: 9000, host: '192.168.1.5', lan: true }],
  ];
  for (const [args, settings] of cases) expect(readSettings(args)).toEqual(settings);
});

test('the launcher is plain ASCII with Windows line ends', () => {
  const text = execFileSync('cat', [join(DIST, '启动手机版.bat')], { encoding: 'latin1' });
  expect([...text].every(character => character.charCodeAt(0) < 128)).toBe(true);
  expect(text.replaceAll('\r\n', '')).not.toContain('\n');
});

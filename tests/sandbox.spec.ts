/** The physics symbols on their stage, with real dragging and with the stage's own steps. */
import type { Locator, Page } from '@playwright/test';
import { openHost } from './support/host';
import { expect, test } from './support/test';

test.use({ serviceWorkers: 'block' });

test.beforeEach(async ({ page }) => {
  await openHost(page);
  await page.evaluate(() => {
    const host = document.getElementById('host')!;
    window.YC_PSANDBOX!.mount(host, { onUnmount: () => host.setAttribute('data-ended', 'yes') });
  });
});

const inTray = (page: Page, symbol: string) =>
  page.locator('.ps-panel .ps-char').filter({ hasText: new RegExp(`^[${symbol}]$`) });

/** Takes a symbol out of the tray and lets it go, at rest, on the stage. */
async function drop(page: Page, symbol: string, x: number, y: number): Promise<void> {
  const box = (await inTray(page, symbol).boundingBox())!;
  await page.mouse.move(box.x + box.width / 2, box.y + box.height / 2);
  await page.mouse.down();
  await page.mouse.move(x, y, { steps: 4 });
  await page.waitForTimeout(160);
  await page.mouse.up();
}

const formulas = (page: Page) =>
  page.evaluate(() => window.YC_PSANDBOX!.bodies().map(b => b.eq ?? b.formula));

test('three symbols make a law; its quantities are set and its sides are turned round', async ({ page }) => {
  await drop(page, 'U', 300, 250);
  await drop(page, 'I', 350, 250);
  await drop(page, 'R', 390, 250);
  expect(await formulas(page)).toEqual(['ohm']);
  await expect(page.locator('.ps-achv-b')).toHaveText(['成式']);

  const pill = (ch: string) => page.locator('.ps-pill').filter({ hasText: ch });
  await expect(pill('I').locator('b')).toHaveText('3');
  const voltage = (await pill('U').boundingBox())!;
  await page.mouse.move(voltage.x + 8, voltage.y + 8);
  await page.mouse.down();
  await page.mouse.move(voltage.x + 30, voltage.y + 8, { steps: 3 });
  await page.mouse.up();
  await expect(pill('U').locator('b')).toHaveText('12.0');
  await expect(pill('I').locator('b')).toHaveText('6');

  await drop(page, '=', 340, 250);
  await expect(page.locator('.ps-log')).toHaveText('U = IR 两侧互换（数值守恒，差 0）');
  const faded = page.locator('.ps-table > .ps-char').filter({ hasText: /^R$/ });
  await expect(faded).toHaveCSS('opacity', '0.14');
});

test('an equals sign writes the left side beside a fraction, not into it', async ({ page }) => {
  await drop(page, '÷', 400, 300);
  await drop(page, 'Q', 400, 268);
  await drop(page, 'U', 400, 335);
  await drop(page, '=', 330, 300);
  const { num, left } = await page.evaluate(() => window.YC_PSANDBOX!.divInfo(0)!.zones);
  expect([num, left].map(glyphs => glyphs.map(g => g.ch).join(''))).toEqual(['Q', 'C']);
});

test('a ² squares the letter before it, and a g lets letters fall', async ({ page }) => {
  const built = (letters: string[]) =>
    page.evaluate(letters => {
      const sandbox = window.YC_PSANDBOX!;
      sandbox.clear();
      sandbox.pause();
      sandbox.addBody(letters, { x: 300, y: 250 });
      for (let i = 0; i < 30; i++) sandbox.stepOnce();
      const { eq, formula, y } = sandbox.bodies()[0]!;
      return [eq ?? formula, Math.abs(y - 250) < 20];
    }, letters);
  expect(await built(['½', 'm', 'v', '²'])).toEqual(['kinetic', true]);
  expect(await built(['m', 'c', '²'])).toEqual(['mc²', true]);
  expect((await built(['G', 'M', 'm', 'r']))[0]).toBe('GMmr²');
  expect(await built(['F', 'ρ', 'g'])).toEqual(['Fgρ', false]);
  expect(await built(['F', 'ρ'])).toEqual(['Fρ', true]);
});

test('who writes Q = λm with a wavelength is told of λ熔', async ({ page }) => {
  for (const [i, symbol] of ['Q', 'λ', 'm'].entries()) await drop(page, symbol, 300 + 40 * i, 250);
  expect(await formulas(page)).toEqual(['Qλm']);
  await expect(page.locator('.ps-log')).toHaveText('Q = λ熔m 要用托盘里的「λ熔」（熔化热）');
});

test('a double tap splits a symbol off, and the trash takes a body', async ({ page }) => {
  await drop(page, 'm', 300, 250);
  await drop(page, 'v', 350, 250);
  expect(await formulas(page)).toEqual(['mv']);
  const speed = (await page.locator('.ps-table > .ps-char').filter({ hasText: /^v$/ }).boundingBox())!;
  await page.mouse.dblclick(speed.x + speed.width / 2, speed.y + speed.height / 2);
  expect(await formulas(page)).toEqual(['m']);

  await page.evaluate(() => window.YC_PSANDBOX!.clear());
  await drop(page, 'M', 300, 250);
  const bin = (await page.locator('.ps-trash').boundingBox())!;
  await page.mouse.move(300, 250);
  await page.mouse.down();
  await page.mouse.move(bin.x + 10, bin.y + 10, { steps: 4 });
  await page.mouse.up();
  expect(await formulas(page)).toEqual([]);
  expect(await page.evaluate(() => window.YC_PSANDBOX!.palette().filter(s => s.docked).length)).toBe(62);
});

test('a plank is taken by its line, and a script takes symbols as a hand does', async ({ page }) => {
  await drop(page, 'v', 300, 250);
  await drop(page, 't', 400, 250); // v·t is a length
  await page.evaluate(() => window.YC_PSANDBOX!.pause());
  const { x, y } = await page.evaluate(() => window.YC_PSANDBOX!.bodies()[0]!);
  await page.mouse.move(x + 50, y);
  await page.mouse.down();
  await page.mouse.move(x + 50, y + 80, { steps: 4 });
  await page.waitForTimeout(160);
  await page.mouse.up();
  await inTray(page, 'm').dispatchEvent('pointerdown', { clientX: 0, clientY: 0 });
  await page.locator('body').dispatchEvent('pointermove', { clientX: 300, clientY: 500 });
  await page.locator('body').dispatchEvent('pointerup', { clientX: 300, clientY: 500 });
  const [plank, letter] = await page.evaluate(() => window.YC_PSANDBOX!.bodies());
  expect([plank.formula, letter.formula]).toEqual(['plank', 'm']);
  expect(plank.y).toBeCloseTo(y + 80, 1);
});

test('a field that is let go beyond the stage can still be taken', async ({ page }) => {
  const field = page.locator('.ps-table > .ps-char').filter({ hasText: /^B$/ });
  await drop(page, 'B', -60, 400);
  await field.click({ position: { x: 14, y: 24 } });
  const { x, y } = (await field.boundingBox())!;
  await page.mouse.move(x + 14, y + 24);
  await page.mouse.down();
  await page.mouse.move(500, -60, { steps: 4 });
  await page.mouse.up();
  await field.click({ position: { x: 14, y: 24 } });
});

test('the turning handle waits for the hand that comes for it', async ({ page }) => {
  await drop(page, 'E', 500, 400);
  const handle = page.locator('.ps-handle');
  await expect(handle).toHaveClass(/on/);
  await expect.poll(async () => (await handle.boundingBox())!.y).toBeGreaterThan(100); // it has come to its place
  const { x, y } = (await handle.boundingBox())!;
  await page.mouse.move(x + 15, y + 5, { steps: 10 });
  await page.mouse.down();
  await page.mouse.move(x + 80, y + 40, { steps: 4 });
  await page.mouse.up();
  expect(await page.evaluate(() => window.YC_PSANDBOX!.bodies()[0]!.th)).toBeGreaterThan(0.1);
});

test('a finger, which can’t click right, copies by a long press', async ({ page }) => {
  const finger = (at: Locator, type: string, clientX: number, clientY: number) =>
    at.dispatchEvent(type, { pointerType: 'touch', clientX, clientY });
  await finger(inTray(page, 'M'), 'pointerdown', 0, 0);
  await finger(page.locator('body'), 'pointermove', 300, 250);
  await finger(page.locator('body'), 'pointerup', 300, 250);
  await finger(page.locator('.ps-table > .ps-char').filter({ hasText: 'M' }), 'pointerdown', 300, 250);
  await page.locator('.ps-menu.on').click();
  expect(await formulas(page)).toEqual(['M', 'M']);
});

test('a symbol outlives a second finger, and a page that takes the pointer away', async ({ page }) => {
  for (const [i, symbol] of ['U', 'I', 'R'].entries()) await drop(page, symbol, 300 + 45 * i, 250);
  const box = (await inTray(page, 'k').boundingBox())!;
  await page.mouse.move(box.x + box.width / 2, box.y + box.height / 2);
  await page.mouse.down();
  await page.mouse.move(600, 500, { steps: 4 });
  for (const other of ['.ps-pill', '.ps-trash', '.ps-panel .ps-char', '.ps-handle']) {
    await page.locator(other).first().dispatchEvent('pointerdown', { isPrimary: false, pointerId: 7 });
  }
  await page.mouse.move(700, 600, { steps: 4 });
  await page.locator('.ps-table').dispatchEvent('pointercancel', { isPrimary: true });
  await page.mouse.up();
  const loose = await page.evaluate(() => window.YC_PSANDBOX!.letters());
  expect(loose.map(({ ch, state }) => [ch, state])).toEqual([['k', 'free']]);
  expect(Math.abs(loose[0].x - 700)).toBeLessThan(30); // where the hand let it go
});

test('every formula of the table can be put together, forwards and backwards', async ({ page }) => {
  const missed = await page.evaluate(() => {
    const sandbox = window.YC_PSANDBOX!;
    const built = (letters: string[]) => {
      sandbox.clear();
      return sandbox.addBody(letters, { x: 300, y: 250 })?.eq;
    };
    return sandbox.eqTable().flatMap(({ id, toks }) => {
      const letters = toks.match(/.[比压熔能]?/gu)!;
      const ways = [letters, [...letters].reverse()];
      return ways.filter(way => built(way) !== id).map(way => `${id}: ${way}`);
    });
  });
  expect(missed).toEqual([]);
});

test('bodies obey the laws on their cards', async ({ page }) => {
  const seen = await page.evaluate(() => {
    const sandbox = window.YC_PSANDBOX!;
    sandbox.pause();
    const make = (letters: string, x = 300) => sandbox.addBody(letters, { x, y: 250 })!.id;
    const after = (seconds: number) => sandbox.eqStep(Math.round(seconds * 120));

    const force = make('Fma');
    after(1);
    const pushed = sandbox.bodies()[force]!.vx;

    sandbox.clear();
    const circuit = make('UIR');
    sandbox.eqSet(circuit, 'R', 0.05);
    after(0.1);
    const short = sandbox.eqEvents(1)[0]!.type;

    sandbox.clear();
    const capacitor = make('CQU');
    after(3);
    const charge = sandbox.bodies()[capacitor].readout!.Q;

    sandbox.clear();
    const [left, right] = [make('pmv', 250), make('pmv', 600)];
    sandbox.eqSet(right, 'm', 3);
    sandbox.eqVel(left, 200, 0);
    after(3);
    const { u1, v1, u2, v2, EkLoss } = sandbox.eqEvents().findLast(e => e.type === 'collide')!.data!;
    return { pushed, short, charge, collision: [u1, v1, u2, v2, EkLoss] };
  });
  expect(seen.pushed).toBeCloseTo(-2, 6); // 2 N on 1 kg for 1 s, to the left
  expect(seen.short).toBe('short-circuit');
  expect(seen.charge).toBeCloseTo(10, 1); // 2 F at 5 V
  expect(seen.collision).toEqual([200, -100, 0, 100, 0]); // (1 − 3)/(1 + 3) and 2/(1 + 3) of 200
});

test('the numbers on a card satisfy its formula, whatever is set', async ({ page }) => {
  const wrong = await page.evaluate(() => {
    type Sides = (n: Record<string, number>) => [number, number];
    const laws: Record<string, Sides> = {
      Fma: n => [n.F, n.m * n.a],
      WFs: n => [n.W, n.F * n.s],
      Nmg: n => [n.N, n.m * n.g],
      fμN: n => [n.f, n.μ * n.N],
      Fkx: n => [n.F, n.k * n.x],
      ωT: n => [n.ω, (2 * Math.PI) / n.T],
      PWt: n => [n.P, n.W / n.t],
      UIR: n => [n.U, n.I * n.R],
      PUI: n => [n.P, n.U * n.I],
      QIRt: n => [n.Q, n.I ** 2 * n.R * n.t],
      QIt: n => [n.Q, n.I * n.t],
      εUIr: n => [n.ε, n.U + n.I * n.r!],
      CQU: n => [n.Q, n.C * n.U!],
      RLSρ: n => [n.R, (n.ρ * n.L) / n.S!],
      EFq: n => [n.E, n.F / n.q!],
      FBIL: n => [n.F, n.B * n.I * n.L!],
      FqvB: n => [n.F, n.q * n.v * n.B!],
      WqU: n => [n.W, n.q * n.U!],
      ΦBS: n => [n.Φ, n.B * n.S!],
      λvf: n => [n.v, n.λ * n.f!],
      εhν: n => [n.ε, n.h * n.ν!],
      Qc比mΔT: n => [n.Q, n.c比 * n.m * n.T!],
      Qλ熔m: n => [n.Q, n.λ熔 * n.m!],
      UEd: n => [n.U, n.E * n.d! * 1e-7],
      FρgV: n => [n.F, n.ρ * n.g * n.V!],
      p压FS: n => [n.p压, n.F / n.S!],
    };
    const sandbox = window.YC_PSANDBOX!;
    sandbox.pause();
    return Object.entries(laws).flatMap(([toks, sides]) => {
      sandbox.clear();
      const letters = toks.match(/.[比压熔能]?/gu)!;
      sandbox.addBody(letters, { x: 300, y: 250 });
      sandbox.stepOnce();
      return ['', 'theta', ...letters]
        .filter(set => {
          const value = Number(sandbox.eqState(0)![set] ?? 0);
          if (set) sandbox.eqSet(0, set, set === 'theta' ? 0.3 : 1.5 * value);
          sandbox.eqStep(30);
          const [left, right] = sides(sandbox.eqState(0) as Record<string, number>);
          return !(Math.abs(left - right) <= 1e-3 * Math.abs(right)); // of values with six decimals
        })
        .map(set => `${toks} after ${set}`);
    });
  });
  expect(wrong).toEqual([]);
});

test('a quantity that a card lets one set keeps its value; the others follow', async ({ page }) => {
  const wrong = await page.evaluate(() => {
    const sandbox = window.YC_PSANDBOX!;
    sandbox.pause();
    return sandbox.eqTable().flatMap(({ id, toks }) => {
      sandbox.clear();
      const letters = toks.match(/.[比压熔能]?/gu)!;
      sandbox.addBody(
        letters.sort((a, b) => +(a === 't') - +(b === 't')),
        { x: 300, y: 250 },
      );
      sandbox.stepOnce();
      const pills = [...document.querySelectorAll('.ps-pill:has(i)')];
      return pills.flatMap(pill => {
        const symbol = pill.querySelector('i')!.textContent!.replace('Δ', ''); // Δp, ΔT
        const value = 1.5 * Number(sandbox.eqState(0)![symbol]) + 3;
        sandbox.eqSet(0, symbol, value);
        sandbox.eqStep(id === 'cap' ? 400 : 1); // a capacitor takes its time
        const isKept = Math.abs(Number(sandbox.eqState(0)![symbol]) / value - 1) < 0.05;
        return isKept === pill.classList.contains('ps-read') ? `${id}: ${symbol}` : [];
      });
    });
  });
  expect(wrong).toEqual([]);
});

test('on a phone too, every quantity of a formula can be read, with its unit', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await page.evaluate(() => new Promise(requestAnimationFrame)); // the stage follows before the next picture
  const wrong = await page.evaluate(() => {
    const sandbox = window.YC_PSANDBOX!;
    sandbox.pause();
    return sandbox.eqTable().flatMap(({ id, toks }) => {
      sandbox.clear();
      sandbox.addBody(toks.match(/.[比压熔能]?/gu)!, { x: 200, y: 150 });
      for (let i = 0; i < 3; i++) sandbox.stepOnce();
      const boxes = [...document.querySelectorAll('.ps-pill')].map(pill => pill.getBoundingClientRect());
      const isCut = boxes.some(({ left, right }) => left < 0 || right > 390);
      const isHidden = boxes.some((a, i) =>
        boxes
          .slice(i + 1)
          .some(b => a.right > b.left && b.right > a.left && a.bottom > b.top && b.bottom > a.top),
      );
      return isCut || isHidden ? id : [];
    });
  });
  expect(wrong).toEqual([]);
  await page.evaluate(() => {
    window.YC_PSANDBOX!.clear();
    window.YC_PSANDBOX!.addBody('½mvv');
    window.YC_PSANDBOX!.stepOnce();
  });
  const units = page
    .locator('.ps-pill b')
    .evaluateAll(all => all.map(b => getComputedStyle(b, '::after').content));
  expect(await units).toEqual(['"J"', '"kg"', '"m/s"']);
});

test('a magnetic force turns a charge and leaves its speed', async ({ page }) => {
  const speeds = await page.evaluate(() => {
    const sandbox = window.YC_PSANDBOX!;
    sandbox.pause();
    sandbox.addBody('FqvB', { x: 400, y: 250 });
    const after = (steps: number) => {
      sandbox.eqStep(steps);
      const { vx, vy } = sandbox.bodies()[0]!;
      return [Math.hypot(vx, vy), Math.atan2(vy, vx) * 120];
    };
    const own = [1, 60, 60].map(after);
    sandbox.clear();
    sandbox.addBody('FqvB', { x: 400, y: 250 });
    sandbox.eqVel(0, 100, 0);
    return [...own, after(1)];
  });
  // qB/m = 1 rad/s, clockwise; a charge at rest starts with 40 px/s
  for (const [i, turned] of [1, 61, 121].entries()) {
    expect(speeds[i]![0]).toBeCloseTo(40, 6);
    expect(speeds[i]![1]).toBeCloseTo(turned, 6);
  }
  expect(speeds[3]![0]).toBeCloseTo(100, 6); // as it was given
});

test('a charge turns clockwise in a field towards the viewer and keeps its speed', async ({ page }) => {
  await drop(page, 'B', 400, 350);
  await drop(page, 'q', 400, 250); // nearer to the B it would join it
  const [from, to] = await page.evaluate(() => {
    const sandbox = window.YC_PSANDBOX!;
    sandbox.pause();
    const charge = sandbox.bodies().findIndex(b => b.kind === 'q');
    sandbox.setVelocity(charge, 100, 0);
    for (let i = 0; i < 30; i++) sandbox.stepOnce(1 / 60);
    const { vx, vy } = sandbox.bodies()[charge]!;
    return [100, { speed: Math.hypot(vx, vy), turn: Math.atan2(vy, vx) }] as const;
  });
  expect(to.speed).toBeCloseTo(from, 6);
  expect(to.turn).toBeCloseTo(1.1, 6); // 2.2 rad/s for half a second, downwards on the stage
});

test('an arrow gives out what its formula stands for', async ({ page }) => {
  const events = await page.evaluate(() => {
    const sandbox = window.YC_PSANDBOX!;
    sandbox.pause();
    sandbox.addBody('UEd', { x: 250, y: 250 });
    sandbox.stepOnce();
    const card = sandbox.bodies()[0]!;
    sandbox.addBody('→', { x: card.x + card.hw + 40, y: card.y + card.hh + 24 });
    const arrow = sandbox.letters()[0]!;
    sandbox.addBody('M', { x: arrow.x + 60, y: card.y }); // on the formula's own line
    const step = (U: number) => {
      sandbox.eqSet(0, 'U', U);
      for (let i = 0; i < 10; i++) sandbox.stepOnce();
      return sandbox.eqEvents().filter(e => e.type === 'breakdown').length;
    };
    return { host: arrow.host, counts: [step(6), step(60), step(60), step(6), step(60)] };
  });
  // 60 V break through the gap, once, and again only after the field has fallen
  expect(events).toEqual({ host: 0, counts: [0, 1, 1, 1, 2] });
});

test('mc² bursts and breaks what is near; 2GM/c² becomes a black hole that eats the tray', async ({
  page,
}) => {
  const seen = await page.evaluate(() => {
    const sandbox = window.YC_PSANDBOX!;
    sandbox.pause();
    const run = (seconds: number) => {
      for (let i = 0; i < seconds * 30; i++) sandbox.stepOnce(1 / 30);
      return sandbox.state() as { bodies: number; freeLetters: number; panelLetters: number };
    };
    sandbox.addBody('mc²', { x: 300, y: 300 });
    sandbox.addBody('Mv', { x: 500, y: 300 });
    const { bodies, freeLetters } = run(1);
    sandbox.clear();
    sandbox.addBody('MGcc', { x: 400, y: 300 });
    run(1);
    const hole = sandbox.bodies()[0]!.hasBH;
    const advice = () => getComputedStyle(document.querySelector('.ps-table')!, '::before').content;
    let tray = run(3).panelLetters;
    const meanwhile = advice();
    for (let i = 0; i < 150 && tray; i++) tray = run(1).panelLetters;
    return {
      burst: [bodies, freeLetters],
      hole,
      meanwhile,
      tray,
      after: run(15).panelLetters,
      advice: advice(),
    };
  });
  const advice = '"点「清空」，62 个符号就都回来"'; // and not while the hole still eats
  expect(seen).toEqual({ burst: [0, 2], hole: true, meanwhile: 'none', tray: 0, after: 15, advice });
});

test('unmounting leaves nothing behind and tells the owner once', async ({ page }) => {
  const before = await page.evaluate(() => {
    const host = document.getElementById('host')!;
    const sandbox = window.YC_PSANDBOX!;
    const missing = sandbox.mount(null);
    const stood = sandbox.isMounted();
    return { missing, stood, ended: [sandbox.unmount(), sandbox.unmount()], left: host.childElementCount };
  });
  expect(before).toEqual({ missing: null, stood: true, ended: [true, false], left: 0 });
  await expect(page.locator('#host')).toHaveAttribute('data-ended', 'yes');
  await expect(page.locator('.ps-achv')).toHaveCount(0);
  expect(await page.evaluate(() => [window.YC_PSANDBOX!.bodies(), window.YC_PSANDBOX!.state()])).toEqual([
    [],
    { mounted: false },
  ]);
});

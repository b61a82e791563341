import { installPhoneShell } from './support/shells';
import { expect, test } from './support/test';

const PAGES = ['index', 'train', 'xiwang'];

for (const name of PAGES) {
  test(`${name} opens without a fault and carries what every page carries`, async ({ page }) => {
    const requests: string[] = [];
    page.on('request', request => requests.push(request.url()));
    await page.goto(`/${name}.html`);
    await page.waitForTimeout(500); // what it still asks for counts too
    const found = await page.evaluate(() => ({
      shell: document.documentElement.dataset.shell,
      policy: document.querySelector<HTMLMetaElement>('meta[http-equiv]')!.content,
      standalone: window.__xiwangStandalone,
      manifest: document.querySelector<HTMLLinkElement>('link[rel=manifest]')!.href,
      ai: typeof window.YCAi?.request,
      typesetter: typeof window.FormulaTypesetter?.typeset,
    }));
    expect(found).toMatchObject({ shell: 'mobile', ai: 'function', typesetter: 'function' });
    expect(found.standalone).toBe(name === 'xiwang' ? true : undefined);
    expect(found.policy).not.toMatch(/script-src[^;]*unsafe/);
    expect((await page.request.get(found.manifest)).headers()['content-type']).toContain('manifest+json');
    expect(requests.filter(url => !url.startsWith(new URL(page.url()).origin))).toEqual([]);
  });
}

test('only the page’s own inline scripts run', async ({ page, expectFault }) => {
  expectFault(/Content Security Policy/);
  await page.goto('/train.html');
  const ran = await page.evaluate(async () => {
    const script = document.createElement('script');
    script.textContent = 'window.injected = true';
    document.body.append(script);
    const image = document.createElement('img');
    image.setAttribute('onerror', 'window.injected = true');
    image.src = 'data:image/png;base64,AAAA';
    document.body.append(image);
    await new Promise(resolve => setTimeout(resolve, 300));
    return 'injected' in window;
  });
  expect(ran).toBe(false);
});

test('the safe area takes the larger of the browser’s and the phone shell’s insets', async ({ page }) => {
  await installPhoneShell(page, { insets: { top: 24.7, bottom: 10 } });
  await page.goto('/train.html');
  const variable = (name: string) =>
    page.evaluate(n => document.documentElement.style.getPropertyValue(n), name);
  expect(await variable('--sat')).toBe('max(env(safe-area-inset-top,0px),24px)');
  expect(await variable('--sal')).toBe('max(env(safe-area-inset-left,0px),0px)');
  await page.evaluate(() => {
    window.__ycInsetsCb!();
    window.__ycInsetsCb!({ top: 40 });
  });
  expect(await variable('--sat')).toBe('max(env(safe-area-inset-top,0px),40px)');
});

test('formulas: a foreign command spoils only its own; none can touch the page', async ({ page }) => {
  await page.goto('/train.html');
  const typeset = (text: string) =>
    page.evaluate(async source => {
      const box = document.createElement('div');
      box.textContent = source;
      document.body.append(box);
      await window.FormulaTypesetter!.typeset([box]);
      const formulas = box.querySelectorAll('mjx-container');
      const marks = [...box.querySelectorAll('*')].flatMap(element =>
        ['href', 'id', 'class', 'style', 'src', 'onclick', 'fill']
          .map(name => element.getAttribute(name) ?? '')
          .filter(value => value.includes('evil')),
      );
      return { formulas: formulas.length, left: box.textContent.match(/\$[^$]+\$/g), marks };
    }, text);

  expect(await typeset('$\\foo{x}$ 与 $\\boldsymbol{a}$ 与 $$\\frac12$$')).toEqual({
    formulas: 2,
    left: ['$\\foo{x}$'],
    marks: [],
  });
  expect((await typeset('$\\ce{N2 + 3H2 <=>[高温] 2NH3}$ $A\\xlongequal{\\triangle}B$')).formulas).toBe(2);
  const attacks = [
    '$\\href{evil}{x}$',
    '$\\class{evil}{x}$',
    '$\\cssId{evil}{x}$',
    '$\\style{color:evil}{x}$',
    '$\\mmlToken{mi}[class="evil" id="evil" style="color:evil" href="evil"]{x}$',
    ...['mathbackground', 'mathcolor', 'background', 'color'].map(
      name => `$\\mmlToken{mi}[${name}="url(http://evil)"]{x}$`,
    ),
    '$x\\label{evil}\\tag{evil}$ $\\ref{evil}$',
    '$\\require{evil}x$',
  ];
  expect((await typeset(attacks.join(' '))).marks).toEqual([]);
  // a formula can't change how later ones are read
  await typeset('$\\def\\frac{x}$ $\\newcommand{\\sqrt}{x}$ $\\let\\sin=\\cos$');
  expect((await typeset('$\\frac{1}{2}$ $\\sqrt{2}$')).formulas).toBe(2);
});

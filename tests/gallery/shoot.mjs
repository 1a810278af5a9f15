// Saves pictures of a component sheet or of a page of the running app.
//   node tests/gallery/shoot.mjs buttons --theme both --width 390 --height 844 --full
//   node tests/gallery/shoot.mjs --url http://127.0.0.1:4000/ --name home
import { execFileSync } from 'node:child_process';
import { mkdirSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { chromium } from 'playwright-core';

/**
 * Numbers arrive as strings and are converted where they are used. --click may be repeated, and
 * its selectors are pressed in the order given. An unknown option makes parseArgs throw.
 */
const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    theme: { type: 'string', default: 'both' },
    width: { type: 'string', default: '390' },
    height: { type: 'string', default: '844' },
    full: { type: 'boolean', default: false },
    url: { type: 'string' },
    name: { type: 'string' },
    wait: { type: 'string', default: '600' },
    click: { type: 'string', multiple: true, default: [] },
    server: { type: 'string', default: 'http://127.0.0.1:8081' },
    exchange: { type: 'string', default: 'http://127.0.0.1:4000' },
    out: { type: 'string', default: '/tmp/shots' },
  },
});

const sheet = positionals[0];
const name = values.name ?? sheet ?? 'page';
const themes = values.theme === 'both' ? ['dark', 'light'] : [values.theme];
/**
 * `which` runs only if CHROMIUM_PATH is unset. It throws when it finds nothing, which ends the
 * script before a browser starts; trim removes the line break after the path.
 */
const executablePath =
  process.env.CHROMIUM_PATH ?? execFileSync('which', ['chromium'], { encoding: 'utf8' }).trim();

const bundle = `${values.server}/tests/gallery/index.bundle?platform=web&dev=true&hot=false&lazy=true&transform.engine=hermes&transform.routerRoot=src%2Fapp`;
/**
 * The body cannot scroll, so long content scrolls in an element inside #root. That is why --full
 * measures elements below instead of relying on the page's own height.
 */
const galleryPage = `<!doctype html><html><head><meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1"><style>html,body{height:100%;margin:0}body{overflow:hidden}#root{display:flex;height:100%;flex:1}</style></head><body><div id="root"></div><script src="${bundle}"></script></body></html>`;

mkdirSync(values.out, { recursive: true });
const browser = await chromium.launch({
  executablePath,
  args: ['--disable-quic', '--disable-features=LocalNetworkAccessChecks'],
});
try {
  for (const theme of themes) {
    const context = await browser.newContext({
      viewport: { width: Number(values.width), height: Number(values.height) },
      deviceScaleFactor: 2,
      hasTouch: true,
      colorScheme: theme,
      // Otherwise every new browser begins with the screen that asks for them.
      permissions: ['notifications'],
    });
    const page = await context.newPage();
    page.on('pageerror', (error) => console.error('page error:', error.message.slice(0, 600)));
    page.on('console', (message) => {
      if (message.type() === 'error' && !message.text().startsWith('WebSocket'))
        console.error('console:', message.text().slice(0, 600));
    });
    const address = values.url ?? `${values.server}/__gallery?sheet=${sheet}&theme=${theme}`;
    // The routes must stand before goto. The gallery address is answered here with galleryPage,
    // yet keeps the server's origin, so the app's relative requests go to that server.
    if (!values.url) {
      await page.route('**/__gallery*', (route) =>
        route.fulfill({ contentType: 'text/html', body: galleryPage }),
      );
      // Drawn pictures come from the exchange.
      await page.route('**/v1/canvas/**', async (route) => {
        const url = `${values.exchange}${new URL(route.request().url()).pathname}`;
        await route.fulfill({ response: await route.fetch({ url }) });
      });
    }
    await page.goto(address, { waitUntil: 'load', timeout: 120_000 });
    // Polls until the app has drawn a picture, an input or some text. A missing root child gives
    // undefined, which counts as not yet.
    await page.waitForFunction(
      () => {
        // The development server's own sign stands behind it.
        const drawn = document.querySelector('#root > div:first-child');
        return drawn?.querySelector('svg, img, input') || drawn?.textContent.trim();
      },
      null,
      {
        timeout: 60_000,
      },
    );
    await page.waitForTimeout(Number(values.wait));
    for (const target of values.click) {
      await page.locator(target).first().click({ timeout: 5000 });
      await page.waitForTimeout(Number(values.wait));
    }
    if (values.full) {
      // Finds the window height at which the most overflowing scroller would fit. With a window of
      // 844 and a scroller that shows 700 of 1900 pixels, 1200 are hidden and the result is 2044.
      // Differences of up to 4 pixels are ignored.
      const tall = await page.evaluate(() => {
        let height = window.innerHeight;
        for (const element of document.querySelectorAll('*')) {
          const hidden = element.scrollHeight - element.clientHeight;
          if (hidden > 4 && /auto|scroll/.test(getComputedStyle(element).overflowY)) {
            height = Math.max(height, window.innerHeight + hidden);
          }
        }
        return height;
      });
      // The taller window lets the scrollers grow, up to 6000 pixels; the pause gives the layout
      // time to follow.
      await page.setViewportSize({ width: Number(values.width), height: Math.min(tall, 6000) });
      await page.waitForTimeout(300);
    }
    // For example /tmp/shots/buttons-dark-390.png.
    const file = `${values.out}/${name}-${theme}-${values.width}.png`;
    await page.screenshot({ path: file });
    console.log(file);
    await context.close();
  }
} finally {
  await browser.close();
}

// The yearly story: how much the page works while two wipes sweep and the tree is lit, beside the
// same story with less movement, and whether opening it ten times leaves anything in memory.
import { type Browser, chromium, type Page } from 'playwright-core';
import { controlMake } from '../exchange/controlClient';
import { exchangeStart } from '../exchange/exchangeStart';
import type { HighlightsSlideRecord } from '../src/features/highlights/core/api/highlights';
import { HighlightsSlideKind } from '../src/features/highlights/core/api/highlightsEnums';
import { framesMeasure, lateShare } from './frames';
import { mainThreadMeasure } from './mainThread';
import { phoneOpen } from './phoneOpen';

/**
 * Even, so that both ways of leaving the story, late and early, get five turns each.
 */
const OPENINGS = 10;
/** The story's place among the banners of the home screen. */
const BANNER = 3;
/** Lime, dark, lime, and then the tree. */
const SLIDES: HighlightsSlideRecord[] = [
  { type: HighlightsSlideKind.Joined, days: 371 },
  {
    type: HighlightsSlideKind.Activity,
    activeDays: 194,
    daysWithKorvex: 371,
    operations: 698,
  },
  { type: HighlightsSlideKind.Trade, deals: 93, volume: '38100' },
  { type: HighlightsSlideKind.Tree },
];
/** What a slide needs to arrive, with its stroke and its numbers. */
const SLIDE_TIME = 2500;

/** Counts what the browser's collector doesn't free in time: pictures, GL contexts and sound. */
const COUNTER = `
  globalThis.held = { pictures: 0, surfaces: 0, sounds: 0 };
  const transfer = OffscreenCanvas.prototype.transferToImageBitmap;
  OffscreenCanvas.prototype.transferToImageBitmap = function () {
    held.pictures += 1;
    return transfer.call(this);
  };
  const close = ImageBitmap.prototype.close;
  ImageBitmap.prototype.close = function () {
    if (this.width) held.pictures -= 1;
    close.call(this);
  };
  const contextGet = HTMLCanvasElement.prototype.getContext;
  const known = new WeakSet();
  HTMLCanvasElement.prototype.getContext = function (kind, ...rest) {
    const context = contextGet.call(this, kind, ...rest);
    if (context && kind.startsWith('webgl') && !known.has(context)) {
      known.add(context);
      held.surfaces += 1;
      this.addEventListener('webglcontextlost', () => { held.surfaces -= 1; }, { once: true });
    }
    return context;
  };
  const Sound = AudioContext;
  globalThis.AudioContext = class extends Sound {
    constructor(...options) {
      super(...options);
      held.sounds += 1;
    }
    close() {
      held.sounds -= 1;
      return super.close();
    }
  };
`;

const next = (page: Page) =>
  page.getByTestId('Highlights/Next').click({ position: { x: 200, y: 110 } });

async function storyOpen(page: Page, url: string): Promise<void> {
  // The address opens the story directly. The wait after the first slide lets its arrival end, so
  // that it doesn't count towards the measurement at rest.
  await page.goto(`${url}/?highlights=2026`);
  await page.getByTestId('HighlightsSlide/days_with_us').waitFor();
  await page.waitForTimeout(SLIDE_TIME);
}

/** From a lime slide to a dark one and back, then up to the lit tree. */
async function play(browser: Browser, page: Page): Promise<void> {
  // Runs an action while the frames are measured, all inside one trace. The frames reach the outer
  // variable through the closure, because the trace measurement only hands back its text.
  const measure = async (name: string, seconds: number, act: () => Promise<void>) => {
    let frames: number[] = [];
    const work = await mainThreadMeasure(browser, page, async () => {
      [frames] = await Promise.all([framesMeasure(page, seconds), act()]);
    });
    // The median, from a sorted copy: of 181 frames it is the one at index 90. A few very long
    // frames hardly move it, unlike a mean.
    const usual = [...frames].sort((one, other) => one - other)[frames.length >> 1]!;
    console.log(
      `  ${name.padEnd(9)}${lateShare(frames).toFixed(1)} % of the frames late, ` +
        `usually ${usual.toFixed(0)} ms; ${work}`,
    );
  };
  await measure('rest', 3, async () => {});
  // The first wipe starts with the measurement and the second about 3 s later, which leaves it
  // roughly 3 s to finish within the 6.
  await measure('wipes', 6, async () => {
    await next(page);
    await page.waitForTimeout(3000);
    await next(page);
  });
  // Two steps led from the first slide to the third, and this one leads to the tree. It stays
  // outside the measurements, so that the tree's arrival isn't counted as lighting.
  await next(page);
  await page.getByTestId('HighlightsTree').waitFor();
  await page.waitForTimeout(SLIDE_TIME);
  await measure('lighting', 5, async () => {
    const knob = (await page.getByTestId('Highlights/TreeKnob').boundingBox())!;
    const [x, y] = [knob.x + knob.width / 2, knob.y + knob.height / 2];
    await page.mouse.move(x, y);
    await page.mouse.down();
    // Pulls the knob 230 points up in 30 small moves, so the page has many pointer events to
    // answer, as with a finger.
    await page.mouse.move(x, y - 230, { steps: 30 });
    await page.mouse.up();
  });
}

/**
 * Has to match the object that the counter script puts on the page's global, since the cast below
 * checks nothing.
 */
type Held = { pictures: number; surfaces: number; sounds: number };

/** Opens the story from its banner and closes it, and tells what is held afterwards. */
async function openOften(page: Page, url: string): Promise<void> {
  const session = await page.context().newCDPSession(page);
  await page.goto(url);
  const banner = page.getByTestId('HomeBanners').first();
  await banner.evaluate((element) => element.scrollIntoView({ block: 'center' }));
  await page.waitForTimeout(SLIDE_TIME);
  // Read once, after the banner was scrolled to the middle. All swipes and clicks below use this
  // box, so the banner has to be in the same place again whenever the story has closed.
  const { x, y, width, height } = (await banner.boundingBox())!;
  // Each swipe goes from 80 % to 20 % of the width and then gets 700 ms to settle. A click before
  // that could hit the wrong banner.
  for (let turn = 0; turn < BANNER; turn++) {
    await page.mouse.move(x + width * 0.8, y + height / 2);
    await page.mouse.down();
    await page.mouse.move(x + width * 0.2, y + height / 2, { steps: 5 });
    await page.mouse.up();
    await page.waitForTimeout(700);
  }
  // The page hands over a copy, so an earlier reading keeps its numbers while the counters go on.
  const heldRead = () => page.evaluate(() => (globalThis as unknown as { held: Held }).held);
  let whileOpen: Held | undefined;
  const heaps: number[] = [];
  for (let opening = 0; opening < OPENINGS; opening++) {
    await page.mouse.click(x + width / 2, y + height / 2);
    await page
      .getByTestId('HighlightsTree')
      .or(page.getByTestId('Highlights/Next'))
      .first()
      .waitFor();
    // Every other time the user leaves while pictures are still being painted.
    await page.waitForTimeout(opening % 2 ? 1200 : SLIDE_TIME + 1500);
    // Each turn overwrites the last one. What is printed comes from the tenth opening, whose index
    // 9 is odd, so it was read after 1.2 s and not after the longer wait.
    whileOpen = await heldRead();
    await page.getByTestId('Highlights/Close').click();
    await page.waitForTimeout(1500);
    // Without a collection first, the heap size would include garbage that merely hasn't been
    // freed yet.
    await session.send('HeapProfiler.collectGarbage');
    const { usedSize } = await session.send('Runtime.getHeapUsage');
    heaps.push(usedSize / 2 ** 20);
  }
  const held = await heldRead();
  // The second opening is the base, because the first also loads what is then kept for good. With
  // 40 MB after the second and 42 MB after the last, the factor is 1.05.
  const [second, last] = [heaps[1]!, heaps.at(-1)!];
  console.log(
    `  memory   ${last.toFixed(1)} MB after ${OPENINGS} openings, ${(last / second).toFixed(2)} ` +
      `times that after 2; still held: ${JSON.stringify(held)}, ` +
      `while open: ${JSON.stringify(whileOpen)}`,
  );
  // Every counter has to be back at exactly zero. The heap only gets printed, as its size varies
  // from run to run.
  if (Object.values(held).some(Boolean)) throw new Error('The story leaves something behind');
}

async function run() {
  const app = process.env.JOURNEY_APP;
  const running = await exchangeStart({
    app,
    dist: '.cache/app',
    isTest: true,
    isDemoSignedIn: true,
  });
  const control = controlMake(running.url);
  // Comes before any page is opened, so the story is loaded with these slides from the start.
  await control('highlights-set', { slides: SLIDES });

  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH });
  for (const reducedMotion of ['reduce', 'no-preference'] as const) {
    const page = await phoneOpen(browser);
    // Set before the story loads, so that its first slide already follows the preference.
    await page.emulateMedia({ reducedMotion });
    console.log(reducedMotion === 'reduce' ? 'with less movement' : 'as usual');
    await storyOpen(page, running.url);
    await play(browser, page);
    // Ends everything this pass had open, so its page does no work during the next one.
    await page.context().close();
  }
  // The tree holds the most: its pictures and a GL surface.
  await control('highlights-set', { slides: SLIDES.slice(-1) });
  const page = await phoneOpen(browser);
  // An init script runs before the page's own scripts on each navigation. It has to be added
  // before the page goes anywhere, or canvases and sounds made earlier would escape the counters.
  await page.addInitScript(COUNTER);
  await openOften(page, running.url);
  await browser.close();
  await running.close();
}

run().catch((error) => {
  console.error(error);
  process.exit(1);
});

// The tour with a camera: what `npm run tour` runs once there is an app to look at.
import { mkdirSync, readFileSync } from 'node:fs';
import type { Browser } from 'playwright-core';
import { sessionStart } from '../journeys/session';
import { laterTour } from './later';
import { tour } from './tour';

const FOLDER = '.cache/tour';
const ON_A_SHEET = 5;

type Options = Partial<
  Record<'locale' | 'size' | 'text', string> &
    Record<'dark' | 'failing' | 'foreign' | 'later', boolean>
>;

/** From `scripts/tour.mjs`. */
const { positionals, values }: { positionals: string[]; values: Options } = JSON.parse(
  process.argv[2]!,
);
/**
 * Several arguments become alternatives, so `chart trade` gives `chart|trade`. With none, the
 * pattern is empty and matches every route.
 */
const pattern = positionals.join('|');
/**
 * A size without an `x` leaves `height` undefined, and words give NaN; `main` refuses both before
 * it starts a session.
 */
const [width, height] = (values.size ?? '390x844').split('x').map(Number);

/**
 * The options are part of the name, so a dark run doesn't overwrite the pictures of a light one.
 * "Tabs/Trade guest" with `dark` becomes `Tabs-Trade-guest-dark.png`.
 */
function fileOf(name: string): string {
  const { dark, failing, foreign, locale, size, text } = values;
  const words = [
    name,
    dark && 'dark',
    failing && 'failing',
    foreign && 'foreign',
    locale,
    size,
    text,
  ].filter(Boolean);
  return `${FOLDER}/${words.join(' ').replace(/\W+/g, '-')}.png`;
}

/** Several pictures side by side, each under its name. */
async function sheetSave(browser: Browser, file: string, names: string[]): Promise<void> {
  const page = await browser.newPage();
  const figures = names.map((name) => {
    // Reads back what `onScreen` wrote, so the tour has to be over before a sheet is made.
    const picture = readFileSync(fileOf(name), 'base64');
    return `<div>${name}<br><img src="data:image/png;base64,${picture}"></div>`;
  });
  // `max-content` lets `main` grow past the window, so that its screenshot holds the whole row.
  const style = 'display:flex;gap:6px;width:max-content;background:#888;font:16px/24px sans-serif';
  await page.setContent(`<main style="${style}">${figures.join('')}</main>`);
  await page.locator('main').screenshot({ path: file });
  await page.close();
  console.log(`${file}: ${names.join(', ')}`);
}

async function main(): Promise<boolean> {
  if (!width || !height) throw new Error('--size takes a width and a height: 360x640');
  mkdirSync(FOLDER, { recursive: true });
  const session = await sessionStart({ isForeign: values.foreign });
  if (values.later) {
    const { behind, screenCount } = await laterTour(session, new RegExp(pattern, 'i'));
    await session.close();
    console.log(`${screenCount} screens, ${behind} of them stand still`);
    // A pattern that matches no screen counts as a failure, not as a success with nothing to
    // report.
    return screenCount > 0 && behind === 0;
  }
  const names: string[] = [];
  const { faults, screenCount } = await tour(session, {
    isDark: values.dark,
    isFailing: values.failing,
    locale: values.locale,
    pattern: new RegExp(pattern, 'i'),
    size: { width, height },
    text: Number(values.text ?? 100),
    // Phones work side by side, so names arrive in no fixed order and are sorted below.
    onScreen: async (page, name) => {
      await page.screenshot({ path: fileOf(name) });
      names.push(name);
    },
  });

  // Signed in first: most screens tell a guest the same.
  names.sort().sort((a, b) => Number(a.endsWith(' guest')) - Number(b.endsWith(' guest')));
  // Twelve names make sheets 1, 2 and 3, with five, five and two pictures.
  for (let first = 0; first < names.length; first += ON_A_SHEET) {
    const file = fileOf(`sheet ${pattern.slice(0, 100)} ${first / ON_A_SHEET + 1}`);
    await sheetSave(session.browser, file, names.slice(first, first + ON_A_SHEET));
  }
  // The sheets are drawn in the session's browser, so it closes only after the last one.
  await session.close();

  console.log(['', ...faults, `${screenCount} screens, ${faults.length} faults`].join('\n'));
  return screenCount > 0 && faults.length === 0;
}

main().then(
  (isOk) => process.exit(isOk ? 0 : 1),
  (error) => {
    console.error(error);
    process.exit(1);
  },
);

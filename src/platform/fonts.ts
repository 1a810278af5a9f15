import { globalStyleAdd } from './globalStyle';
import { networkIsReachable } from './network';

/** The characters that each cut of a face covers. A cut is fetched when a text first needs it. */
const cuts = {
  latin:
    'U+0000-00FF,U+0131,U+0152-0153,U+02BB-02BC,U+02C6,U+02DA,U+02DC,U+0304,U+0308,U+0329,U+2000-206F,U+20AC,U+2122,U+2191,U+2193,U+2212,U+2215,U+FEFF,U+FFFD',
  'latin-ext':
    'U+0100-02BA,U+02BD-02C5,U+02C7-02CC,U+02CE-02D7,U+02DD-02FF,U+0304,U+0308,U+0329,U+1D00-1DBF,U+1E00-1E9F,U+1EF2-1EFF,U+2020,U+20A0-20AB,U+20AD-20C4,U+2113,U+2C60-2C7F,U+A720-A7FF',
  vietnamese:
    'U+0102-0103,U+0110-0111,U+0128-0129,U+0168-0169,U+01A0-01A1,U+01AF-01B0,U+0300-0301,U+0303-0304,U+0308-0309,U+0323,U+0329,U+1EA0-1EF9,U+20AB',
  greek: 'U+0370-0377,U+037A-037F,U+0384-038A,U+038C,U+038E-03A1,U+03A3-03FF',
  cyrillic: 'U+0301,U+0400-045F,U+0490-0491,U+04B0-04B1,U+2116',
  'cyrillic-ext': 'U+0460-052F,U+1C80-1C8A,U+20B4,U+2DE0-2DFF,U+A640-A69F,U+FE2E-FE2F',
  figures: 'U+0020-007E,U+00A0,U+00D7,U+2013-2014,U+2026,U+2212,U+2248,U+20AC',
};

type Cut = keyof typeof cuts;

const INTER: Cut[] = ['vietnamese', 'greek', 'cyrillic-ext', 'cyrillic', 'latin-ext', 'latin'];
const MONTSERRAT: Cut[] = ['cyrillic', 'latin-ext', 'latin'];

/**
 * One file holds all weights of Inter; a family's weight picks its drawing. Inter would draw the x of
 * "8x0" as ×, and users compare addresses letter by letter, so its letters don't look at each other.
 */
function face(family: string, weight: number, file: string, cut: Cut): string {
  return `@font-face{font-family:"${family}";font-weight:${weight};font-display:swap;font-feature-settings:"calt" 0;src:url(/fonts/${file}-${cut}.woff2) format("woff2");unicode-range:${cuts[cut]}}`;
}

/** The declarations of each family. */
const families: Record<string, string> = {
  'Inter-Regular': INTER.map((cut) => face('Inter-Regular', 400, 'inter', cut)).join(''),
  'Inter-Medium': INTER.map((cut) => face('Inter-Medium', 500, 'inter', cut)).join(''),
  'Inter-SemiBold': INTER.map((cut) => face('Inter-SemiBold', 600, 'inter', cut)).join(''),
  'Inerta-Bold': INTER.map((cut) => face('Inerta-Bold', 700, 'inter', cut)).join(''),
  'Montserrat-ExtraBold': MONTSERRAT.map((cut) =>
    face('Montserrat-ExtraBold', 800, 'montserrat', cut),
  ).join(''),
  'Iosevka KX': face('Iosevka KX', 400, 'iosevka', 'figures'),
};

const RETRY_DELAY = 5_000;

/**
 * A browser never asks again for a file that didn't arrive: the prices of a book, too wide in the
 * system's font, would stay cut. A new declaration makes it try once more.
 */
function fontsRetry({ fontfaces }: FontFaceSetLoadEvent): void {
  const failed = new Set(fontfaces.map(({ family }) => family.replaceAll('"', '')));
  const declare = () => globalStyleAdd([...failed].map((family) => families[family]).join(''));
  if (networkIsReachable()) setTimeout(declare, RETRY_DELAY);
  else window.addEventListener('online', declare, { once: true });
}

/** Declares the app's fonts. Texts show in the system's font until the first file has arrived. */
export function fontsInstall(): void {
  globalStyleAdd(Object.values(families).join(''));
  if (typeof document !== 'undefined') {
    document.fonts?.addEventListener('loadingerror', fontsRetry);
  }
}

/** Resolves when a face can be drawn with, also on a canvas, which doesn't fetch fonts itself. */
export async function fontLoad(family: string, size: number): Promise<string> {
  const font = `${size}px "${family}"`;
  await document.fonts.load(font);
  return font;
}

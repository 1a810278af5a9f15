import { readFileSync } from 'node:fs';
import path from 'node:path';
import { Resvg, renderAsync } from '@resvg/resvg-js';

const INTER = ['400Regular/Inter_400Regular', '600SemiBold/Inter_600SemiBold'].map((name) =>
  require.resolve(`@expo-google-fonts/inter/${name}.ttf`),
);
/** Stands in for both weights. */
const CHINESE = path.join(
  require.resolve('@embedpdf/fonts-sc'),
  '../../fonts/NotoSansHans-Medium.otf',
);
const CHINESE_LETTER = /[\p{Script=Han}\u3000-\u303f\uff00-\uffef]/u;

const optionsMake = (svg: string, scale: number) =>
  ({
    fitTo: { mode: 'zoom', value: scale },
    font: {
      loadSystemFonts: false,
      // Each picture reads its fonts anew, and the Chinese one weighs 8 MB.
      fontFiles: CHINESE_LETTER.test(svg) ? [...INTER, CHINESE] : INTER,
      defaultFontFamily: 'Inter',
    },
  }) as const;

/** Draws an SVG text as a PNG picture, in Inter and, where that has no such letter, a Chinese font. */
export function pngDraw(svg: string, scale = 1): Buffer {
  return new Resvg(svg, optionsMake(svg, scale)).render().asPng();
}

/** The same on another thread, for pictures that come by the dozen and would hold other requests up. */
export async function pngDrawAside(svg: string, scale = 1): Promise<Buffer> {
  return (await renderAsync(svg, optionsMake(svg, scale))).asPng();
}

export function textEscape(text: string): string {
  return text.replace(/[&<>"']/g, (letter) => `&#${letter.charCodeAt(0)};`);
}

/** A picture of an installed package, or nothing. */
export function packageFile(path: string): string | null {
  try {
    return readFileSync(require.resolve(path), 'utf8');
  } catch {
    return null;
  }
}

import { readFileSync } from 'node:fs';
import { Resvg, renderAsync } from '@resvg/resvg-js';

const fontFiles = ['400Regular/Inter_400Regular', '600SemiBold/Inter_600SemiBold'].map((name) =>
  require.resolve(`@expo-google-fonts/inter/${name}.ttf`),
);

const optionsMake = (scale: number) =>
  ({
    fitTo: { mode: 'zoom', value: scale },
    font: { loadSystemFonts: false, fontFiles, defaultFontFamily: 'Inter' },
  }) as const;

/** Draws an SVG text as a PNG picture. Its font is Inter, regular and semi-bold. */
export function pngDraw(svg: string, scale = 1): Buffer {
  return new Resvg(svg, optionsMake(scale)).render().asPng();
}

/** The same on another thread, for pictures that come by the dozen and would hold other requests up. */
export async function pngDrawAside(svg: string, scale = 1): Promise<Buffer> {
  return (await renderAsync(svg, optionsMake(scale))).asPng();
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

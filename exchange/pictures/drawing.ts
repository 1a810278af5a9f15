import { readFileSync } from 'node:fs';
import { Resvg } from '@resvg/resvg-js';

const fontFiles = ['400Regular/Inter_400Regular', '600SemiBold/Inter_600SemiBold'].map((name) =>
  require.resolve(`@expo-google-fonts/inter/${name}.ttf`),
);

/** Draws an SVG text as a PNG picture. Its font is Inter, regular and semi-bold. */
export function pngDraw(svg: string, scale = 1): Buffer {
  const drawing = new Resvg(svg, {
    fitTo: { mode: 'zoom', value: scale },
    font: { loadSystemFonts: false, fontFiles, defaultFontFamily: 'Inter' },
  });
  return drawing.render().asPng();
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

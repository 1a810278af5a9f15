/** A colour as the palettes write it: whole numbers from 0 to 255 and an opacity from 0 to 1. */
export type ColorRecord = { red: number; green: number; blue: number; alpha: number };

/** The colour text that the whole app uses: `rgba(red, green, blue, alpha)`. */
export function colorRaw(red: number, green: number, blue: number, alpha = 1): string {
  return `rgba(${red}, ${green}, ${blue}, ${alpha})`;
}

export const COLOR_WHITE = colorRaw(255, 255, 255);
export const COLOR_BLACK = colorRaw(0, 0, 0);
export const COLOR_TRANSPARENT = colorRaw(0, 0, 0, 0);

/** Reads `rgb()`, `rgba()`, hexadecimal texts, "white" and "transparent"; anything else is black. */
export function colorParse(color: string): ColorRecord {
  const text = color.trim();
  if (text.startsWith('#')) {
    const digits = text.slice(1);
    const long = digits.length < 6 ? [...digits].map((digit) => digit + digit).join('') : digits;
    const part = (index: number) => Number.parseInt(long.slice(index * 2, index * 2 + 2), 16);
    return {
      red: part(0),
      green: part(1),
      blue: part(2),
      alpha: long.length > 6 ? part(3) / 255 : 1,
    };
  }
  if (text === 'white') return { red: 255, green: 255, blue: 255, alpha: 1 };
  const [red = 0, green = 0, blue = 0, alpha = text === 'transparent' ? 0 : 1] = (
    text.match(/[\d.]+/g) ?? []
  ).map(Number);
  return { red, green, blue, alpha };
}

/** The same colour at another opacity; the colour's own opacity is replaced. */
export function colorWithOpacity(color: string, opacity: number): string {
  const { red, green, blue } = colorParse(color);
  return colorRaw(red, green, blue, opacity);
}

/** `#rrggbb`, followed by the opacity's two digits when the colour isn't opaque. */
export function colorToHex(color: string): string {
  const { red, green, blue, alpha } = colorParse(color);
  const parts = alpha < 1 ? [red, green, blue, alpha * 255] : [red, green, blue];
  return `#${parts.map((part) => Math.round(part).toString(16).padStart(2, '0')).join('')}`;
}

/** The colour as one number, `0xaarrggbb`. */
export function colorToArgb(color: string): number {
  const { red, green, blue, alpha } = colorParse(color);
  return ((Math.round(alpha * 255) << 24) | (red << 16) | (green << 8) | blue) >>> 0;
}

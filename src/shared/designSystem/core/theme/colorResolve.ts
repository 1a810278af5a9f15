import type { ThemeColorName } from './designSystemColor';
import { type FontKey, font as fonts } from './font';
import { type Color, type Theme, themeDark } from './theme';

/** True for a colour text, false for a name of the theme's colours. */
export function colorIsRaw(color: string): boolean {
  return !Object.hasOwn(themeDark.color, color);
}

export function colorResolve(color: Color, theme: Theme): string;
export function colorResolve(color: Color | undefined, theme: Theme): string | undefined;
export function colorResolve(color: Color | undefined, theme: Theme): string | undefined {
  return color === undefined || colorIsRaw(color) ? color : theme.color[color as ThemeColorName];
}

/** Any font property: a key of the theme's fonts or a family name. */
export type Font = FontKey | (string & {});

export function fontIsRaw(font: string): boolean {
  return !Object.hasOwn(fonts, font);
}

export function fontResolve(font: Font, theme: Theme): string;
export function fontResolve(font: Font | undefined, theme: Theme): string | undefined;
export function fontResolve(font: Font | undefined, theme: Theme): string | undefined {
  return font === undefined || fontIsRaw(font) ? font : theme.font[font as FontKey];
}

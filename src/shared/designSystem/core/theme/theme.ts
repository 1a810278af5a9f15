/*
 * Builds the two themes once, when the module loads, turning palette records into colour texts.
 * Other code shares these objects and may compare or cache them by identity.
 */
import { type ColorRecord, colorRaw } from './color';
import {
  designSystemColorDark,
  designSystemColorLight,
  type ThemeColorName,
} from './designSystemColor';
import { font } from './font';
import { SHADOW_L, SHADOW_M, SHADOW_S, type Shadow } from './shadow';

export type ThemeType = 'dark' | 'light';

export type Theme = {
  /**
   * Sheets that read the theme are cached under this type, so two themes of one type would share
   * styles.
   */
  type: ThemeType;
  color: Record<ThemeColorName, string>;
  font: typeof font;
  shadow: { s: Shadow; m: Shadow; l: Shadow };
};

/** Any colour property: a name of the theme's colours or a colour text. */
export type Color = ThemeColorName | (string & {});

function texts(palette: Record<ThemeColorName, ColorRecord>): Theme['color'] {
  return Object.fromEntries(
    Object.entries(palette).map(([name, { red, green, blue, alpha }]) => [
      name,
      colorRaw(red, green, blue, alpha),
    ]),
  ) as Theme['color'];
}

export const themeDark: Theme = {
  type: 'dark',
  color: texts(designSystemColorDark()),
  font,
  shadow: { s: {}, m: {}, l: {} },
};

export const themeLight: Theme = {
  type: 'light',
  color: texts(designSystemColorLight()),
  font,
  shadow: { s: SHADOW_S, m: SHADOW_M, l: SHADOW_L },
};

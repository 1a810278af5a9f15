import { colorRaw } from './color';
import {
  DesignSystemColorName,
  type DesignSystemColorShade,
  designSystemColorByName,
} from './designSystemColorByName';

export const ColorName = DesignSystemColorName;
export type ColorName = DesignSystemColorName;

/** The colour text of a palette's shade, for artwork whose colours don't follow the theme. */
export function colorByName(name: `${ColorName}`, shade: DesignSystemColorShade): string {
  const { red, green, blue, alpha } = designSystemColorByName(name, shade);
  return colorRaw(red, green, blue, alpha);
}

import type { ViewStyle } from 'react-native';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { colorWithOpacity } from './theme/color';

export const EdgeEffectEdge = {
  Top: 0,
  Bottom: 1,
  Left: 2,
  Right: 3,
} as const;
export type EdgeEffectEdge = EnumValue<typeof EdgeEffectEdge>;

export const EdgeEffectFill = {
  Solid: 0,
  Transparent: 1,
} as const;
export type EdgeEffectFill = EnumValue<typeof EdgeEffectFill>;

type EdgeEffectOptions = {
  color: string;
  edge?: EdgeEffectEdge;
  /** In points; the whole element when absent. */
  fadeLength?: number;
  fill?: EdgeEffectFill;
};

const directions = ['to top', 'to bottom', 'to left', 'to right'];
const opposites = ['to bottom', 'to top', 'to right', 'to left'];

/**
 * A gradient that fades content under a bar. A solid one is clear at the far side and full towards
 * the edge; a transparent one is clear but for a band at the edge.
 */
export function edgeEffect({
  color,
  edge = EdgeEffectEdge.Top,
  fadeLength,
  fill = EdgeEffectFill.Solid,
}: EdgeEffectOptions): string {
  const length = fadeLength === undefined ? '100%' : `${fadeLength}px`;
  const clear = colorWithOpacity(color, 0);
  return fill === EdgeEffectFill.Solid
    ? `linear-gradient(${directions[edge]}, ${clear} 0%, ${color} ${length})`
    : `linear-gradient(${opposites[edge]}, ${color} 0%, ${clear} ${length})`;
}

/** A style whose background is a gradient text, or several laid over each other. */
export function backgroundImageStyle(backgroundImage: string): ViewStyle {
  return { backgroundImage } as ViewStyle;
}

export function edgeEffectStyle(options: EdgeEffectOptions): ViewStyle {
  return backgroundImageStyle(edgeEffect(options));
}

/** Lays one gradient text over another. */
export function edgeEffectCompose(first: string, second: string): ViewStyle {
  return backgroundImageStyle(`${first}, ${second}`);
}

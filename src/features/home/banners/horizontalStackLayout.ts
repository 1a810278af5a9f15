import type { ElementStyle } from '#/platform/elementStyle';
import type { Theme } from '#/shared/designSystem';
import { colorParse, colorRaw } from '#/shared/designSystem/core/theme/color';

type StackOptions = {
  /** How far a card travels when it leaves. */
  moveSize: number;
  /** Points between the cards of the stack. */
  stackInterval: number;
  theme: Theme;
};

const SCALE_INTERVAL = 0.04;

/** The colour that lies so far, from 0 to 1, on the way from one to the other. */
function colorBetween(from: string, to: string, share: number): string {
  const [start, end] = [colorParse(from), colorParse(to)];
  const part = (name: 'red' | 'green' | 'blue') =>
    Math.round(start[name] + (end[name] - start[name]) * share);
  return colorRaw(part('red'), part('green'), part('blue'));
}

/**
 * The style of a card by its distance from the front, in pages: 1 is the next one, which peeks out
 * behind; -1 has left. Cards further back lie hidden under the next one.
 */
export function horizontalStackLayout({ moveSize, stackInterval, theme }: StackOptions) {
  return (distance: number): ElementStyle => {
    const depth = Math.min(Math.max(distance, 0), 1);
    const shift = distance < 0 ? Math.max(distance, -1) * moveSize : depth * stackInterval;
    const { bgLayer1, bgLayer3 } = theme.color;
    return {
      backgroundColor: colorBetween(bgLayer1, bgLayer3, depth),
      opacity: String(Math.min(Math.max(2 - distance, 0), 1)),
      transform: `translateX(${shift}px) scale(${1 - depth * SCALE_INTERVAL})`,
      zIndex: String(Math.round(-100 * distance)),
    };
  };
}

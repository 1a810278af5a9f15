/*
 * Keeps the measures that the badge box, its parts and the glass outline have to agree on.
 */
import type { TextVariant } from '../text/textVariantToStyle';

export const BADGE_BORDER_RADIUS = 4;
export const BADGE_BORDER_WIDTH = 1;

export type BadgeSize = 's' | 'm' | 'l';

/**
 * `height` is applied as a least height, so taller content stretches the badge; `padding` is
 * horizontal only.
 */
export type BadgeSizeRow = { height: number; padding: number; text: TextVariant; icon: number };

export const badgeSizes: Record<BadgeSize, BadgeSizeRow> = {
  s: { height: 16, padding: 4, text: 'body-xs', icon: 12 },
  m: { height: 20, padding: 6, text: 'body-s', icon: 12 },
  l: { height: 24, padding: 8, text: 'body-s', icon: 16 },
};

import { HighlightsSlideKind } from '#/features/highlights/core/api/highlightsEnums';
import { type HighlightsFrame, HighlightsLayout } from '../highlightsFrame';
import { highlightsRandom } from './highlightsRandom';

/** In design points and seconds. */
type HighlightsSnowSpeck = {
  left: number;
  top: number;
  size: number;
  /** At rest. */
  opacity: number;
  /** Of one fall, which repeats. */
  duration: number;
  delay: number;
};

/** Of the snow that falls on the tree. */
export const HIGHLIGHTS_SNOW_SEED_TREE = 257;

const SEEDS: Partial<Record<HighlightsSlideKind, number>> = {
  [HighlightsSlideKind.Activity]: 345,
  [HighlightsSlideKind.Cover]: 254,
  [HighlightsSlideKind.Referral]: 362,
};
/** The share of a fall in which a speck appears, and the one in which it goes. */
const FADE = 0.12;
const DRIFT = 14;
const FALL_FROM = -30;
const FALL_TO = 90;
const MARGIN_TOP = 96;
const MARGIN_BOTTOM = 104;

/** Without a seed there is no snow on the slide. */
export function highlightsSnowSeed(kind: HighlightsSlideKind): number | undefined {
  return SEEDS[kind];
}

export function highlightsSnowSpecks(
  seed: number,
  {
    frameHeight,
    layout,
    left,
    scale,
    width,
  }: Pick<HighlightsFrame, 'frameHeight' | 'layout' | 'left' | 'scale' | 'width'>,
): HighlightsSnowSpeck[] {
  const random = highlightsRandom(seed);
  const isPhone = layout === HighlightsLayout.Phone;
  const from = isPhone ? 0 : -left / scale;
  const across = isPhone ? 366 : width / scale - 24;
  const down = isPhone ? 600 : frameHeight - MARGIN_TOP - MARGIN_BOTTOM;
  return Array.from({ length: isPhone ? 11 : 18 }, () => ({
    size: Math.round((2 + random() * 2.5) * 10) / 10,
    left: from + Math.round(12 + random() * across),
    top: Math.round(MARGIN_TOP + random() * down),
    opacity: Math.round((0.22 + random() * 0.2) * 100) / 100,
    duration: Math.round(16 + random() * 10),
    delay: Math.round(random() * 20),
  }));
}

/** The speck's centre at a time in seconds; without one, at rest. */
export function highlightsSnowSpeckAt(
  { delay, duration, left, opacity, size, top }: HighlightsSnowSpeck,
  seconds?: number,
): { opacity: number; x: number; y: number } {
  const x = left + size / 2;
  const y = top + size / 2;
  if (seconds === undefined) return { opacity, x, y };
  const share = ((seconds + delay) % duration) / duration;
  return {
    opacity: Math.min(1, share / FADE, (1 - share) / FADE),
    x: x + DRIFT * share,
    y: y + FALL_FROM + (FALL_TO - FALL_FROM) * share,
  };
}

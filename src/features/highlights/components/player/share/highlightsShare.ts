/*
 * Turns a highlights record into the body of a picture request, and the state of the tree into a
 * level from 0 to 3 that goes into that body. Each figure becomes either a finished text or
 * undefined. When no text is left, the body takes the variant of a first day and carries no stats.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';
import type {
  HighlightsRecord,
  HighlightsShareRecord,
  HighlightsTreeRecord,
} from '../../../core/api/highlights';
import {
  HighlightsShareVariant,
  HighlightsSlideKind,
  HighlightsStepState,
} from '../../../core/api/highlightsEnums';
import { highlightsFormatNumber, highlightsValueIsShown } from '../../../utils/highlightsNumbers';
import { highlightsPairText } from '../../../utils/highlightsTexts';

/** How far the tree has come: it shines as bright in the app as on the shared picture. */
const HighlightsShareLevel = {
  Unlit: 0,
  Lit: 1,
  SomeSteps: 2,
  AllSteps: 3,
} as const;
type HighlightsShareLevel = EnumValue<typeof HighlightsShareLevel>;

export function highlightsShareLevel(
  isTreeLit: boolean,
  tree: HighlightsTreeRecord | undefined,
): HighlightsShareLevel {
  // Comes first, so finished steps can't raise an unlit tree above 0.
  if (!isTreeLit) return HighlightsShareLevel.Unlit;
  if (!tree) return HighlightsShareLevel.Lit;
  const done = tree.steps.filter(({ state }) => state === HighlightsStepState.Done).length;
  // Has to precede the check for some steps, which a complete tree would pass too. Of two steps,
  // none done gives Lit, one SomeSteps and two AllSteps; an empty list gives AllSteps, as 0 >= 0.
  if (done >= tree.steps.length) return HighlightsShareLevel.AllSteps;
  return done > 0 ? HighlightsShareLevel.SomeSteps : HighlightsShareLevel.Lit;
}

/** Ready texts, always in English; a missing one isn't drawn. */
type ShareStats = {
  daysWithKorvex?: string;
  favouritePair?: string;
  lendingEarned?: string;
  tradingVolume?: string;
};

/** What the image service draws. */
export type HighlightsShareImageBody = Pick<HighlightsShareRecord, 'goals' | 'ownGoal'> & {
  level: HighlightsShareLevel;
  variant: HighlightsShareVariant;
  stats?: ShareStats;
};

function daysText(days: number): string {
  return days === 1 ? '1 day' : `${highlightsFormatNumber(days)} days`;
}

/**
 * Null and amounts not worth showing both become undefined, which leaves the figure out: '48210.5'
 * gives '48.2K USDT', '0.0099' gives nothing.
 */
function amountText(amount: number | string | null): string | undefined {
  return amount !== null && highlightsValueIsShown(amount)
    ? `${highlightsFormatNumber(amount)} USDT`
    : undefined;
}

/** Nothing when the story offers no picture. */
export function highlightsShareImageBody(
  { share, slides }: Pick<HighlightsRecord, 'share' | 'slides'>,
  level: HighlightsShareLevel,
): HighlightsShareImageBody | undefined {
  const { goals, ownGoal, variant } = share;
  if (variant === null) return undefined;
  const body = { goals, level, ownGoal, variant };
  // This variant carries no stats, so the slides aren't even searched.
  if (variant === HighlightsShareVariant.DayOne) return body;

  const activity = slides.find(({ type }) => type === HighlightsSlideKind.Activity);
  // Not every slide type has this field, and `in` narrows to one that does. Without an activity
  // slide the count is null, like an unknown one.
  const days = activity && 'daysWithKorvex' in activity ? activity.daysWithKorvex : null;
  const { favouritePair, lendingEarned, tradingVolume } = share.stats;
  const stats: ShareStats = {
    daysWithKorvex: days !== null && highlightsValueIsShown(days) ? daysText(days) : undefined,
    favouritePair: favouritePair === null ? undefined : highlightsPairText(favouritePair),
    lendingEarned: amountText(lendingEarned),
    tradingVolume: amountText(tradingVolume),
  };
  // The keys are present even when their texts are undefined, so the values have to be checked,
  // not the number of keys.
  const isEmpty = Object.values(stats).every((text) => text === undefined);
  return isEmpty ? { ...body, variant: HighlightsShareVariant.DayOne } : { ...body, stats };
}

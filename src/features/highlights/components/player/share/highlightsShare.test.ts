/*
 * Pins down the level of the tree and the body of the shared picture. The story helper builds just
 * the two parts of a record that the body is made from, so each case names only the figures it is
 * about.
 */
import type { HighlightsRecord } from '../../../core/api/highlights';
import { highlightsShareImageBody, highlightsShareLevel } from './highlightsShare';

const step = (state: 'available' | 'done') => ({ step: 'pass_kyc', state }) as const;

// The first row shows that an unlit tree outweighs its finished steps. The last shows that an
// empty list counts as complete, since 0 of 0 steps are done.
test.each([
  [false, { steps: [step('done')] }, 0],
  [true, undefined, 1],
  [true, { steps: [step('available')] }, 1],
  [true, { steps: [step('available'), step('done')] }, 2],
  [true, { steps: [step('done'), step('done')] }, 3],
  [true, { steps: [] }, 3],
])('a tree (lit: %s) with %j stands at level %i', (isLit, tree, level) => {
  expect(highlightsShareLevel(isLit, tree)).toBe(level);
});

/**
 * `days` goes into the activity slide, not into the stats, because the body takes that figure from
 * there.
 */
function story(
  variant: HighlightsRecord['share']['variant'],
  days: number | null,
  stats: Partial<HighlightsRecord['share']['stats']> = {},
): Pick<HighlightsRecord, 'share' | 'slides'> {
  return {
    share: {
      goals: ['own_goal'],
      ownGoal: 'A boat',
      stats: { favouritePair: null, lendingEarned: null, tradingVolume: null, ...stats },
      variant,
    },
    slides: [{ type: 'activity', activeDays: 3, daysWithKorvex: days, operations: 9 }],
  };
}

test('the picture tells the figures that say something', () => {
  const full = story('stats', 1500, {
    favouritePair: 'BTC_USDT',
    lendingEarned: '0.0099',
    tradingVolume: '48210.5',
  });
  // The round trip through JSON drops undefined keys. Here that is lendingEarned, as 0.0099 is too
  // little to be shown.
  expect(JSON.parse(JSON.stringify(highlightsShareImageBody(full, 2)))).toEqual({
    goals: ['own_goal'],
    level: 2,
    ownGoal: 'A boat',
    stats: { daysWithKorvex: '1.5K days', favouritePair: 'BTC/USDT', tradingVolume: '48.2K USDT' },
    variant: 'stats',
  });
  expect(highlightsShareImageBody(story('stats', 1), 1)?.stats?.daysWithKorvex).toBe('1 day');
});

test('without figures it is that of a first day, and without a variant there is none', () => {
  // Zero says nothing, be it a number or a string, so no figure is left and the variant changes.
  const empty = story('stats', null, { lendingEarned: 0, tradingVolume: '0' });
  expect(highlightsShareImageBody(empty, 1)).toEqual({
    goals: ['own_goal'],
    level: 1,
    ownGoal: 'A boat',
    variant: 'day_one',
  });
  expect(highlightsShareImageBody(story(null, 20), 1)).toBeUndefined();
});

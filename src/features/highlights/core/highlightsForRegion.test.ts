/*
 * Checks how a story and a tree shrink to what a region and the lite mode allow. The records hold
 * names that the enums lack, hence the casts, as a newer exchange could send them.
 */
import { FeatureStatus } from '#/shared/other/features/featureStatus';
import type { HighlightsRecord, HighlightsTreeRecord } from './api/highlights';
import { highlightsForRegion, highlightsTreeForRegion } from './highlightsForRegion';

const { Enabled, Hidden, HiddenLite } = FeatureStatus;

test('a story tells only of what the region offers and the app knows', () => {
  const highlights = {
    slides: [
      { type: 'cover', nickname: null },
      { type: 'activity', daysWithKorvex: null },
      { type: 'activity', daysWithKorvex: 9 },
      { type: 'crypto_lending', earned: '5', plans: 1 },
      { type: 'hologram' },
      { type: 'joined' },
      { type: 'potential', potential: 'crypto_lending', amount: '1080', ratio: '0.08' },
      { type: 'products', products: ['spot', 'futures', 'teleport'] },
    ],
  } as unknown as HighlightsRecord;
  // `HiddenLite` doesn't count as hidden forever, so `futures` stays among the products, while
  // `earn` takes both lending slides away.
  const { slides } = highlightsForRegion(highlights, { earn: Hidden, futures: HiddenLite });
  expect(slides).toEqual([
    { type: 'cover', nickname: null },
    { type: 'activity', daysWithKorvex: 9 },
    { type: 'products', products: ['spot', 'futures'] },
  ]);
});

test('the tree keeps the steps that can be taken', () => {
  const steps = ['pass_kyc', 'first_deposit', 'pick_assets', 'invite_friends', 'fly'];
  const tree = {
    steps: steps.map((step) => ({ step, state: 'available' })),
  } as HighlightsTreeRecord;
  const kept = (...given: [features: object, isLite: boolean]) =>
    highlightsTreeForRegion(tree, ...given).steps.map(({ step }) => step);
  // A feature missing from the map counts as hidden, which drops the deposit and the invitation.
  // The unknown `fly` has no rule and stays, but not in lite mode.
  expect(kept({}, false)).toEqual(['pass_kyc', 'pick_assets', 'fly']);
  expect(kept({}, true)).toEqual(['pass_kyc']);
  expect(kept({ deposit: Enabled, referral: Enabled }, true)).toEqual([
    'pass_kyc',
    'first_deposit',
  ]);
});

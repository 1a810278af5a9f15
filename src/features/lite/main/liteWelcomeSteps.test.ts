/*
 * Runs each mix of features, deposit and card account through both the full states and the
 * prediction, which gets no user.
 */
import type { FeatureMap } from '#/shared/other/features/FeatureMap';
import { liteWelcomePredictVisible, liteWelcomeStepStates } from './liteWelcomeSteps';

/**
 * A passkey alone has to count as secured: the rows that expect `isComplete: true` depend on it.
 */
const secured = { isPasskeyEnabled: true, isTwoFactorEnabled: false };
const opened = { isOpened: true };
const all: FeatureMap = { cryptoCard: 'enabled', deposit: 'enabled' };

test.each<[string, FeatureMap, boolean | undefined, typeof opened | undefined, object, boolean]>([
  ['all done', all, true, opened, { isComplete: true }, false],
  [
    'unverified',
    { ...all, deposit: 'disabled' },
    true,
    opened,
    { kyc: false, deposit: true },
    true,
  ],
  [
    'no deposits',
    { ...all, deposit: 'hidden' },
    false,
    opened,
    { kyc: true, deposit: true },
    false,
  ],
  ['no cards', { deposit: 'enabled' }, true, undefined, { card: true, isComplete: true }, false],
  ['no card yet', { ...all, cryptoCard: 'disabled' }, true, undefined, { card: false }, true],
  // What isn't known is neither complete nor announced.
  ['unknown deposit', all, undefined, opened, { deposit: undefined, isComplete: false }, false],
])('the first steps of a user: %s', (_name, features, hasDeposit, cardAccount, states, visible) => {
  const known = { cardAccount, features, hasDeposit };
  // Only the fields that a row names are compared, so each row states just what it is about.
  expect(liteWelcomeStepStates({ ...known, user: secured })).toMatchObject(states);
  expect(liteWelcomePredictVisible(known)).toBe(visible);
});

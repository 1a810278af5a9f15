/*
 * Covers the feature statuses from single checks to the hook that stores them. The first two
 * tables call pure functions with fixed statuses. The last test renders the hook under a session
 * and changes the mocked settings between renders, so its steps build on each other and their
 * order matters.
 */
import { renderHook } from '@testing-library/react';
import type { PropsWithChildren } from 'react';
import { SessionContext } from '#/shared/api/core/session/SessionProvider';
import { generalStore } from '#/shared/other/store/generalStore';
import type { FeatureMap } from './FeatureMap';
import {
  featureGetCodeCreation,
  featureGetCognara,
  featureGetCollateral,
  featureGetPartnerCode,
} from './featureCombined';
import {
  featureCouldBeVisible,
  featureIsDisabled,
  featureIsEnabled,
  featureIsHidden,
  featureIsHiddenForever,
  featureIsVisible,
} from './featureStatus';
import { useFeaturesGlobalHook } from './useFeaturesGlobalHook';

/**
 * The name has to begin with `mock`: Jest lifts `jest.mock` above the imports and lets its factory
 * use only such outer variables. It is read at each `useQuery` call, so a new value counts from
 * the next render.
 */
let mockSettings: unknown;
jest.mock('#/shared/api/core/query/useQuery', () => ({ useQuery: () => ({ data: mockSettings }) }));

it.each([
  // enabled, disabled, visible, hidden, could be visible, hidden for ever
  ['enabled', true, false, true, false, true, false],
  ['disabled', false, true, true, false, true, false],
  ['hiddenLite', false, true, false, true, true, false],
  ['hidden', false, true, false, true, false, true],
  [undefined, false, true, false, true, false, true],
] as const)('reads the status %s', (status, ...expected) => {
  expect([
    featureIsEnabled(status),
    featureIsDisabled(status),
    featureIsVisible(status),
    featureIsHidden(status),
    featureCouldBeVisible(status),
    featureIsHiddenForever(status),
  ]).toEqual(expected);
});

// A feature missing from a map counts as hidden, which is why `aiTradingBot` alone, though
// enabled, gives hidden.
it.each<[(features: FeatureMap) => string, FeatureMap, string]>([
  [
    featureGetCollateral,
    { borrow: 'hidden', futures: 'hiddenLite', margin: 'disabled' },
    'disabled',
  ],
  [featureGetCollateral, {}, 'hidden'],
  [featureGetPartnerCode, { affiliate: 'hidden', referral: 'enabled' }, 'enabled'],
  [featureGetCognara, { aiTradingBot: 'enabled' }, 'hidden'],
  [featureGetCognara, { aiTradingBot: 'enabled', futures: 'disabled' }, 'disabled'],
  [featureGetCodeCreation, { kxCode: 'hiddenLite', withdraw: 'disabled' }, 'hiddenLite'],
])('combines with %p the statuses %j into %s', (combine, features, status) => {
  expect(combine(features)).toBe(status);
});

it('takes over the permissions of the current session only', () => {
  const session = { externalId: 'a', mainAccountExternalId: null, type: 'main' } as never;
  const wrapper = ({ children }: PropsWithChildren) => (
    <SessionContext value={session}>{children}</SessionContext>
  );
  // These settings belong to user b while the session is that of a, so the effect must leave the
  // store untouched.
  mockSettings = { user: { externalId: 'b' }, permissions: { earn: 'enabled' } };
  const { rerender } = renderHook(useFeaturesGlobalHook, { initialProps: false, wrapper });
  expect(generalStore.getState().features).toBeUndefined();

  mockSettings = {
    user: { externalId: 'a' },
    permissions: { earn: 'disabled', futures: 'hiddenLite' },
  };
  rerender(false);
  expect(generalStore.getState().features).toEqual({ earn: 'disabled', futures: 'enabled' });
  // Only the presentation changes here. The effect starts again from the settings, so `hiddenLite`
  // comes back although the store held `enabled`.
  rerender(true);
  expect(generalStore.getState().features).toEqual({ earn: 'disabled', futures: 'hiddenLite' });
  // The statuses live in memory only; their keys must not reach the saved text.
  expect(localStorage.getItem('storage/mmkv.default/generalStore')).not.toContain('earn');
});

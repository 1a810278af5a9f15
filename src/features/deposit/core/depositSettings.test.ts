/*
 * Checks how provider ids are matched to methods, ordered and filtered, on settings whose key
 * order differs from their priorities.
 */
import type { ApiSettings } from '#/shared/api/core/session/apiSettingsTypes';
import {
  DepositMethod,
  depositMethodFromId,
  depositSettingsGetId,
  depositSettingsRemoveRestricted,
  depositSettingsSortedMethods,
} from './depositSettings';

const settings = {
  GOOGLE_PAY_A: { priority: 5 },
  OTHER: { priority: 20 },
  EUR_CHECKOUT: { priority: 7 },
  GOOGLE_PAY_B: { priority: 9 },
};

// Earlier means earlier in DepositMethod, not in the id: Checkout is listed before GooglePay.
it('reads a method out of an id, the earlier of two', () => {
  expect(['GOOGLE_PAY_CHECKOUT', 'EUR_ZEN', 'OTHER'].map(depositMethodFromId)).toEqual([
    DepositMethod.Checkout,
    DepositMethod.Zen,
    undefined,
  ]);
});

it('orders methods by priority, but picks a provider in the exchange’s order', () => {
  // OTHER has the highest priority but no method, so it drops out; GOOGLE_PAY_B with 9 puts its
  // method before CHECKOUT with 7.
  expect(depositSettingsSortedMethods(settings)).toEqual(['GOOGLE_PAY', 'CHECKOUT']);
  expect(depositSettingsGetId(settings, DepositMethod.GooglePay)).toBe('GOOGLE_PAY_A');
});

it('removes only providers that are restricted by their whole id', () => {
  // "CHECKOUT" is only a part of EUR_CHECKOUT, so it restricts nothing here.
  const user = { restrictedProviders: { deposit: ['GOOGLE_PAY_A', 'CHECKOUT'] } };
  const kept = depositSettingsRemoveRestricted(settings, { user } as ApiSettings);
  expect(Object.keys(kept)).toEqual(['OTHER', 'EUR_CHECKOUT', 'GOOGLE_PAY_B']);
});

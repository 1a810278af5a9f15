/*
 * Checks which methods are offered and preselected, which limits hold, and how a saved card is
 * read, all on plain data without requests. The clock is fixed, because whether a card has expired
 * depends on the current month.
 */
import { formatCardNumberDisplay, isDateValid } from '#/features/payment/core/savedCard';
import type { ApiSettings } from '#/shared/api/core/session/apiSettingsTypes';
import {
  buyCryptoFormMethodDefault,
  buyCryptoLimitsForDeposit,
  buyCryptoSettingsFromRaw,
  buyCryptoSettingsRemoveRestricted,
} from './buyCryptoSettings';

// Months count from zero, so this is 31 July 2029 at 23:00 local time: a card of `07/2029` is in
// its last hour, and one of `06/2029` has expired.
beforeEach(() => jest.useFakeTimers({ now: new Date(2029, 6, 31, 23) }));
afterEach(() => jest.useRealTimers());

it('offers neither what the device can’t do nor what the user may not, nor a fiat left without a method', () => {
  const raw = {
    crypto: ['BTC'],
    fiat: { EUR: { GOOGLE_PAY: 'EUR_1', ZEN: 'EUR_2' }, USD: { CHECKOUT: 'USD_3' } },
  };
  const user = { restrictedProviders: { deposit: ['USD_3'] } };
  // `false` removes Google Pay from EUR. USD had just the restricted `USD_3`, so the currency goes
  // with it.
  const settings = buyCryptoSettingsRemoveRestricted(buyCryptoSettingsFromRaw(raw, false), {
    user,
  } as ApiSettings);
  expect(settings.fiat).toEqual({ EUR: { ZEN: 'EUR_2' } });
});

it('preselects a card that hasn’t expired, else a method that can be used', () => {
  const card = (token: string, expirationDate: string) => ({
    token,
    expirationDate,
    cardName: '',
    cardNumber: '',
  });
  const offer = {
    isP2pEnabled: false,
    isZenSupported: false,
    settings: { CHECKOUT: 'c', GOOGLE_PAY: 'g' },
  };
  // The expired card comes first, so taking simply the first one would fail.
  const savedCards = [card('old', '06/2029'), card('good', '07/2029')];
  expect(buyCryptoFormMethodDefault({ ...offer, savedCards })).toEqual({
    method: 'CHECKOUT',
    cardToken: 'good',
  });
  expect(buyCryptoFormMethodDefault({ ...offer, savedCards: savedCards.slice(0, 1) })).toEqual({
    method: 'GOOGLE_PAY',
  });
  // Checkout isn't offered, which makes the good card useless, and the two methods left are
  // switched off. `toEqual` takes an undefined `method` for a missing one.
  expect(
    buyCryptoFormMethodDefault({ ...offer, savedCards, settings: { ZEN: 'z', P2P_EXPRESS: 'p' } }),
  ).toEqual({});
});

it('takes the widest limits of the further schedules, in place of the provider’s own', () => {
  const own = { priority: 0, minAmount: '1', maxAmount: '1000' };
  const additional = {
    a: { priority: 0, minAmount: '20', maxAmount: null },
    b: { priority: 0, minAmount: '5', maxAmount: '500' },
  };
  // The provider's own minimum of 1 would be lower than 5 but doesn't count here, and no maximum
  // is wider than 500.
  expect(buyCryptoLimitsForDeposit({ ...own, options: { additional } })).toEqual({
    minAmount: '5',
    maxAmount: null,
  });
  const alone = [own, { ...own, options: { additional: {} } }];
  for (const provider of alone)
    expect(buyCryptoLimitsForDeposit(provider)).toEqual({ minAmount: '1', maxAmount: '1000' });
});

it('reads a card’s mask and date', () => {
  expect(['424242******4242', '**** 4242'].map(formatCardNumberDisplay)).toEqual([
    '4242 42 **** 4242',
    '**** 4242',
  ]);
  expect(['07/2029', '06/2029', '00/2031', '072031'].map(isDateValid)).toEqual([
    true,
    false,
    false,
    false,
  ]);
});

/*
 * Exercises saving, reading, clearing and resolving attribution codes together. The cookies are
 * really written and read back, while requests to the server are mocked.
 */
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { cookiesClear } from '#/shared/api/core/maintenance/cookies';
import { queryClient } from '#/shared/api/core/query/queryClient';
import {
  AUTH_ATTRIBUTION_COOKIE_AFFILIATE,
  type AuthAttribution,
  AuthAttributionKind,
} from './AuthAttribution';
import { authAttributionClear } from './authAttributionClear';
import { authAttributionGet } from './authAttributionGet';
import { authAttributionResolvedQuery } from './authAttributionResolvedQuery';
import { authAttributionSave } from './authAttributionSave';

jest.mock('#/shared/api/core/http/httpExecute');

/**
 * The space and the semicolon are deliberate: a bare semicolon would end a cookie's value, so the
 * code must survive the round trip unharmed.
 */
const referral: AuthAttribution = { code: 'ALEX 24;', kind: AuthAttributionKind.Referral };
const affiliate: AuthAttribution = { code: 'cryptoanna', kind: AuthAttributionKind.Affiliate };

it('keeps an affiliate’s code for 7 days, before another user’s, which lasts 90', async () => {
  // The spy still lets the write through; it is needed because reading document.cookie doesn't
  // reveal when a cookie expires.
  const write = jest.spyOn(document, 'cookie', 'set');
  await authAttributionSave(affiliate);
  await authAttributionSave(referral);
  expect(await authAttributionGet()).toEqual(affiliate);
  const days = write.mock.calls.map(([cookie]) => {
    const expires = Date.parse(/Expires=([^;]+)/.exec(cookie)?.[1] ?? '');
    // Rounding absorbs the moments since the write: 6.99999 days count as 7.
    return Math.round((expires - Date.now()) / 86_400_000);
  });
  expect(days).toEqual([7, 90]);

  // With the affiliate's cookie gone the other one shows, which proves that saving both didn't
  // overwrite either.
  await cookiesClear([AUTH_ATTRIBUTION_COOKIE_AFFILIATE]);
  expect(await authAttributionGet()).toEqual(referral);
});

it('forgets both codes', async () => {
  await authAttributionSave(affiliate);
  await authAttributionSave(referral);
  await authAttributionClear();
  expect(await authAttributionGet()).toBeUndefined();
});

it.each([
  { saved: affiliate, data: { name: 'Anna' }, isAffiliate: true },
  { saved: referral, data: { affiliateCode: { name: 'Anna' } }, isAffiliate: true },
  { saved: referral, data: { affiliateCode: null }, isAffiliate: false },
])('learns whose code it is: $data', async ({ saved, data, isAffiliate }) => {
  // Two of the cases ask about the same referral and so share a query key; clearing keeps one's
  // answer from reaching the other.
  queryClient.clear();
  jest.mocked(httpExecute).mockResolvedValue(data);
  const { code } = saved;
  expect(await queryClient.fetchQuery(authAttributionResolvedQuery(saved))).toEqual(
    isAffiliate
      ? { code, kind: AuthAttributionKind.Affiliate, affiliateProgram: { name: 'Anna' } }
      : { code, kind: AuthAttributionKind.Referral },
  );
});

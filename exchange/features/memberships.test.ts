/** @jest-environment node */
import { DAY } from '../engine/clock';
import { testExchangeStart } from '../testExchange';

test('a level is given at midnight, lowers the fees, and lapses with its volume', async () => {
  const { control, signIn } = await testExchangeStart();
  const email = 'whale@korvex.test';
  await signIn(email, { main: { USDT: '300000' } });
  const after = async (days: number) => {
    await control('clock', { advance: days * DAY });
    const whale = await signIn(email);
    const { data } = await whale.get('/v2/memberships/settings');
    const fees = await whale.get('/v2/trade/settings/BTC_USDT');
    return [data.activeMembership?.tier, (fees.data ?? fees).takerFee];
  };
  // A balance of 300,000 is enough for level 2, but without volume no level above 0 is met.
  expect(await after(1)).toEqual([undefined, '0.001']);
  // The volume would do for level 3, the balance only for level 2.
  await control('vip-volume', { amount: '5000000', email });
  // Advancing by 0 days passes no midnight, so the new volume changes nothing yet.
  expect(await after(0)).toEqual([undefined, '0.001']);
  // Level 2 takes 5 × 2 = 10 percent off the taker fee: 0.001 becomes 0.0009.
  expect(await after(1)).toEqual([2, '0.0009']);
  // By now the volume is older than the 30-day window, so the level goes although the balance is
  // still there.
  expect(await after(31)).toEqual([undefined, '0.001']);
});

test('the list of referrals is the owner’s, follows its period and names nobody in full', async () => {
  const { me, signIn } = await testExchangeStart();
  const { data: all } = await me.get('/v2/referral/referrals?limit=50');
  const { createdAt } = all[5];
  // Both ends are the same moment, so this finds its referral only if the period includes them.
  const { data: some } = await me.get(`/v2/referral/referrals?from=${createdAt}&to=${createdAt}`);
  expect(all).toHaveLength(25);
  expect(some).toEqual([all[5]]);
  expect(all[5].name).toMatch(/^.{1,2}\*\*\*@/);
  expect((await (await signIn('totp@korvex.test')).get('/v2/referral/referrals')).data).toEqual([]);
});

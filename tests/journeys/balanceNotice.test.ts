/*
 * Checks when a fiat-verified user sees the verification notice by opening the balance page at
 * three chosen times. The visits share one page, so what the phone remembers of the notice carries
 * over, and their order matters: after the end, before it, then before it again.
 */
import type { Route } from 'playwright-core';
import { phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

test('a fiat-verified user gets the verification notice once, before its end only', async () => {
  const email = 'newdevice@korvex.test';
  await session.control('kyc-tier', { email, tierId: 'global-basic-fiat-eu', status: 'completed' });
  const page = await phoneSignedIn(session, 'about:blank', email);
  const notice = page.getByTestId('BalanceVerificationNoticeModal');
  const visit = async (time: string) => {
    // The exchange's clock counts, whatever the phone's says.
    session.exchange.exchange.clock.offsetSet(Date.parse(time) - Date.now());
    await page.clock.setSystemTime(time);
    // Listening starts before the navigation, or a quick answer could be missed. Waiting for it
    // and for the balance row makes a later count of zero mean more than a page that was still
    // loading.
    const tiers = page.waitForResponse('**/v2/tiers');
    await page.goto('/balance');
    await tiers;
    await page
      .getByTestId('TabPage-total')
      .getByTestId('BalanceCell-USDT')
      .getByText('1,000', { exact: true })
      .waitFor();
  };
  // The late visit comes first, while the notice has not been shown yet, so its absence can't be
  // explained by an earlier showing.
  await visit('2026-07-01T00:00:00Z');
  expect(await notice.count()).toBe(0);
  // What the notice covers goes on loading.
  const held = (route: Route) => notice.waitFor().then(() => route.continue());
  // The balances are let through once the notice is visible, so a notice that waited for them
  // would block the visit until it timed out.
  await page.route('**/v2/balances', held, { times: 1 });
  await visit('2026-06-30T12:00:00Z');
  await notice.waitFor();
  // An hour later the notice is still in time, so what keeps it away is that it was already shown.
  await visit('2026-06-30T13:00:00Z');
  expect(await notice.count()).toBe(0);
});

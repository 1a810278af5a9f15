/*
 * Plays the mining pool's journeys on phone pages and compares the screens with the pool, ledger
 * and inbox of the exchange behind them. Control calls stand in for what happens outside the app:
 * workers that connect, a hashrate that falls, days that pass. Each test gets a new session,
 * because accounts, links and above all the moved clock would otherwise reach the next one. The
 * helpers look the session up when they are called, as it is replaced before every test.
 */
import { readFileSync } from 'node:fs';
import type { Page } from 'playwright-core';
import { DAY } from '../../exchange/engine/clock';
import { Pool } from '../../exchange/features/miningPool/Pool';
import { phoneOpen, phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeEach(async () => {
  session = await sessionStart();
});
afterEach(() => session.close());

const pool = () => session.exchange.exchange.product(Pool);

/**
 * Closes the tooltip and waits until it is gone, so it can't cover what is clicked next. The
 * returned locator is lazy: it finds the dashboard when it is used.
 */
async function dashboardWait(page: Page) {
  await page.getByTestId('TooltipClose').click();
  await page.getByTestId('TooltipCard').waitFor({ state: 'detached' });
  return page.getByTestId('MiningPoolDashboard');
}

test('a referred user creates an account, and a worker connects and turns low under its alert', async () => {
  const email = 'ann@korvex.test';
  const { accounts, demo, inbox } = session.exchange.exchange;
  await session.control('account-add', { email, balances: {} });
  const page = await phoneSignedIn(
    session,
    `/mining-pool/overview?referralCode=${pool().referralCodeOf(demo.main)}`,
    email,
  );
  await page.getByTestId('GetStarted').first().click();
  const creation = page.getByTestId('MiningPoolAccountCreateModal');
  await creation.getByTestId('Input').locator('input').click();
  // The code came with the link, so the referral part has to be open without a click on it.
  expect(await creation.getByTestId('HaveReferral').getAttribute('aria-expanded')).toBe('true');
  await creation.getByTestId('Terms').click();
  // What a name has to be, the exchange says.
  await creation.getByTestId('AccountName').fill('Ann’s farm');
  await creation.getByTestId('Submit').click();
  await creation.getByTestId('AccountNameError').waitFor();
  await creation.getByTestId('AccountName').fill('annfarm');
  // The double click submits twice in a row, and the form still has to end on the dashboard.
  await creation.getByTestId('Submit').dblclick();
  const dashboard = await dashboardWait(page);
  expect(pool().accounts.get('annfarm')?.referral?.referrer).toBe(demo.main);

  await session.control('pool-workers', { email, hashrate: 200 });
  await dashboard.getByTestId('HashrateNow').getByText('200 TH/s').waitFor();
  await dashboard.getByTestId('WorkerCount/online').click();
  await page.getByTestId('Worker/rig01').click();
  const worker = page.getByTestId('MiningPoolWorkerPerformance');
  await worker.getByTestId('HashrateChart').waitFor();
  await worker.getByTestId('CreateAlert').click();
  const alert = page.getByTestId('MiningPoolAlertCreateModal');
  await alert.getByTestId('AlertLimit').fill('150');
  await alert.getByTestId('Submit').click();
  await worker.getByText('150 TH/s').waitFor();

  // 120 is under the limit of 150 set above, so the worker turns low while its screen is open,
  // without a reload.
  await session.control('pool-hashrate', { email, hashrate: 120, worker: 'rig01' });
  await worker.getByTestId('WorkerStatus').getByText('Low').waitFor();
  expect(inbox.of(accounts.byEmail(email)!)[0]?.text).toBe(
    'annfarm.rig01 is below its alert limit.',
  );
  // Back leads to the list filtered by online workers, which rig01 no longer matches.
  await page.goBack();
  await page.getByText('No worker matches').waitFor();
});

test('a day’s reward reaches main, list and export; with an outside address main stays', async () => {
  const email = 'miner@korvex.test';
  const { accounts, clock, ledger } = session.exchange.exchange;
  const main = () => ledger.holding(accounts.byEmail(email)!, 'main', 'BTC').available;
  /** The next day's noon: one midnight has paid, and no other comes meanwhile. */
  const nextDayOpen = async (path: string) => {
    // From 09:00 this advances 36 − 9 = 27 hours, to noon of the next day; from noon it advances
    // 24. Either way exactly one midnight is passed.
    await session.control('clock', { advance: 1.5 * DAY - (clock.now() % DAY) });
    // The blank page lets the browser's clock be set to the exchange's before the app loads and
    // reads it.
    const page = await phoneSignedIn(session, 'about:blank', email);
    await page.clock.setSystemTime(clock.now());
    await page.goto(path);
    return page;
  };
  const before = main();
  let page = await nextDayOpen('/mining-pool/steadyfarm/dashboard');
  expect(main().minus(before).toFixed()).toBe('0.0005096');
  const dashboard = await dashboardWait(page);
  await dashboard.getByTestId('PoolRewards').getByTestId('ShowMore').click();
  await page.getByTestId('Reward').first().getByText('0.0005096 BTC').waitFor();
  await page.getByTestId('Download').click();
  // The day comes from the exchange's clock, since the machine's own date is behind by now.
  const today = new Date(clock.now()).toISOString().slice(0, 10);
  await page.getByTestId(`Day/${today}`).click();
  const download = page.waitForEvent('download');
  await page.getByTestId('DateRangeSelectModal/confirm').click();
  // path() resolves when the download has finished. The first line of the file is its header and
  // is dropped.
  const [, ...rows] = readFileSync(await (await download).path(), 'utf8')
    .trim()
    .split('\n');
  // One midnight has paid, so there is exactly one row, dated to that midnight.
  expect(rows).toEqual([`${today}T00:00:00Z,steadyfarm,FPPS,,0.0005096,BTC,successful`]);

  const address = '1BvBMSEYstWetqTFn5Au4m4GFg7xJaNVN2';
  await page.getByTestId('DateRangeSelectModal').waitFor({ state: 'detached' });
  await page.goBack();
  await page.getByTestId('Settings').click();
  await page.getByTestId('PayoutDestination').click();
  await page.getByTestId('Destination/external_address').click();
  // A pasted payment link, with a space in front and an amount behind; the confirmation has to
  // show the bare address.
  await page
    .getByTestId('MiningPoolPayoutDestination/form/AddressInput')
    .locator('input')
    .fill(` bitcoin:${address}?amount=1`);
  await page.getByTestId('SaveAddress').click();
  const confirmation = page.getByTestId('MiningPoolAddressConfirmModal');
  await confirmation.getByText(address, { exact: true }).waitFor();
  await confirmation.getByTestId('Confirm').click();
  const totp = page.getByTestId('TotpModal');
  await totp.locator('input').fill((await session.control('totp', { email })).code!);
  await totp.getByTestId('Submit').click();
  // The page is closed right after this, so the notice is awaited as the sign that the new
  // destination was taken.
  await page.getByTestId('MiningPoolNotice/payout.updated').waitFor();
  await page.close();

  page = await nextDayOpen('/mining-pool/steadyfarm/rewards');
  await page.getByTestId('Rewards/today').getByText('0.0005096 BTC').waitFor();
  // The second midnight earned the same again, but to the outside address. Had it gone to main,
  // this would be 0.0010192.
  expect(main().minus(before).toFixed()).toBe('0.0005096');
});

test('a guest with a link for workers is refused the rewards, and loses the view with the link', async () => {
  const owner = await phoneSignedIn(session, '/mining-pool/northfarm/watcher-links');
  await owner.getByTestId('CreateLink').click();
  await owner.getByTestId('LinkName').fill('Crew');
  // With these two switched, the link still shows the workers but refuses the rewards.
  for (const right of ['dashboard', 'rewards']) await owner.getByTestId(`Toggle/${right}`).click();
  await owner.getByTestId('Submit').click();
  const cell = owner.getByTestId('WatcherLink/Crew');
  await cell.waitFor();
  // The guest's address needs the link's id, which is read from the pool once the owner's list
  // shows the link.
  const { id } = [...pool().links.values()].find(({ name }) => name === 'Crew')!;

  const guest = await phoneOpen(session, `/mining-pool/watcher-link/${id}/rewards`);
  await guest.getByText('The link doesn’t show this').waitFor();
  await guest.goto(`/mining-pool/watcher-link/${id}/workers`);
  await guest.getByTestId('Worker/rig01').waitFor();
  // Counted only after the worker is on the screen, as count() doesn't wait. The anchored pattern
  // matches these two ids and no longer ones.
  expect(await guest.getByTestId(/^(CreateAlert|DownloadCsv)$/).count()).toBe(0);

  await cell.getByTestId('Link/delete').click();
  await owner.getByTestId('MiningPoolLinkDeleteModal').getByTestId('Confirm').click();
  // The guest's page isn't reloaded: the open view has to go by itself when the owner deletes the
  // link.
  await guest.getByText('Link not found').waitFor();
  expect(await guest.getByTestId('Worker/rig01').count()).toBe(0);
});

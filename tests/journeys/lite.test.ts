/*
 * Journeys between the Lite and the pro app, and a first deposit in Lite. `modeChoose` switches by
 * hand; the tests then check that the choice survives a reload, and that links or orders that only
 * Pro can serve offer the way over. All tests share one session, each with a page of its own, and
 * the deposit test adds an account without money because its greeting depends on the balance
 * having been empty.
 */
import type { Page } from 'playwright-core';
import { CONFIRMING_TIME } from '../../exchange/engine/money/Deposits';
import { chartOpen } from './chartOpen';
import { phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

/**
 * Waits for the main page of the chosen mode, so that a caller can reload or follow a link without
 * cutting the switch short.
 */
async function modeChoose(page: Page, mode: 'lite' | 'pro') {
  await page.getByTestId('AppModeSwitch').click();
  await page.getByTestId(`AppMode/${mode}`).click();
  await page.getByTestId('AppModeConfirm').click();
  await page.getByTestId(mode === 'lite' ? 'LiteMain' : 'Home').waitFor();
}

test('who switches to Lite stays there, until a link needs the pro app', async () => {
  const page = await phoneSignedIn(session);
  await modeChoose(page, 'lite');
  // Only a stored choice survives this; one held in memory would be lost.
  await page.reload();
  await page.getByTestId('LiteTotal').waitFor();

  // The link asks for the lite app; followed again after the switch it must not switch back.
  await page.goto('/trade/ETH-USDT?appMode=lite');
  await page.getByTestId('SwitchToPro').click();
  // The market's page has to stay open in Pro, although its address still names Lite.
  await page.getByTestId('Tab/Trade').waitFor();
  // Home, behind it, names the market too.
  await page.getByText('ETH/USDT').filter({ visible: true }).first().waitFor();
});

test('an order that only Pro takes offers the switch, and its chart opens there again', async () => {
  const page = await phoneSignedIn(session);
  await modeChoose(page, 'lite');
  await chartOpen(page, 'BTC_PERP');
  await page.getByTestId('Chart/buy').click();
  await page.getByTestId('ChartOrderAmount').fill('0.01');
  await page.getByTestId('Trade/Form/submit/buy').click();
  // The order is refused by a modal that offers the switch.
  await page.getByTestId('KycDisabledModal').getByTestId('SwitchToPro').click();
  // The margin chart has to come back by itself after the switch, without being looked for again.
  await page.getByTestId('ChartTypeMargin').waitFor();
});

test('a first deposit is greeted once, and worths are told in the currency chosen then', async () => {
  const email = 'lite@korvex.test';
  await session.control('account-add', { email });
  // One euro is worth 1.25, so the 100 USDT deposited later have to read 80.00.
  await session.control('price', { ticker: 'EUR', price: '1.25' });
  const page = await phoneSignedIn(session, '/?appMode=lite', email);
  await page.getByTestId('LiteTotal').getByText('0.00').waitFor();
  // The app has seen that there is no money yet: only then is the first a first.
  await page.waitForFunction(() =>
    localStorage.getItem('storage/mmkv.default/liteStore')?.includes('"waiting"'),
  );
  await session.control('deposit', { amount: '100', email, ticker: 'USDT' });
  // The money is credited, and the greeting due, only once the confirming time has passed.
  await session.control('clock', { advance: CONFIRMING_TIME });

  await page.getByTestId('LiteFirstDepositCurrency').click();
  await page.getByTestId('LiteDisplayCurrencyModal').getByTestId('EUR').click();
  await page.getByTestId('LiteFirstDepositDone').click();
  await page.getByTestId('LiteDisplayCurrency').getByText('EUR').waitFor();
  // Both have to outlast a reload: the currency stays chosen, and the greeting stays away.
  await page.reload();
  await page.getByTestId('LiteTotal').getByText('80.00', { exact: true }).waitFor();
  // `count` doesn't wait, so it is asked only after the total is there; earlier, a greeting still
  // to come would go unnoticed.
  expect(await page.getByTestId('LiteFirstDepositModal').count()).toBe(0);
});

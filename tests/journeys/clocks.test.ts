/*
 * Runs the app on phones whose time differs from the exchange's and checks that what depends on
 * time still works. One session and one funded account with a card serve all three tests, so what
 * a test spends or changes is still there for the next. Each test gets its page from phoneAhead,
 * which sets the clock before the app is opened. The last test also moves the exchange itself on
 * by a day.
 */
import { DAY, MINUTE } from '../../exchange/engine/clock';
import { conversionMake } from './conversionMake';
import { phoneSignedIn, type Session, sessionStart } from './session';

const email = 'ann@korvex.test';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
  await session.control('account-add', { email, balances: { main: { EUR: '50', USDT: '500' } } });
  await session.control('card-grant', { email });
});
afterAll(() => session.close());

/** A phone that tells another time than the exchange. */
async function phoneAhead(duration: number) {
  const page = await phoneSignedIn(session, 'about:blank', email);
  // The offset counts from the exchange's clock, not the machine's. The page is still blank, so
  // the app never sees the real time.
  await page.clock.install({ time: session.exchange.exchange.clock.now() + duration });
  return page;
}

test('a phone whose clock is fast still asks for the approval of a card payment', async () => {
  const page = await phoneAhead(20 * MINUTE);
  await page.goto('/crypto-card/transactions');
  await page.getByTestId('CryptoCardTransactionEmpty').waitFor();
  await session.control('card-3ds', { amount: '5', email, merchant: 'Northwind Books' });
  await page.getByTestId('CryptoCard3DS').getByText('Northwind Books').waitFor();
  await page.getByTestId('Approve').click();
  await page.getByTestId('DayTotal').getByText('5.00 €').waitFor();
});

test('a phone whose clock is slow makes a plan that starts in time', async () => {
  const page = await phoneAhead(-20 * MINUTE);
  await page.goto('/auto-invest?appMode=lite');
  await page.getByTestId('AutoInvest/create').click();
  const questions = page.getByTestId('CryptoCardAutoInvestCreate');
  await questions.getByText('BTC', { exact: true }).click();
  await questions.getByText('USDT', { exact: true }).click();
  await page.getByTestId('Amount').fill('20');
  await page.getByTestId('Next').click();
  await page.getByTestId('Period/1d').click();
  await page.getByTestId('Balance/main').click();
  await page.getByTestId('AutoInvestLegalModal').getByTestId('Accept').click();
  await page.getByTestId('CryptoCardAutoInvestConfirmationModal').getByTestId('Confirm').click();
  await page.getByText('Your plan has started').waitFor();
});

test('an app that slept over midnight shows the new day', async () => {
  const convert = async () => page.getByTestId(`HistoryConvert/${await conversionMake(page)}`);
  const page = await phoneAhead(0);
  const first = await convert();
  await page.goto('/history');
  await page.getByTestId('HistoryTab/spot').click();
  await page.getByTestId('HistorySubTab/convert').click();
  await first.waitFor();

  // The exchange moves first, so the second conversion is dated a day after the first. The phone
  // then jumps without a reload, and the open history has to notice the new day by itself.
  await session.control('clock', { advance: DAY });
  const second = await convert();
  await page.clock.fastForward(DAY);
  await second.waitFor();
});

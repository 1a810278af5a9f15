/*
 * Compares what the analytics pages show with what was done to the account: a deposit, hidden
 * balances, a custom range and a failed load. The tests share one session, so the advanced clock,
 * the pinned prices and the deposit of the first test remain for those after it. Numbers are taken
 * from the rendered text, which is why the helpers first wait until the right text is there and
 * then parse it.
 */
import type { Page } from 'playwright-core';
import { DAY } from '../../exchange/engine/clock';
import { phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

const section = (page: Page, name: string) => page.getByTestId(`AnalyticsSection/${name}`);

/** The first number in the element's text, once there is one. */
async function figure(element: ReturnType<Page['locator']>): Promise<number> {
  // A placeholder without digits doesn't match the filter, so innerText keeps waiting until a
  // number appears.
  const text = await element.filter({ hasText: /\d/ }).innerText();
  // parseFloat stops at the first character that can't belong to a number: '1,234.50 USDT' becomes
  // 1234.5. The text must begin with the number, or the result is NaN.
  return Number.parseFloat(text.replaceAll(',', ''));
}

/** Opens the analytics from the balance tab and reads today's figures. */
async function todayRead(page: Page) {
  await page.getByTestId('Balance/analytics').click();
  await page.getByTestId('AnalyticsPeriod').getByText('Today').click();
  // A range of days is written with ' - ' and a single day is not. Without this wait the figures
  // of the period chosen before could be read.
  await page.getByTestId('AnalyticsPeriod/days').filter({ hasNotText: ' - ' }).waitFor();
  return {
    header: await figure(page.getByTestId('AnalyticsTodayPnl')),
    profit: await figure(section(page, 'pnl').getByTestId('AnalyticsPnLValue')),
    change: await figure(section(page, 'equity').getByTestId('AnalyticsPnLValue')),
  };
}

test('the day’s profit doesn’t count a deposit, the equity trend does', async () => {
  // The advance below lands on the next noon. At 18:00 it is 24 - ((18 + 12) % 24) = 18 hours, and
  // at 06:00 it is 6. At noon exactly it is a full day, never zero.
  const { clock, currencies, markets } = session.exchange.exchange;
  // At noon, so that no midnight comes between two looks at the day.
  await session.control('clock', { advance: DAY - ((clock.now() + DAY / 2) % DAY) });
  // Starts from a blank page so that the browser's clock agrees with the exchange's before the
  // balance page loads and works out what today is.
  const balanceOpen = async () => {
    const page = await phoneSignedIn(session, 'about:blank');
    await page.clock.setSystemTime(clock.now());
    await page.goto('/balance');
    return page;
  };
  // Each price is pinned at its present rate, so that no price movement changes the profit between
  // the two readings.
  for (const { kind, ticker } of currencies) {
    if (kind !== 'demo') markets.pricePin(ticker, markets.rate(ticker));
  }
  const page = await balanceOpen();
  const before = await todayRead(page);
  const worth = await figure(page.getByTestId('AnalyticsBalance'));

  await session.control('deposit', { ticker: 'USDT', amount: '250' });
  await session.control('deposit-status', { status: 'success' });
  const balanceGain = async () => (await figure(page.getByTestId('AnalyticsBalance'))) - worth;
  // Waits until the balance no longer contains the old amount, written as the page writes it, with
  // commas between thousands. Reading at once could still find the old balance and a gain of 0.
  await page
    .getByTestId('AnalyticsBalance')
    .filter({ hasNotText: worth.toLocaleString('en') })
    .waitFor();
  // One decimal of precision accepts a difference below 0.05, which leaves room for rounding in
  // the displayed figures.
  expect(await balanceGain()).toBeCloseTo(250, 1);

  // A newly opened phone loads its figures afresh, so nothing kept by the first page can hide a
  // change.
  const after = await todayRead(await balanceOpen());
  expect(after.change - before.change).toBeCloseTo(250, 1);
  expect(after.profit).toBe(before.profit);
  expect(after.header).toBe(before.profit);
});

test('hidden balances leave no amount in figures, axes, tooltips or the legend', async () => {
  const page = await phoneSignedIn(session, '/analytics/total');
  const tab = page.getByTestId('AnalyticsTotalTab');
  const chart = section(page, 'equity').getByTestId('AnalyticsChart');
  // Matches '1,234' and '0.50' but not '12.34%', because percentages may stay visible when amounts
  // are hidden.
  const amount = /\d,\d{3}|\d\.\d\d(?![\d%])/;
  // Seeing a match before hiding proves that the pattern does recognise this chart's amounts.
  // Otherwise the empty result at the end could mean nothing.
  await chart.getByText(amount).first().waitFor();

  await page.getByTestId('AnalyticsHide').click();
  await chart.getByText('****').first().waitFor();
  await chart.hover();
  await chart.getByText('••••••').waitFor();
  const donut = page.getByTestId('AnalyticsPortfolioChart');
  await donut.locator('path').first().waitFor();
  await donut.hover({ position: { x: 170, y: 100 } });
  await page.getByTestId('AnalyticsPortfolioTooltip').getByText('••••••').waitFor();
  expect(await tab.getByText(amount).allTextContents()).toEqual([]);
});

test('a custom range asks for whole UTC days; a failed load shows no figure and shares nothing', async () => {
  const page = await phoneSignedIn(session, '/analytics/collateral');
  await section(page, 'pnl').getByTestId('AnalyticsPnLValue').waitFor();
  await page.getByTestId('AnalyticsPeriod').getByText('Custom').click();
  const calendar = page.getByTestId('DateRangeSelectModal');
  const yesterday = new Date(Date.now() - DAY).toISOString().slice(0, 10);
  await calendar.getByTestId(`Day/${yesterday}`).click();
  // The wait is set up before the click and awaited after it, so a request sent at once isn't
  // missed.
  const asked = page.waitForRequest(/chart\/collateral-pnl\?.*to=/);
  await page.getByTestId('DateRangeSelectModal/confirm').click();
  // A date without a time is parsed as midnight UTC. The range ends with the day's last second: a
  // day that begins at 86,400 ends at 172,799.
  const from = Date.parse(yesterday) / 1000;
  expect(new URL((await asked).url()).search).toBe(`?from=${from}&to=${from + 86_399}`);

  // The fault covers the path of this one market, so choosing ETH_PERP below is what makes a load
  // fail.
  await session.control('fault', {
    path: '/v2/finance/analysis/chart/collateral-pnl/ETH_PERP',
    status: 404,
  });
  await page.getByTestId('AnalyticsMarket').click();
  await page.getByTestId('Market/select/searchInput').locator('input').fill('eth');
  await page.getByTestId('HistoryFilterMarket/ETH_PERP').click();
  await section(page, 'pnl').getByText('These figures didn’t load').waitFor();
  await section(page, 'pnl').getByTestId('Share').click();
  await page.getByText('There is nothing to share until the figures have loaded').waitFor();
});

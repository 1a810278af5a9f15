/*
 * Takes loans through the borrow screens and follows them to repayment, refusal or liquidation,
 * comparing the page with the exchange's ledger. The tests share a session and its prices, but
 * each adds its own user. confirmationOpen brings a new user to the last step before the loan, and
 * repaymentOpen starts a repayment from an open loan's details. Interest and liquidation are
 * brought about by moving the exchange's clock and prices.
 */
import { readFileSync } from 'node:fs';
import type { Page } from 'playwright-core';
import { HOUR, MINUTE } from '../../exchange/engine/clock';
import { phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
  // A fixed price keeps the share that the gauge shows for 1 ETH of debt predictable.
  await session.control('price', { ticker: 'ETH', price: '2000' });
});
afterAll(() => session.close());

const TRANSFER = '/v2/balances/transfer';

const press = (page: Page, testID: string) => page.getByTestId(testID).click();

const gaugeReads = (page: Page, screen: string, value: RegExp) =>
  page.getByTestId(screen).getByTestId('GaugeValue').filter({ hasText: value }).waitFor();

/**
 * Reads the debt straight from the ledger in the test's own process, so it tells what really
 * happened even where the page got no answer. The account must exist.
 */
const borrowed = (email: string, ticker: string) => {
  const { accounts, ledger } = session.exchange.exchange;
  return ledger.holding(accounts.byEmail(email)!, 'margin', ticker).borrowed.toFixed();
};

/** A new user with 5,000 USDT of collateral, about to confirm a loan of 1 of the currency. */
async function confirmationOpen(email: string, ticker: string) {
  // Half an ETH in main and half in spot: each covers a part of the 1 ETH debt, neither all of it,
  // which the repayment test relies on.
  const balances = { main: { ETH: '0.5' }, margin: { USDT: '5000' }, spot: { ETH: '0.5' } };
  await session.control('account-add', { email, balances });
  const page = await phoneSignedIn(session, '/crypto-borrow', email);
  await press(page, 'TermsCheckbox');
  await press(page, 'TermsAgree');
  // The anchors matter: without them 10% would match as well. The wait also shows that the user
  // starts without a loan.
  await gaugeReads(page, 'BorrowNew', /^0%$/);
  await press(page, 'BorrowNewCurrency');
  await page.getByTestId('CurrencySearch').locator('input').fill(ticker);
  await press(page, `Currency/${ticker}`);
  await page.getByTestId('BorrowNewCurrency').getByText(ticker).waitFor();
  await page.getByTestId('BorrowNewAmount').fill('1');
  await press(page, 'BorrowNewSubmit');
  await press(page, 'BorrowConfirm/terms');
  return page;
}

async function repaymentOpen(page: Page, method: 'fully' | 'partially') {
  await press(page, 'BorrowDetails/repay');
  await press(page, `BorrowMethod/${method}`);
}

test('borrow ETH, see the gauge move, repay a part from main and the rest from spot', async () => {
  const email = 'ann@korvex.test';
  const page = await confirmationOpen(email, 'ETH');
  // The wait is set up before the press, because the download event could otherwise pass unseen.
  const download = page.waitForEvent('download');
  await press(page, 'BorrowConfirmAgreementDownload');
  // Read as latin1, each byte becomes one character, so the binary file can be tested for its
  // leading signature.
  expect(readFileSync(await (await download).path(), 'latin1')).toMatch(/^%PDF/);
  // A double click must take one loan; the ledger's debt of 1 further down would be 2 otherwise.
  await page.getByTestId('BorrowConfirm/submit').dblclick();
  await press(page, 'BorrowActiveItem-ETH');
  await gaugeReads(page, 'BorrowActiveDetails', /^10\.5/);
  expect(borrowed(email, 'ETH')).toBe('1');

  // Three hours of interest come to about 0.00003 ETH, which is why the debt is matched as 1.00003
  // with open digits after it.
  await session.control('clock', { advance: 3 * HOUR });
  await page
    .getByTestId('amountRow/ETH')
    .getByText(/^1\.00003\d+ ETH$/)
    .waitFor();
  await repaymentOpen(page, 'partially');
  // 1.00003 - 0.4 leaves the 0.60003 that the list shows next.
  await page.getByTestId('BorrowPartiallyRepay/amount').fill('0.4');
  await press(page, 'BorrowPartiallyRepay/submit');
  await page
    .getByTestId('BorrowActiveItem-ETH')
    .getByText(/^0\.60003\d+ ETH$/)
    .first()
    .waitFor();

  await press(page, 'BorrowActiveItem-ETH');
  await repaymentOpen(page, 'fully');
  // The rest is paid from spot, which holds 0.5 ETH: 0.60003 - 0.5 = 0.10003 is missing.
  await page.getByText(/^Your spot balance is 0\.10003\d* ETH short$/).waitFor();
  await press(page, 'BalanceGap/move');
  await page.getByTestId('Transfer').getByTestId('Submit').click();
  // The debt has grown meanwhile.
  await session.control('clock', { advance: 2 * MINUTE });
  // The extra interest must not leave a remainder behind: the ledger has to read exactly 0 at the
  // end.
  await press(page, 'BorrowFullyRepay/submit');
  await page.getByTestId('BorrowSuccess').waitFor();
  await page.goBack();
  await page.getByTestId('BorrowActiveEmpty').waitFor();
  expect(borrowed(email, 'ETH')).toBe('0');
});

test('a lost answer, a refused close, and a loan that is liquidated under its screen', async () => {
  const email = 'bob@korvex.test';
  const page = await confirmationOpen(email, 'ATOM');
  // The loan goes through the transfer endpoint, so losing that answer leaves the page unsure
  // while the ledger already holds the debt.
  await session.control('fault', { path: TRANSFER, method: 'POST', isAnswerLost: true });
  await press(page, 'BorrowConfirm/submit');
  await page.getByText('Check your loans and balances before you try again.').waitFor();
  await press(page, 'BorrowActiveItem-ATOM');
  expect(borrowed(email, 'ATOM')).toBe('1');

  const path = '/v2/trade/borrow/positions/close';
  await session.control('fault', {
    path,
    method: 'POST',
    status: 422,
    body: { message: 'Not now' },
  });
  await press(page, 'BorrowDetails/close');
  await page.getByTestId('BorrowCloseModal').getByTestId('Confirm').click();
  await page.getByText('Not now').waitFor();

  // One ATOM of debt is now worth 4,900 against 5,000 USDT of collateral, too little cover, and
  // the open details screen has to notice by itself.
  await session.control('price', { ticker: 'ATOM', price: '4900' });
  await page.getByText('You have no open ATOM loan').waitFor();
});

test('a new loan offers a transfer of what can back it', async () => {
  const email = 'dan@korvex.test';
  // Nothing lies in the margin wallet, so there is no collateral yet, and the transfer form is
  // expected to open on BTC although USDT is there too.
  await session.control('account-add', { email, balances: { main: { BTC: '0.1', USDT: '50' } } });
  const page = await phoneSignedIn(session, '/crypto-borrow', email);
  await press(page, 'TermsCheckbox');
  await press(page, 'TermsAgree');
  await press(page, 'BorrowNoBalance/add');
  await page.getByTestId('Transfer/currency-BTC').waitFor();
});

test('who leaves while the loan is being taken is told of it', async () => {
  const page = await confirmationOpen('cat@korvex.test', 'ETH');
  // The confirmation is on screen at this point, so the promise stays pending until the user has
  // left it.
  const hasLeft = page.getByTestId('BorrowConfirm').waitFor({ state: 'detached' });
  await page.route(`**${TRANSFER}`, (route) => hasLeft.then(() => route.continue()));
  // Going back is allowed once the request is out; leaving earlier could mean that no loan was
  // asked for at all.
  await Promise.all([page.waitForRequest(`**${TRANSFER}`), press(page, 'BorrowConfirm/submit')]);
  await page.goBack();
  await page.getByText('You received 1 ETH').waitFor();
  // An emptied amount means that the loan just taken isn't sitting in the form, ready to be sent
  // again.
  expect(await page.getByTestId('BorrowNewAmount').inputValue()).toBe('');
});

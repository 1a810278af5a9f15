/*
 * Walks through paying in, paying out, buying and paying by PIN, and checks each on the screen and
 * in the main wallet. Every test takes a new customer with 100 USDT, so the balances don't mix
 * although the session is shared. Nothing is settled by waiting in real time: the tests advance
 * the exchange's clock by its own release or sending time. Lost answers and refused reads are set
 * up as faults through the session's control calls.
 */
import type { Page } from 'playwright-core';
import { SENDING_TIME } from '../../exchange/engine/money/Withdrawals';
import { P2P_RELEASE_TIME } from '../../exchange/features/p2p/P2pOrders';
import { pinCreate, pinType } from './pin';
import { framePress, phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

/**
 * Only the opening mark of a PDF; the tests need no more than that for a receipt.
 */
const RECEIPT = {
  name: 'receipt.pdf',
  mimeType: 'application/pdf',
  buffer: Buffer.from('%PDF-1.7'),
};

/** A new account with 100 USDT. */
async function customer(name: string) {
  const email = `${name}@korvex.test`;
  await session.control('account-add', { email, balances: { main: { USDT: '100' } } });
  const { accounts, ledger } = session.exchange.exchange;
  // Adds the frozen part, so money set aside for an order still counts until it has really left
  // the wallet.
  const balance = (ticker = 'USDT') => {
    const { available, frozen } = ledger.holding(accounts.byEmail(email)!, 'main', ticker);
    return available.plus(frozen).toFixed();
  };
  // Each call of open signs in another page on the same account, which lets a test leave an order
  // on one and finish it on the other.
  return { balance, email, open: (path: string) => phoneSignedIn(session, path, email) };
}

/**
 * Leads from the amount to a sent order. Without a field, the details typed in earlier are used.
 * The double click at the end must still make one order.
 */
async function destinationSubmit(page: Page, field?: string, requisite = '') {
  await page.getByTestId('P2pAmount').getByTestId('Submit').click();
  if (field) await page.getByTestId(`P2pDestination/${field}`).fill(requisite);
  await page.getByTestId('P2pDestination/consent').click();
  await page.getByTestId('P2pDestination').getByTestId('Submit').dblclick();
}

async function depositOrder(page: Page) {
  await page.getByTestId('P2pType/deposit').click();
  await page.getByTestId('P2pAmount/give').fill('1000');
  await destinationSubmit(page, 'cardNumber', '4242424242424242');
  await page.getByTestId('P2pTransfer/amount').getByText('1,000 UAH').waitFor();
}

async function receiptPick(page: Page, file = RECEIPT) {
  // The chooser is listened for before the click, because an event that fires earlier would be
  // missed.
  const chooser = page.waitForEvent('filechooser');
  await page.getByTestId('P2pReceipt').click();
  await (await chooser).setFiles(file);
}

test('a deposit with a receipt credits USDT', async () => {
  const { balance, open } = await customer('buyer');
  const page = await open('/p2p-express');
  await depositOrder(page);
  // The same bytes under another name and type: the file is turned down, and the right one can be
  // picked afterwards.
  await receiptPick(page, { ...RECEIPT, name: 'cat.gif', mimeType: 'image/gif' });
  await page.getByText('Choose a PDF, JPEG or PNG file').waitFor();
  await receiptPick(page);
  await page.getByTestId('P2pSend').click();
  await page.getByTestId('P2pResult').getByText('23.883449 USDT').waitFor();

  // Back leads to the list, not to the filled form.
  await page.goBack();
  await page.getByTestId('P2pDestination').waitFor({ state: 'detached' });
  await session.control('clock', { advance: P2P_RELEASE_TIME });
  await page
    .getByTestId(/^P2pHistory_/)
    .getByText('Completed')
    .waitFor();
  // The form was submitted with a double click, yet the list holds one order.
  expect(await page.getByTestId(/^P2pHistory_/).count()).toBe(1);
  // 100 + 23.883449, credited once the release time has passed.
  expect(balance()).toBe('123.883449');
});

test('a deposit that was left is finished from the list, also when an answer is lost', async () => {
  const { balance, open } = await customer('later');
  const first = await open('/p2p-express');
  await depositOrder(first);
  await first.getByTestId('P2pLeave').click();
  await first.getByTestId('P2pExitLeave').click();
  await first.getByTestId('BalanceCell-USDT').first().waitFor();

  const page = await open('/p2p-express');
  // The second page finds the unpaid order in the list by its running countdown.
  await page.getByTestId('P2pCountdown').click();
  await receiptPick(page);
  await session.control('fault', {
    path: '/v2/p2p/receipts/*',
    method: 'POST',
    isAnswerLost: true,
  });
  // The order tells that the receipt has arrived, and with that the doubt ends.
  const order = '**/v2/p2p/deposits/*';
  // The wait starts before the click, so that even a brief message is caught.
  const doubt = page.getByText(/Don’t pay again/).waitFor();
  // Reads of the order are held until the message has been seen, as such a read would end it.
  // finally lets them go on even if the message never comes, so no request is left hanging.
  await page.route(order, (route) => doubt.finally(() => route.continue()));
  await page.getByTestId('P2pSend').click();
  await doubt;
  await page.getByTestId('P2pPaid').waitFor();
  await session.control('clock', { advance: P2P_RELEASE_TIME });
  // One payment is credited, although the app never got the answer to its receipt.
  expect(balance()).toBe('123.883449');
});

test('an order that the exchange makes without a word is paid from the list', async () => {
  const { balance, open } = await customer('trusting');
  const page = await open('/p2p-express');
  await page.getByTestId('P2pType/deposit').click();
  await page.getByTestId('P2pAmount/give').fill('1000');
  // The order is made but the app isn't told. It is set only once the form is filled, just before
  // the submit it is meant for.
  const creation = { path: '/v2/p2p/deposits', isAnswerLost: true, status: 200 };
  await session.control('fault', creation);
  await destinationSubmit(page, 'cardNumber', '4242424242424242');
  await page.getByTestId('P2pCountdown').click();
  await receiptPick(page);
  await page.getByTestId('P2pSend').click();
  await page.getByTestId('P2pResult').getByText('23.883449 USDT').waitFor();
  await session.control('clock', { advance: P2P_RELEASE_TIME });
  expect(balance()).toBe('123.883449');
});

/** Puts the app into the background, as another app in front does, and back. */
async function appHide(page: Page, isHidden: boolean) {
  await page.evaluate(
    (visibilityState) => {
      // Covers the browser's own value on this document. It has to be configurable, or the second
      // call, which brings the app back, would throw.
      Object.defineProperty(document, 'visibilityState', {
        configurable: true,
        value: visibilityState,
      });
      // Changing the value tells nobody, so the event is sent by hand.
      document.dispatchEvent(new Event('visibilitychange'));
    },
    isHidden ? 'hidden' : 'visible',
  );
}

test('nobody is asked to pay for an order that has ended, on a screen that is open', async () => {
  const { email, open } = await customer('patient');
  const page = await open('/p2p-express');
  await depositOrder(page);
  const requisite = page.getByTestId('P2pTransfer/requisite');
  await appHide(page, true);
  // The details to pay to are taken away while the app is in the background, since the order may
  // end meanwhile.
  await requisite.waitFor({ state: 'detached' });
  // Until it was seen: another read may follow at once.
  const fault = { path: '/v2/p2p/deposits/*', method: 'GET', status: 422, times: 0 };
  await session.control('fault', fault);
  await appHide(page, false);
  await page.getByText(/Don’t send money until it loads/).waitFor();
  await session.control('reset');
  // After the reset the details come back without a press, so the app has read the order again by
  // itself.
  await requisite.waitFor();

  await session.control('p2p-decline', { email });
  await page.getByText('This order was cancelled').waitFor();
  // Checked once the cancellation is shown: the details must be gone with it.
  expect(await requisite.count()).toBe(0);
  await page.getByTestId('P2pLeave').click();
  await page.getByTestId('BalanceCell-USDT').first().waitFor();
});

test('a withdrawal confirmed by e-mail code debits USDT', async () => {
  const { balance, email, open } = await customer('seller');
  const page = await open('/p2p-express');
  await page.getByTestId('P2pType/withdraw').click();
  await page.getByTestId('P2pFiat').click();
  await page.getByTestId('Currency/GEL').click();
  await page.getByText('1 USDT = 2.82 GEL').waitFor();
  const submit = page.getByTestId('P2pAmount').getByTestId('Submit');
  await page.getByTestId('P2pAmount/receive').fill('0');
  await submit.click();
  await page.getByText('Enter a number above 0').waitFor();
  // 300 / 2.82 is about 106.38 USDT, more than the 100 held.
  await page.getByTestId('P2pAmount/receive').fill('300');
  await submit.click();
  await page.getByTestId('P2pAmount/give/error').getByText('Not enough funds').waitFor();
  await page.getByTestId('P2pAmount/receive').fill('140');
  await submit.click();
  await page.getByTestId('P2pDestination/address').fill('ge29 nb00 0000 0101 9049 17');
  // Another amount goes to the same account.
  await page.goBack();
  // 141 / 2.82 = 50 USDT, the sum that is debited in the end.
  await page.getByTestId('P2pAmount/receive').fill('141');
  await destinationSubmit(page);
  // The account typed in small letters and groups is shown in capitals without spaces, and has
  // survived the step back.
  await page.getByText('GE29NB0000000101904917').waitFor();

  // The code is asked for only when this response has come; before that the mail might not be
  // there yet.
  const mailed = page.waitForResponse('**/v2/verification');
  await page.getByTestId('Confirm').click();
  await mailed;
  // Still the full 100: without the code nothing has been debited.
  expect(balance()).toBe('100');
  const mail = await session.control('mail', { email });
  const modal = page.getByTestId('EmailOnlyModal');
  await modal.locator('input').fill(String(mail?.code));
  await modal.getByTestId('Submit').click();
  await page.getByTestId('P2pResult').getByText('141 GEL').waitFor();
  await session.control('clock', { advance: SENDING_TIME });
  expect(balance()).toBe('50');
});

test('the Buy tab’s web page buys another crypto with the seller’s USDT', async () => {
  const { balance, open } = await customer('web');
  const page = await open('/crypto/buy/BTC/TRY?amount=1000');
  await page.getByTestId('BuyCryptoLandingStart').click();
  await page.getByTestId('BuyCrypto/method').getByText('P2P').waitFor();
  await page.getByTestId('BuyCrypto/submit').click();

  const buying = page.getByTestId('P2pCryptoBuy').frameLocator('iframe');
  await buying.getByLabel('Your account number').fill('123456789012345');
  await framePress(buying.getByText('Find a seller'));
  await buying.getByLabel('Receipt').setInputFiles(RECEIPT);
  await buying.getByText('Send receipt').click();
  await buying.getByText('Waiting for the seller').waitFor();
  await session.control('clock', { advance: P2P_RELEASE_TIME });
  await buying.getByText('Bought').waitFor();
  // The USDT come from the seller, so the customer's own stay at 100. The BTC depend on the rate
  // and are only checked to be above 0.
  expect(balance()).toBe('100');
  expect(Number(balance('BTC'))).toBeGreaterThan(0);
});

test('a ZI Ziz payment warns of a burning bonus, and waits for the right PIN', async () => {
  const { balance, email, open } = await customer('payer');
  await session.control('bonus', { email, amount: '50' });
  const { id } = await session.control('kx-pay', { email });
  const page = await open(`/kx-pay/${id}`);
  await page.getByTestId('KXPay').getByTestId('Submit').click();
  // There is no PIN yet, so the payment leads to the settings first and has to be submitted again
  // afterwards.
  await page.getByTestId('KXPayPinModal').getByTestId('Settings').click();
  await pinCreate(page);
  await page.getByTestId('PinKeyboardDigit-1').waitFor({ state: 'detached' });

  await page.getByTestId('KXPay').getByTestId('Submit').click();
  await page.getByTestId('BalanceBonusBurnModal').getByTestId('Confirm').click();
  await pinType(page, '1357');
  await page.getByText(/4 attempts/).waitFor();
  // A wrong PIN costs an attempt but no money.
  expect(balance()).toBe('100');
  await pinType(page, '2580');
  await page.getByText('25 USDT paid').waitFor();
  // 100 − 25 = 75, debited only after the right PIN.
  expect(balance()).toBe('75');
  await page.getByTestId('KXPaySuccess').getByTestId('Done').click();
  await page.getByTestId('KXPaySuccess').waitFor({ state: 'detached' });
  // Closing the success screen must not lead back to the payment that has just been made.
  expect(await page.getByTestId('KXPay').count()).toBe(0);
});

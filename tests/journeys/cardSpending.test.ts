/*
 * Starts card payments through the session's control calls, answers them on a phone page and
 * compares what the page shows with the exchange's own records. The account is added and its card
 * granted before the page signs in, so a screen opens with the card already there. A new session
 * for each test lets them all use one e-mail and the same opening balances. Balances are read
 * straight from the ledger, without the page, so a test first waits for a sign on the screen or
 * for the answer to a control call.
 */
import type { Page } from 'playwright-core';
import { CardAccounts } from '../../exchange/features/cryptoCard/CardAccounts';
import { framePress, phoneSignedIn, type Session, sessionStart } from './session';

const email = 'ann@korvex.test';

let session: Session;
beforeEach(async () => {
  session = await sessionStart();
});
afterEach(() => session.close());

/** A holder whose card pays with euros first, then with USDT. */
async function holderOpen(path: string, currency = 'EUR') {
  // The order matters: the card is granted by e-mail, so the account has to exist first. The 10
  // euros are kept small so that a larger payment has to go on to USDT.
  await session.control('account-add', { email, balances: { main: { EUR: '10', USDT: '200' } } });
  await session.control('card-grant', { currency, email });
  return phoneSignedIn(session, path, email);
}

function holder() {
  return session.exchange.exchange.accounts.byEmail(email)!;
}

/**
 * Takes the available part of the main balance as a plain decimal string, so that comparisons with
 * '10' or '200' are exact.
 */
function held(ticker: string): string {
  return session.exchange.exchange.ledger.holding(holder(), 'main', ticker).available.toFixed();
}

/** The first of the screen in front. */
const shown = (page: Page, id: string) => page.getByTestId(id).filter({ visible: true }).first();

test('an approved payment drains both currencies in turn; a blocked merchant gets nothing', async () => {
  const page = await holderOpen('/crypto-card/transactions');
  await page.getByTestId('CryptoCardTransactionEmpty').waitFor();
  const purchase = { amount: '25', email, merchant: 'Northwind Books' };
  // The amount is more than the 10 euros held, so approving it must empty the euros and take the
  // remaining 15 euros' worth from USDT.
  await session.control('card-3ds', purchase);
  await page.getByTestId('CryptoCard3DS').getByText('Northwind Books').waitFor();
  // A request alone moves no money: the euros are still 10 until it is approved. The pattern uses
  // \s because the space before the sign may be a no-break one.
  expect([await page.getByTestId('Amount').innerText(), held('EUR')]).toEqual([
    expect.stringMatching(/^25\.00\s€$/),
    '10',
  ]);

  // The double click tries to approve twice. The single payment counted below shows that the
  // second press charged nothing.
  await page.getByTestId('Approve').dblclick();
  await page.getByTestId('DayTotal').getByText('25.00 €').waitFor();
  const { payments } = session.exchange.exchange.product(CardAccounts).of(holder());
  // The parts of a payment stand in the order in which the balances were used, euros first.
  const [euros, tether] = payments[0]!.paidWith;
  expect([payments.length, euros!.amount.toFixed(), held('EUR')]).toEqual([1, '10', '0']);
  // How much USDT was taken depends on the rate, so no fixed number is expected. Instead the part
  // paid and the rest must add up: if 16.5 was taken, 183.5 is left, together 200.
  const left = held('USDT');
  expect(tether!.amount.plus(left).toFixed()).toBe('200');

  await shown(page, 'CryptoCardTransactionCell').click();
  await page.getByTestId('PaidWith').getByText(`10 € ${tether!.amount.toFixed()} USDT`).waitFor();
  await page.getByTestId('BlockMerchant').click();
  await page.getByTestId('Confirm').click();
  await page.getByTestId('UnblockMerchant').waitFor();
  // The step back must leave the payment's screen. With the modal still there, it could be spent
  // on closing the modal.
  await page.getByTestId('CryptoCardMerchantBlockModal').waitFor({ state: 'detached' });
  await page.goBack();

  // The same purchase comes again, so the blocked merchant is the only thing that differs from the
  // approved one.
  await session.control('card-3ds', purchase);
  await page.getByTestId('Approve').click();
  await page.getByText('Declined: the merchant is blocked').waitFor();
  await page.getByTestId('SeeTransactions').click();
  await shown(page, 'CryptoCardTransactionList').getByText('Declined').waitFor();
  // A declined payment stays out of the day's total, which remains 25.00. USDT is the balance to
  // check, since the euros were already at 0 and could not show a second charge.
  expect([await shown(page, 'DayTotal').innerText(), held('USDT')]).toEqual([
    expect.stringMatching(/^25\.00\s€$/),
    left,
  ]);
});

test('a request that was left gives way to the next; a lost approval shows what became of it', async () => {
  const page = await holderOpen('/crypto-card/transactions');
  // The id is kept because this first request is answered last, after the second one has come and
  // gone.
  const { id } = await session.control('card-3ds', { amount: '4', email });
  await page.getByTestId('Approve').waitFor();
  // The wait for the answer starts together with the step back, since an answer that came before
  // the wait would be missed. The pattern takes only addresses that end in /3ds, not those that go
  // on with a request's id.
  await Promise.all([page.waitForResponse(/\/3ds$/), page.goBack()]);
  await page.getByTestId('CryptoCard3DS').waitFor({ state: 'detached' });

  await session.control('card-3ds', { amount: '9', email, merchant: 'Second Try' });
  await page.getByTestId('CryptoCard3DS').getByText('Second Try').waitFor();
  await page.getByTestId('Reject').click();
  await page.getByTestId('CryptoCard3DS').waitFor({ state: 'detached' });

  // Leaving the first request did not answer it, so it can still be opened from the list once the
  // second is rejected.
  await page.getByTestId('CryptoCard3DSPending').click();
  const path = `/crypto-card/v2/3ds/${id}`;
  // Only the answer is lost: the exchange still carries out the approval. The page therefore has
  // to say that it doesn't know, and then find the outcome by itself.
  await session.control('fault', { path, method: 'PATCH', isAnswerLost: true });
  await page.getByTestId('Approve').click();
  await page.getByText('We don’t know if this went through').waitFor();
  await page.getByTestId('CryptoCard3DS').getByText('Payment approved').waitFor();
  // 10 less the approved 4 is 6. The rejected 9 took nothing, and the approval was counted once.
  expect(held('EUR')).toBe('6');
});

test('a dollar card’s request shows its code, and only the code pays', async () => {
  const page = await holderOpen('/usd-card/transactions', 'USD');
  const { id } = await session.control('card-3ds', { amount: '20', currency: 'USD', email });
  // The page needs leave to write the code to the clipboard, and the test to read it from there
  // further down.
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await page.getByTestId('CryptoCard3DSCodeCopy').click();
  // For this card, approving only confirms that the request was seen. The USDT stays whole until
  // the code is given.
  await page.getByTestId('Approve').click();
  await page.getByText('Enter the code at the shop to pay').waitFor();
  expect(held('USDT')).toBe('200');

  // The code is taken from the clipboard, so the copy button is tested along with the payment.
  const code = await page.evaluate(() => navigator.clipboard.readText());
  await session.control('card-3ds-code', { code, email, id });
  // With 0 digits the difference may be up to half a USDT, which leaves room for a dollar rate
  // that isn't exactly 1: 179.8 passes, 179 does not.
  expect(Number(held('USDT'))).toBeCloseTo(180, 0);

  // The payment comes into the list by itself. Its lookup passes over the unopened euro account.
  await page.getByTestId('CryptoCardTransactionCell').click();
  await page.getByTestId('TransactionAmount').getByText('20.00 $').waitFor();
});

test('cashback follows the chosen categories and currency, and is claimed once', async () => {
  const page = await holderOpen('/crypto-card/cashback');
  await page.getByTestId('CashbackLeftToClaim').waitFor();
  await page.getByTestId('CashbackSettings').click();
  await page.getByTestId('CashbackCurrency').click();
  await page.getByTestId('CashbackCurrency/USDC').click();
  await page.getByTestId('Confirm').click();
  const settings = page.getByTestId('CryptoCardCashbackSettings');
  await settings.getByText('USD Coin').waitFor();

  // Nothing is chosen yet, so the form has to refuse and say how many categories it wants.
  await page.getByTestId('Submit').click();
  await page.getByText('Choose 3 categories').waitFor();
  // Three of these are allowed, and the fourth click must bring the message. Subscriptions comes
  // first so that it is among those kept, as its 10% is used below.
  for (const name of ['Subscriptions', 'Taxi', 'Pets', 'Travel']) {
    await settings.getByRole('checkbox', { name }).click();
  }
  await page.getByText('You can have 3 categories').waitFor();
  await page.getByTestId('Submit').click();
  await page.getByTestId('Confirm').click();
  await settings.waitFor({ state: 'detached' });
  await page.getByTestId('CashbackCategory/subscriptions').getByText('10%').waitFor();

  await session.control('card-pay', { amount: '60', category: 'subscriptions', email });
  // The payment is settled before the page is loaded again, so the new page starts with the
  // cashback ready: 10% of 60 is 6.00 euros.
  await session.control('card-settle', { email });
  await page.goto('/crypto-card/cashback');
  await page.getByTestId('CashbackAmount').getByText('6.00 €').waitFor();
  // Clicked twice to try for a second claim. The USDC balance below would be double if both
  // counted.
  await page.getByTestId('CashbackBalanceClaim').dblclick();
  await page.getByTestId('CashbackAmount').getByText('0.00 €').waitFor();
  // The cashback is in euros but is paid in USDC, so it is converted at the exchange's rate. At
  // 1.1, one claim gives about 6.6 and two would give 13.2, far outside the tolerance of 0.5.
  const euro = Number(session.exchange.exchange.markets.rate('EUR'));
  expect(Number(held('USDC'))).toBeCloseTo(6 * euro, 0);
});

test('a lowered limit and a switch decline payments; a higher limit is asked of support', async () => {
  const page = await holderOpen('/crypto-card/settings/security');
  // Gives the reason for which a payment was declined, or null when it went through.
  const refusal = async (amount: string, channel: 'cash' | 'online') =>
    (await session.control('card-pay', { amount, channel, email })).declineReason;
  // The payment below must not be tried before the switch is saved, so the test waits for the
  // answer to the PATCH. The wait begins before the click so that a quick answer isn't missed.
  await Promise.all([
    page.waitForResponse((response) => response.request().method() === 'PATCH'),
    page.getByTestId('Security/cash').click(),
  ]);
  expect(await refusal('5', 'cash')).toBe('channel_off');

  await page.goto('/crypto-card/settings/limits');
  await page.getByTestId('Limit/monthly').click();
  await page.getByTestId('LimitAmount').fill('30');
  await page.getByTestId('Submit').click();
  await page.getByTestId('Limit/monthly').getByText('30.00 € left').waitFor();
  // The calls run in this order, one after the other. 30.01 is over the limit and uses none of it,
  // so 30 still fits exactly: the limit itself is allowed.
  expect([await refusal('30.01', 'online'), await refusal('30', 'online')]).toEqual([
    'limit_exceeded',
    null,
  ]);

  await page.getByTestId('CryptoCardAccountLimitDaily').waitFor({ state: 'detached' });
  await page.getByTestId('LimitRequest').click();
  await page.getByTestId('LimitPeriod').click();
  await page.getByTestId('ModalSelectOption/monthly').click();
  await page.getByTestId('DesiredLimit').fill('25000');
  await page.getByTestId('LimitRequestSend').click();
  // The conversation is in a frame within a frame, so two steps lead into it.
  const chat = page.getByTestId('SupportChat').contentFrame().locator('iframe').contentFrame();
  await chat.getByText('How can we help?').waitFor();
  await chat.getByLabel('Message').fill('I am buying a car');
  await framePress(chat.getByRole('button', { name: 'Send' }));
  await chat.getByText('Thanks for writing').waitFor();
  // The current maximum sent to support is the 30 set above, which shows that the request carries
  // the holder's own limit.
  expect((await session.control('support-conversations', {})).conversations).toMatchObject([
    {
      fields: { currency: 'EUR', currentMax: '30', desiredMax: '25000', period: 'monthly' },
      tags: ['zephra_card_limit_request'],
    },
  ]);
});

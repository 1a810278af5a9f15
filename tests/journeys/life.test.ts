/*
 * One new customer signs up, passes verification, secures the account, and then deposits,
 * converts, invests, trades, runs a bot, pays and withdraws. The steps are functions that share
 * `session` and `page` and build on each other: each needs the balance, and some need the very
 * page, that the one before left behind. `session.control` plays the world outside the app, such
 * as mail, arriving money, shops, prices and the passing of time. At the end the ledger, read by
 * `held`, is compared with the histories, summed by `told`, and with the totals that the pages
 * show.
 */
import { TOTP } from 'otpauth';
import type { Locator, Page } from 'playwright-core';
import { DAY, SECOND } from '../../exchange/engine/clock';
import { Decimal } from '../../exchange/engine/decimal';
import type { Wallet } from '../../exchange/engine/ledger';
import { CONFIRMING_TIME } from '../../exchange/engine/money/Deposits';
import { addressMake } from '../../exchange/engine/money/networkTable';
import { SENDING_TIME } from '../../exchange/engine/money/Withdrawals';
import { REVIEW_TIME } from '../../exchange/features/verification/Verifications';
import { pinCreate, pinType } from './pin';
import { framePress, phoneOpen, type Session, sessionStart } from './session';
import { signUpFill } from './signUpFill';

let session: Session;
/**
 * One page for the whole life, so login, PIN and chosen settings carry over from step to step.
 */
let page: Page;
beforeAll(async () => {
  session = await sessionStart();
  page = await phoneOpen(session, '/auth/register');
});
afterAll(() => session.close());

const email = 'eva@korvex.test';

/** Follows a link into the app, which starts locked. */
async function open(path: string) {
  await page.goto(path);
  await page.getByTestId('PinUnlock').waitFor();
  // Must be the PIN chosen at sign-up, so `open` can be used only after `signUp`.
  await pinType(page, '2580');
  await page.getByTestId('PinUnlock').waitFor({ state: 'hidden' });
}

async function signUp() {
  await signUpFill(page, email);
  const code = page.getByTestId('FieldInputEmailCode').getByRole('textbox');
  // Waiting for the field first keeps the mail from being asked for before the form has caused it
  // to be sent.
  await code.waitFor();
  await code.fill((await session.control('mail', { email }))!.code!);
  await page.getByTestId('Submit').click();
  await pinCreate(page);
  await page.getByTestId('LanguageConfirm').click();
}

/**
 * Runs through country, tier, identity check and personal form, then lets the review time pass on
 * the exchange's clock. The tier's locator is kept, as its card is needed again at the end for the
 * result.
 */
async function verify() {
  await page.getByTestId('KycCountry').getByRole('button').click();
  await page.getByTestId('Country/AT').click();
  const tier = page.getByTestId('KycTier/global-basic-fiat-eu');
  await tier.getByText('Bank transfers').click();
  await tier.getByTestId('KycTierStart').click();
  const check = page.getByTestId('KycIdentityCheck').frameLocator('iframe');
  // The content is just the bytes of a word; only the name and the type make it a PNG.
  const file = { name: 'passport.png', mimeType: 'image/png', buffer: Buffer.from('picture') };
  await check.getByLabel('Photo or scan').setInputFiles(file);
  await framePress(check.getByRole('button', { name: 'Send for review' }));
  const typed = { firstName: 'Eva', lastName: 'Berger', nationality: 'Austrian', address: 'Graz' };
  // The keys are part of the field ids: `firstName` fills `KycFormA/firstName`.
  for (const [name, text] of Object.entries(typed)) {
    await page.getByTestId(`KycFormA/${name}`).fill(text);
  }
  await page.getByTestId('KycFormADateOfBirthInput').fill('1990-01-31');
  await page.getByTestId('Submit').click();
  // The form has to have been taken before the clock moves; otherwise the review time would pass
  // before the review begins.
  await page.getByTestId('KycCallOpen').waitFor();
  await session.control('clock', { advance: REVIEW_TIME });
  // An exact match keeps a longer text that merely contains the word from passing.
  await tier.getByText('Verified', { exact: true }).waitFor();
}

async function secure() {
  await page.getByTestId('Security').click();
  // This choice is what lets the customer return after 16 and after 15 more days at the end
  // without logging in again.
  await page.getByText('30 days').click();
  await page.getByText('Continue').last().click();
  await page.getByTestId('TwoFaTotp').click();
  await page.getByTestId('TotpStart').click();
  await pinType(page, '2580');
  // The page shows the secret in groups; the spaces between them are not part of it.
  const secret = (await page.getByTestId('TotpSecret').innerText()).replaceAll(' ', '');
  // `verify` has moved the exchange's clock ahead of the machine's, so a code made for the real
  // time would belong to another time step.
  const timestamp = session.exchange.exchange.clock.now();
  const form = page.getByTestId('TotpEnableForm');
  await form.getByRole('textbox').fill(new TOTP({ secret }).generate({ timestamp }));
  await form.getByTestId('Submit').click();
  await page.getByTestId('TotpEnableSuccessModal').waitFor();
}

/**
 * Sends 5,000 USDT to the very address that the page shows, so a wrong address there would keep
 * the money from arriving.
 */
async function deposit() {
  await open('/deposit?ticker=USDT&network=TRC20');
  const address = await page.getByTestId('Deposit/address').innerText();
  const arrival = { ticker: 'USDT', network: 'TRC20', amount: '5000', address } as const;
  await session.control('deposit', { ...arrival, email });
  // The deposit is credited only after its confirming time, which passes at once here.
  await session.control('clock', { advance: CONFIRMING_TIME });
  await page.getByTestId('Deposit/balance').getByText('5,000 USDT').waitFor();
}

async function convertAndEarn() {
  await open('/convert/USDT/BTC');
  // The balance has to be there before an amount is typed, as the amount is judged against it.
  await page.getByTestId('Convert/from/available').getByText('5,000').waitFor();
  await page.getByTestId('Convert/from/amount').fill('500');
  await page.getByTestId('Convert/submit').click();
  await page.getByTestId('Confirm').click();
  // The success modal leads straight on to earning, so the plan below is opened without another
  // link.
  await page.getByTestId('Convert/SuccessModal/earn').click();

  await page.getByTestId('Lending/open/plan/btc-30').click();
  // A part of the BTC just bought; the rest stays in the main wallet.
  await page.getByTestId('Lending/open/fixed/amount').fill('0.002');
  await page.getByTestId('TabPage-fixed').getByTestId('Submit').click();
  await page.getByTestId('EarnOpenPlanModal').getByTestId('Confirm').click();
  await page.getByTestId('EarnPlanSuccess').waitFor();
}

/**
 * Moves 1,000 USDT from main to spot, then spends 600 of them on ETH at the market price, which
 * leaves 400 in spot.
 */
async function trade() {
  await open('/balance/wallet');
  await page.getByTestId('TabPage-main').getByTestId('BalanceCell-USDT').click();
  await page.getByTestId('BalanceDetails').getByTestId('BalanceActionTransfer').click();
  await page.getByTestId('Transfer/amount').fill('1000');
  await page.getByTestId('Submit').click();
  // The next link loads the page anew, so the transfer has to be finished first.
  await page.getByText('Transfer complete').waitFor();

  await open('/trade/ETH_USDT?type=spot');
  await page.getByTestId('TooltipClose').click();
  // The tooltip lies in the way of the form until it is gone.
  await page.getByTestId('TooltipCard').waitFor({ state: 'detached' });
  await page.getByTestId('TradeFormTypeSelect').click();
  await page.getByTestId('TradeFormTypeOption/market').click();
  await page.getByTestId('Trade/From/amount').fill('600');
  await page.getByTestId('Trade/Form/submit/buy').click();
  await page.getByTestId('TradeFormConfirm').click();
  await page.getByText('Order placed').waitFor();
}

/**
 * The 1,000 USDT move from the main wallet to the bots' wallet; `told` has to subtract that
 * transfer for its sums to agree with main and spot.
 */
async function botStart() {
  await open('/trading-bot/trade/spot-grid/SOL-USDT');
  await page.getByTestId('BotForm/amount').fill('1000');
  await page.getByTestId('BotCreate').getByTestId('Submit').click();
  await page.getByTestId('BotLegalModal').getByTestId('Accept').click();
  await page.getByTestId('BotConfirmModal').getByTestId('Confirm').click();
  await page.getByText('Your bot is created').waitFor();
}

/**
 * Opens no link of its own: it goes on from the page that `botStart` leaves, where the home
 * products can be reached.
 */
async function cardPay() {
  await page.getByTestId('Home').getByTestId('HomeProduct/cryptoCard').click();
  await page.getByTestId('GetCard').click();
  await framePress(page.frameLocator('iframe').getByRole('button', { name: 'Pass' }));
  // Listening starts before the press, so a quick answer can't be missed. The method and the end
  // of the URL keep other card requests from counting.
  const opened = page.waitForResponse(
    (answer) => answer.request().method() === 'POST' && /accounts$/.test(answer.url()),
  );
  await page.getByTestId('TermsAccept').click();
  // The account has to exist before the ten seconds pass, or they would pass without it.
  await opened;
  await session.control('clock', { advance: 10 * SECOND });
  await page.getByTestId('OrderCard').click();
  await page.getByTestId('OrderConfirm').click();
  await page.getByTestId('CryptoCardTransactionEmpty').waitFor();

  const purchase = { amount: '25', currency: 'USD', merchant: 'Northwind Books' } as const;
  // The shop starts the payment and keeps its `id`; the code it needs is only shown on the phone,
  // so it is read from there.
  const { id } = await session.control('card-3ds', { ...purchase, email });
  const code = await page
    .getByTestId('CryptoCard3DS')
    .getByText(/^\d{6}$/)
    .innerText();
  await page.getByTestId('Approve').click();
  // The shop takes the code once the phone has said that it may be used.
  await page.getByTestId('CryptoCard3DS').waitFor({ state: 'detached' });
  await session.control('card-3ds-code', { code, email, id });
  await page.getByTestId('CryptoCardTransactionCell').getByText('Northwind Books').waitFor();
}

/** Presses what asks for both codes, and enters them. */
async function codesConfirm(button: string) {
  // The answer means that a new code has been mailed. Asking for the mail earlier could yield the
  // code of an earlier step.
  const mailed = page.waitForResponse('**/v2/verification');
  await page.getByTestId(button).click();
  await mailed;
  const modal = page.getByTestId('EmailTotpModal');
  const codes = modal.getByRole('textbox');
  // The modal has the mailed code's field first and the authenticator's last.
  await codes.first().fill((await session.control('mail', { email }))!.code!);
  await codes.last().fill((await session.control('totp', { email })).code!);
  await modal.getByTestId('Submit').click();
}

async function friendPay() {
  await open('/quicksend/chat?nickname=marta');
  await page.getByTestId('QuickTransferUserCellNickname').click();
  await page.getByTestId('QuickTransferFormAmount').fill('40');
  await codesConfirm('QuickTransferFormSend');
  // Accepts a result in whatever state it is, since the payment completes only after the 30
  // seconds that follow.
  await page.getByTestId(/^QuickTransferResult\//).waitFor();
  await session.control('clock', { advance: 30 * SECOND });
  await page.getByTestId('QuickTransferResult/completed').waitFor();
}

async function withdraw() {
  await open('/withdraw?ticker=USDT&network=TRC20');
  await page.getByTestId('Withdraw/address').fill(addressMake('TRC20', 'wallet'));
  await page.getByTestId('Withdraw/amount').fill('100');
  await page.getByTestId('Withdrawal').getByTestId('Submit').click();
  await codesConfirm('Confirm');
  // The fee of 1 USDT comes out of the 100 typed, so 99 are sent while the balance falls by 100.
  await page.getByText('99 USDT is on its way').waitFor();
  await session.control('clock', { advance: SENDING_TIME });
}

/**
 * Everything that counts towards the customer's total; the histories are checked against the first
 * two alone.
 */
const WALLETS: Wallet[] = ['main', 'spot', 'margin', 'earn', 'bots', 'hold'];

/** What the ledger holds in these wallets, by ticker. */
function held(...wallets: Wallet[]): Record<string, Decimal> {
  const { accounts, ledger } = session.exchange.exchange;
  const sums: Record<string, Decimal> = {};
  for (const wallet of wallets) {
    for (const [ticker, { available, frozen }] of ledger.wallet(accounts.byEmail(email)!, wallet)) {
      // Frozen money still belongs to the customer, and a ticker found in several wallets becomes
      // one sum: 2,500 in main and 400 in spot would give 2,900.
      sums[ticker] = available.plus(frozen).plus(sums[ticker] ?? 0);
    }
  }
  return sums;
}

/** What the lists of the history say that the main and the spot balance have gained. */
async function told(): Promise<Record<string, Decimal>> {
  const sums: Record<string, Decimal> = {};
  // Takes text so that a caller can subtract by putting a minus in front, which needs amounts that
  // carry no sign themselves.
  const add = (ticker: string, amount: string) => {
    sums[ticker] = new Decimal(amount).plus(sums[ticker] ?? 0);
  };
  // The page's own request context sends its cookies along, so the histories are those of the
  // logged-in customer.
  const read = async (path: string) => (await (await page.request.get(path)).json()).data;
  for (const { amount, fee, ticker } of await read('/v2/history/deposits')) {
    add(ticker, amount);
    // A deposit's amount is told before its fee, so the fee is subtracted separately.
    add(ticker, `-${fee}`);
  }
  for (const { amount, ticker } of await read('/v2/history/withdrawals')) add(ticker, `-${amount}`);
  for (const { amount, direction, ticker } of await read('/v2/history/transfers')) {
    // Only transfers to and from the bots change the sum of main and spot. The 1,000 moved from
    // main to spot cancel out and are passed over.
    if (direction === 'main_to_bots') add(ticker, `-${amount}`);
    if (direction === 'bots_to_main') add(ticker, amount);
  }
  for (const conversion of await read('/v2/trade/convert/history')) {
    add(conversion.giveTicker, `-${conversion.giveAmount}`);
    add(conversion.receiveTicker, conversion.receiveAmount);
  }
  // A plan adds its interest alone: by the time of the comparison its principal is back in the
  // main wallet, so it has neither left nor joined the sum.
  for (const plan of await read('/v2/history/investments')) add(plan.ticker, plan.interestAmount);
  for (const { amount, fee, feeTicker, total } of await read('/v2/history/deals')) {
    // The tickers and signs are fixed because `trade` makes a single purchase of ETH for USDT. The
    // fee may be in either, hence `feeTicker`.
    add('ETH', amount);
    add('USDT', `-${total}`);
    add(feeTicker, `-${fee}`);
  }
  return sums;
}

/**
 * Plain decimal text makes equal sums equal whatever their inner form, and a failure readable.
 */
const texts = (sums: Record<string, Decimal>) =>
  Object.fromEntries(Object.entries(sums).map(([ticker, sum]) => [ticker, sum.toFixed()]));

/** "1,234.5" */
const grouped = (text: string) => text.replace(/(?<!\..*)\B(?=(\d{3})+(?!\d))/g, ',');

test('a month of a customer’s life adds up, wherever it is told', async () => {
  // The order matters: money can be spent only after `deposit`, and the codes of `friendPay` and
  // `withdraw` need the authenticator from `secure`.
  await signUp();
  await verify();
  await secure();
  await deposit();
  await convertAndEarn();
  await trade();
  await botStart();
  await cardPay();
  await friendPay();
  await withdraw();

  await session.control('clock', { advance: 16 * DAY });
  // Who stays away for 30 days is logged out.
  await open('/');
  // 31 days in all, split by a visit so that neither absence reaches 30.
  await session.control('clock', { advance: 15 * DAY });
  // The three coins that the customer has dealt in besides USDT.
  for (const [ticker, price] of Object.entries({ BTC: '100000', ETH: '4000', SOL: '200' })) {
    await session.control('price', { ticker, price });
  }
  // The tickers are compared as well as the sums: one that only one side knows fails the test,
  // even at zero.
  expect(texts(await told())).toEqual(texts(held('main', 'spot')));

  // The amounts are taken once, as the clock is not moved any more; `total` multiplies them by the
  // rates of the moment at each call.
  const all = held(...WALLETS);
  const { markets } = session.exchange.exchange;
  const total = () => {
    const worths = Object.entries(all).map(([ticker, sum]) => sum.times(markets.rate(ticker)));
    const worth = worths.reduce((sum, each) => sum.plus(each));
    // Cut to cents, not rounded: 1234.567 becomes "1,234.56".
    return grouped(worth.toFixed(2, Decimal.ROUND_DOWN));
  };
  /** The next deal may still move a rate by a cent. */
  const totalWait = async (place: Locator) => {
    // Page and rates are compared anew each round. The loop has no limit of its own; the test's
    // timeout ends it.
    while (!(await place.innerText()).includes(total())) await page.waitForTimeout(100);
  };
  await open('/');
  await totalWait(page.getByTestId('HomeTotal'));
  await page.getByTestId('Tab/Balance').click();
  const balance = page.getByTestId('TabPage-total');
  await totalWait(balance.getByTestId('BalanceSum'));
  for (const [ticker, sum] of Object.entries(all)) {
    const row = balance.getByTestId(`BalanceCell-${ticker}`);
    // The row shows the ticker's sum over all the wallets, and the exact match keeps 0.002 from
    // being found in 0.0025.
    await row.getByText(grouped(sum.toFixed()), { exact: true }).waitFor();
  }

  await page.getByTestId('Tab/Home').click();
  await page.getByTestId('AppModeSwitch').click();
  await page.getByTestId('AppMode/lite').click();
  await page.getByTestId('AppModeConfirm').click();
  // Lite has to name the same total as the two pro pages did.
  await totalWait(page.getByTestId('LiteTotal'));
}, 600_000);

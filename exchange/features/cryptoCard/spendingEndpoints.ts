/*
 * Serves what the owner of a card account sees and steers of its spending: the currencies it pays
 * with, transactions and their sums, reports, blocked merchants and purchases that wait for a
 * confirmation. Handlers under an account path first find the caller’s account, then pass its
 * payments to the sums of spending.ts or leave the work to CardMoney and CardPayments. Periods
 * from a query or a body go through periodRead before they select payments. The emailed report
 * carries only figures and a link, and the CSV route builds the file when it is asked for.
 */
import type { CryptoCard3DSRequest } from '#/features/cryptoCard/core/api/cryptoCard3DS';
import type { CryptoCardCurrency } from '#/features/cryptoCard/core/api/cryptoCardCurrencies';
import type { CryptoCardTransactionRecord } from '#/features/cryptoCard/core/api/cryptoCardTransactions';
import { SECOND, secondsOf } from '../../engine/clock';
import type { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import { pageMake } from '../../server/page';
import type { Routes } from '../../server/routes';
import { CardAccounts } from './CardAccounts';
import { CardMoney } from './CardMoney';
import { CardPayments, type Challenge, merchantIdOf } from './CardPayments';
import { maskedNumberOf } from './Cards';
import type { CardAccount, Payment } from './cardTypes';
import { PAYING_COINS } from './offer';
import { ACCOUNT_PATH, type AccountCall, SERVICE_PATH, serviceEndpoints } from './serviceEndpoints';
import {
  amountsSum,
  cashbackOf,
  chargedOf,
  monthlyAnalyticsOf,
  paymentsIn,
  statisticsOf,
} from './spending';

/**
 * Moments go out in seconds and decimals as strings, so no digits are lost in JSON numbers. A fee,
 * refund or cashback of zero becomes null, so readers test for presence and not for zero.
 */
export function transactionRecord(payment: Payment): CryptoCardTransactionRecord {
  const { amount, card, cashback, fee, merchant, refund } = payment;
  const some = (value: Decimal) => (value.isZero() ? null : { amount: value.toFixed() });
  // With 50 paid, 10 of it refunded and 2 percent back, this is 40 × 2 / 100, sent as "0.8". A
  // payment that isn’t a success earns zero and so gives null, even if it carries a cashback
  // percent.
  const earned = some(cashbackOf(payment));
  return {
    id: payment.id,
    createdAt: secondsOf(payment.createdAt),
    status: payment.status,
    type: payment.channel,
    cardId: card.id,
    maskedCardNumber: maskedNumberOf(card),
    merchantId: merchantIdOf(merchant),
    merchantName: merchant,
    categoryLabel: payment.category,
    account: { amount: amount.toFixed(), currency: card.cardAccount.currency },
    fee: some(fee),
    refund: some(refund),
    cashback: earned && cashback && { ...earned, percent: cashback.percent },
    paidWith: payment.paidWith.map((coins) => ({
      asset: coins.asset,
      amount: coins.amount.toFixed(),
    })),
    declineReason: payment.declineReason,
  };
}

/**
 * Amount, merchant and card are read through the purchase that the challenge holds, and the
 * currency through the card’s account, so the challenge needs no copies of them.
 */
export function challengeRecord({
  code,
  createdAt,
  id,
  purchase,
  status,
  walletProvider,
}: Challenge): CryptoCard3DSRequest {
  return {
    id,
    status,
    createdAt,
    code,
    walletProvider,
    amount: purchase.amount.toFixed(),
    currency: purchase.card.cardAccount.currency,
    merchantName: purchase.merchant,
    categoryLabel: purchase.category,
    maskedCardNumber: maskedNumberOf(purchase.card),
  };
}

/**
 * The Set keeps the first place of each asset: chosen currencies lead in their own order, the rest
 * follow as inactive. With B chosen, C as the account’s currency and coins A and B on offer, the
 * list runs B, C, A.
 */
function currencyRecords({ currencies, currency }: CardAccount): CryptoCardCurrency[] {
  return [...new Set([...currencies, currency, ...PAYING_COINS])].map((asset) => ({
    asset,
    isActive: currencies.includes(asset),
  }));
}

/** `from` and `to` are seconds, both included; either may be left out. */
function periodRead({ from, to }: Record<string, unknown>): [from: number, until: number] {
  // Takes whole seconds of 1 to 11 digits, as text or number. A sign, a fraction or an empty value
  // is refused with 422.
  const momentOf = (seconds: unknown) =>
    /^\d{1,11}$/.test(String(seconds)) ? Number(seconds) * SECOND : fail(422, 'Choose a period');
  // paymentsIn leaves out its upper bound, so one second is added to include all of the last one:
  // with to = 100, a payment late in second 100 still counts. A start after the end isn’t refused,
  // it just finds nothing.
  return [
    from === undefined ? 0 : momentOf(from),
    to === undefined ? Number.POSITIVE_INFINITY : momentOf(to) + SECOND,
  ];
}

/**
 * Quotes inside a merchant’s name are doubled, as CSV wants them, and an apostrophe goes before a
 * leading formula sign.
 */
function reportMake(payments: Payment[]): string {
  // A spreadsheet would run a merchant's name that begins like a formula.
  const cell = (text: string) => `"${text.replace(/^[=+\-@]/, "'$&").replaceAll('"', '""')}"`;
  // The order of these cells has to match the header line below.
  const rows = payments.map((payment) =>
    [
      new Date(payment.createdAt).toISOString(),
      cell(payment.merchant),
      payment.category,
      payment.status,
      ...[payment.amount, payment.fee, payment.refund, cashbackOf(payment)].map((amount) =>
        amount.toFixed(2),
      ),
      payment.card.cardAccount.currency,
    ].join(','),
  );
  // The empty last item ends the file with a line break. Without payments the header stands alone.
  return ['Date,Merchant,Category,Status,Amount,Fee,Refund,Cashback,Currency', ...rows, ''].join(
    '\r\n',
  );
}

export function cardSpendingRoutes(routes: Routes, exchange: Exchange) {
  const { delete: remove, get, patch, post, put } = serviceEndpoints(routes, exchange);
  const { clock, mailbox, product } = exchange;
  const accounts = product(CardAccounts);
  const payments = product(CardPayments);
  // Looks the account up by its id together with the signed-in user, on every call.
  const own = ({ account, params }: AccountCall) => accounts.get(account, params.accountId);

  get(`${ACCOUNT_PATH}/currencies`, (call) => currencyRecords(own(call)));

  put(`${ACCOUNT_PATH}/currencies`, (call) => {
    const cardAccount = own(call);
    const { assets } = call.body;
    const offered = [cardAccount.currency, ...PAYING_COINS];
    if (!Array.isArray(assets) || assets.some((asset) => !offered.includes(asset)))
      fail(422, 'The card can’t pay with this currency');
    // Repeats are dropped at their later places, so the order that was sent is the order that is
    // kept.
    cardAccount.currencies = [...new Set<string>(assets)];
    return currencyRecords(cardAccount);
  });

  get(`${ACCOUNT_PATH}/potential-balance`, (call) => product(CardMoney).potential(own(call)));

  post(`${ACCOUNT_PATH}/convert`, ({ account, body, params }) =>
    product(CardMoney).convert(
      accounts.usable(account, params.accountId),
      body.fromAssets,
      body.toAsset,
    ),
  );

  routes.get(`${SERVICE_PATH}${ACCOUNT_PATH}/transactions`, (call) => {
    const { id } = call.query;
    // An id narrows the period and doesn’t replace it: a payment outside from and to isn’t found
    // by its id either.
    const wanted = paymentsIn(own(call), ...periodRead(call.query)).filter(
      (payment) => id === undefined || payment.id === id,
    );
    // The filter has made a new array, so reversing it in place leaves the account’s own list as
    // it was. Only the payments of the page are turned into records.
    const page = pageMake(call, wanted.reverse());
    return { ...page, data: page.data.map(transactionRecord) };
  });

  get(`${ACCOUNT_PATH}/transactions/statistics`, (call) =>
    statisticsOf(own(call), paymentsIn(own(call), ...periodRead(call.query))),
  );
  get(`${ACCOUNT_PATH}/transactions/monthly`, (call) => monthlyAnalyticsOf(own(call), clock.now()));

  post(`${ACCOUNT_PATH}/transactions/report`, (call) => {
    const cardAccount = own(call);
    // Both ends are settled here and repeated in the link, so a download covers the period of the
    // message and not what was paid later.
    const { from = 0, to = secondsOf(clock.now()) } = call.body;
    const listed = paymentsIn(cardAccount, ...periodRead({ from, to }));
    const count = listed.length;
    const spent = `${amountsSum(listed, chargedOf).toFixed(2)} ${cardAccount.currency}`;
    mailbox.send({
      to: call.account.email,
      subject: { en: 'Your card report', uk: 'Ваш звіт за карткою', zh: '您的卡账单' },
      text: {
        en: `Transactions: ${count}. Spent: ${spent}. Sign in to download the report.`,
        uk: `Операцій: ${count}. Витрачено: ${spent}. Увійдіть, щоб завантажити звіт.`,
        zh: `交易：${count} 笔。消费：${spent}。请登录后下载账单。`,
      },
      link: `${SERVICE_PATH}/accounts/${cardAccount.id}/transactions/report.csv?from=${from}&to=${to}`,
    });
  });

  routes.get(`${SERVICE_PATH}${ACCOUNT_PATH}/transactions/report.csv`, (call) => {
    const report = reportMake(paymentsIn(own(call), ...periodRead(call.query)));
    return call.reply
      .type('text/csv; charset=utf-8')
      .header('content-disposition', 'attachment; filename="card-report.csv"')
      .send(report);
  });

  get(`${ACCOUNT_PATH}/blocked-merchants`, (call) => [...own(call).blockedMerchants.values()]);

  // Searches only the payments of the caller’s account, so an id from another account ends in 404.
  post(`${ACCOUNT_PATH}/transactions/:id/block-merchant`, (call) =>
    payments.merchantBlock(
      own(call).payments.find(({ id }) => id === call.params.id) ??
        fail(404, 'Transaction not found'),
    ),
  );

  // The result of delete is dropped: removing a merchant that isn’t blocked answers like removing
  // one that is.
  remove(
    `${ACCOUNT_PATH}/blocked-merchants/:id`,
    (call) => void own(call).blockedMerchants.delete(call.params.id),
  );

  get('/3ds', ({ account }) =>
    payments
      .challengesOpen(account)
      .filter(({ status }) => status === 'pending')
      .map(challengeRecord),
  );
  get('/3ds/:id', ({ account, params }) =>
    challengeRecord(payments.challenges.get(account, params.id)),
  );

  // The record is made after the answer and from the same challenge, so it shows the status that
  // the answer led to.
  patch('/3ds/:id', ({ account, body, params }) => {
    const challenge = payments.challenges.get(account, params.id);
    payments.challengeAnswer(challenge, body.status);
    return challengeRecord(challenge);
  });
}

/*
 * Connects P2P orders to the API, to two-factor confirmation, to the demo data and to the test
 * controls. The routes find an order among those of the calling account, hand the work to the
 * shared order object and turn the result into the records that the client expects. A purchase
 * moves on with an uploaded receipt, a sale with confirmed codes. The controls act on the
 * underlying deposit or withdrawal directly, so they can settle or decline an order that is held
 * as pending.
 */
import type {
  P2pDepositOrder,
  P2pHistoryItem,
  P2pWithdrawal,
} from '#/features/p2p/core/api/p2pOperations';
import { P2P_WITHDRAW_VERIFICATION_TYPE } from '#/features/p2p/core/p2pEnums';
import type { Whose } from '../../controlClient';
import type { Account } from '../../engine/accounts';
import { DAY, HOUR, MINUTE, secondsOf } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import type { Seeding } from '../../engine/seeding';
import { ConfirmedActions } from '../../server/confirmedActions';
import type { Call, Routes } from '../../server/routes';
import { twoFaConfirm } from '../../server/twoFaConfirm';
import { P2pOrders, type P2pPurchase, type P2pSale } from './P2pOrders';
import { P2P_CRYPTO } from './settings';

/**
 * 5,242,880 bytes; a file of exactly this size is still accepted.
 */
const RECEIPT_SIZE_MAX = 5 * 1024 * 1024;
/** How a PDF, a JPEG and a PNG begin. */
const RECEIPT_START = /^(25504446|ffd8ff|89504e47)/;

/**
 * Here `amount` is the USDT and `baseAmount` the fiat money. In a sale's record they are the other
 * way round: `amount` is what the user gets and `baseAmount` what the user gives.
 */
export function p2pPurchaseRecord(purchase: P2pPurchase): Required<P2pDepositOrder> {
  const { expiresAt, fiatAmount, fiatTicker, hash, id, movement, seller } = purchase;
  return {
    id,
    hash,
    status: movement.status,
    amount: movement.amount.toFixed(),
    baseAmount: fiatAmount.toFixed(),
    currencyFrom: fiatTicker,
    currencyTo: movement.ticker,
    expiresAt: secondsOf(expiresAt),
    requisite: seller.requisite,
    recipientName: seller.name,
  };
}

/**
 * For 40.005 USDT sold at 2.82, `amount` is 112.81 and `baseAmount` is 40.005.
 */
function saleRecord({ fiatAmount, fiatTicker, id, movement }: P2pSale): P2pWithdrawal {
  return {
    id,
    amount: fiatAmount.toFixed(),
    baseAmount: movement.amount.toFixed(),
    currencyFrom: movement.ticker,
    currencyTo: fiatTicker,
    requisite: movement.address!,
  };
}

/**
 * Purchases are told from sales by `expiresAt` alone, so a sale given such a field would be listed
 * as a deposit.
 */
function historyItem(order: P2pPurchase | P2pSale): P2pHistoryItem {
  const { amount, id, status, ticker } = order.movement;
  const item = { id, amount: amount.toFixed(), status, ticker };
  return 'expiresAt' in order
    ? { ...item, method: 'deposit', expiresAt: secondsOf(order.expiresAt) }
    : { ...item, method: 'withdraw' };
}

/** Goes by what the file holds, not by what it calls itself. Nothing of it is kept. */
async function receiptCheck(request: Call['request']): Promise<void> {
  // Without the throw, a file that is too large is cut at the limit and marked, which lets the
  // field's own message be shown below.
  const options = { limits: { fileSize: RECEIPT_SIZE_MAX, files: 1 }, throwFileSizeLimit: false };
  const part = (await request.file(options)) ?? failField('file', 'Attach the receipt');
  const content = await part.toBuffer();
  // The mark is set while the content is read, so this has to come after `toBuffer`.
  if (part.file.truncated) failField('file', 'Choose a file of 5 MB or less');
  if (!RECEIPT_START.test(content.toString('hex', 0, 4))) {
    failField('file', 'Choose a PDF, JPEG or PNG file');
  }
}

export function p2pRoutes({ get, post }: Routes, exchange: Exchange) {
  const orders = exchange.product(P2pOrders);

  // A limit that is missing, zero or not a number becomes undefined, and the whole history is
  // returned.
  get('/v2/p2p/history', ({ account, query }) => ({
    data: orders
      .of(account)
      .slice(0, Number(query.limit) || undefined)
      .map(historyItem),
  }));

  post('/v2/p2p/cards', ({ account, body }) => ({
    data: { token: orders.cardToken(account, body.cardNumber) },
  }));

  post('/v2/p2p/deposits', ({ account, body }) => ({
    data: p2pPurchaseRecord(orders.buy(account, body)),
  }));

  get('/v2/p2p/deposits/:id', ({ account, params }) => ({
    data: p2pPurchaseRecord(orders.purchases.get(account, params.id)),
  }));

  // Only the caller's own purchases are searched, so another account's hash gives 404. The file is
  // checked before the order is touched: after a refusal it stays unconfirmed and another file can
  // be sent.
  post('/v2/p2p/receipts/:hash', async ({ account, params, request }) => {
    const purchase =
      orders.purchases.of(account).find(({ hash }) => hash === params.hash) ??
      fail(404, 'Not found');
    await receiptCheck(request);
    orders.receiptTake(purchase);
  });

  post('/v2/p2p/withdraws', ({ account, body }) => ({
    data: saleRecord(orders.sell(account, body)),
  }));

  // Ties the sale's check to this type of verification, so that a sale which has expired or is no
  // longer permitted can be refused before its codes are used.
  exchange
    .product(ConfirmedActions)
    .checkWith(P2P_WITHDRAW_VERIFICATION_TYPE, (account, id) =>
      orders.saleCheck(orders.sales.get(account, id)),
    );

  // The codes are bound to this sale's id, so those for another sale don't confirm it.
  // `saleConfirm` checks the status again after the wait.
  post('/v2/p2p/withdraws/:id/confirm', async (call) => {
    const sale = orders.sales.get(call.account, call.params.id);
    const purpose = { type: P2P_WITHDRAW_VERIFICATION_TYPE, typeId: sale.id };
    await twoFaConfirm(call, exchange, 'factorAndEmailOrEmail', purpose);
    orders.saleConfirm(sale);
  });
}

/** An order in each status. */
export function p2pSeed({ demo, product, withdrawals }: Exchange, seed: Seeding) {
  const orders = product(P2pOrders);
  const account = demo.main;
  const requisite = { cardToken: orders.cardToken(account, '4242424242424242') };
  const buy = (amount: string) =>
    orders.buy(account, { amount, currencyFrom: 'UAH', currencyTo: P2P_CRYPTO, requisite });
  const sell = (amount: string) =>
    orders.sell(account, { amount, currencyFrom: P2P_CRYPTO, currencyTo: 'UAH', requisite });

  seed.ago(52 * DAY, () => orders.receiptTake(buy('8374')));
  // Gets no receipt, so its paying time is long over.
  seed.ago(33 * DAY, () => buy('2500'));
  seed.ago(21 * DAY, () => orders.saleConfirm(sell('120')));
  // Only 60 of the 100 USDT go through, which makes this the partial one.
  seed.ago(8 * DAY, () => withdrawals.settle(withdrawals.freeze(sell('100').movement), '60'));
  // The account is held just around this receipt. The set is read when the receipt is taken, so
  // the order stays pending after the account is let go.
  orders.held.add(account);
  seed.ago(2 * HOUR, () => orders.receiptTake(buy('4187')));
  orders.held.delete(account);
  // Two minutes into its thirty, so it can still be paid.
  seed.ago(2 * MINUTE, () => buy('1500'));
}

/**
 * Without an id the first order in the list matches, and the list starts with the newest, be it a
 * purchase or a sale.
 */
export function p2pControls({ deposits, product, withdrawals }: Exchange) {
  /** The latest, unless one is named. */
  const movementOf = (account: Account, id: string | undefined) =>
    product(P2pOrders)
      .of(account)
      .find((order) => !id || order.id === id)?.movement ?? fail(404, 'No such P2P order');
  return {
    /** While it is on, paid and confirmed orders stay pending until they are settled or declined. */
    'p2p-hold': ({ isOn = true }: { isOn?: boolean }, { account }: Whose) => {
      product(P2pOrders).held[isOn ? 'add' : 'delete'](account);
    },
    /** With `amount`, only so much of the crypto goes through. */
    'p2p-settle': ({ amount, id }: { amount?: string; id?: string }, { account }: Whose) => {
      const movement = movementOf(account, id);
      if (movement.kind === 'deposit') deposits.settle(movement, amount);
      else withdrawals.settle(movement, amount);
    },
    'p2p-decline': ({ id }: { id?: string }, { account }: Whose) => {
      const movement = movementOf(account, id);
      if (movement.kind === 'deposit') deposits.cancel(movement);
      else withdrawals.cancel(movement);
    },
  };
}

/**
 * Adds these controls to the shared interface, so their names and arguments are typed wherever
 * controls are called.
 */
declare module '../../controlClient' {
  interface Controls extends ReturnType<typeof p2pControls> {}
}

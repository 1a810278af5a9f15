/*
 * Serves an HTML page on which a signed-in user pays with their own cards, answers 3-D Secure
 * challenges, and settles or refunds recent payments. Each button posts its `act` to the page's
 * own path, `perform` passes it to CardPayments, and a success redirects to a freshly drawn page.
 * An ExchangeError becomes a notice on that page, while other errors are thrown on. Nothing is
 * stored here: cards, challenges and payments come from the exchange's products on each request.
 */
import { randomUUID } from 'node:crypto';
import {
  CryptoCardChannel,
  CryptoCardTransactionCategory,
} from '#/shared/api/core/enums/cryptoCardEnums';
import type { Account } from '../../engine/accounts';
import type { Exchange } from '../../engine/Exchange';
import { ExchangeError } from '../../engine/fail';
import { textEscape } from '../../pictures/drawing';
import { devPageSend } from '../../server/devPageSend';
import type { Call, Routes } from '../../server/routes';
import { CardPayments, type Challenge, DECLINE_TEXTS } from './CardPayments';
import { Cards, maskedNumberOf } from './Cards';
import type { Card, Payment, Purchase } from './cardTypes';
import { formOf } from './serviceEndpoints';

const SHOP_PATH = '/dev/shop';
/**
 * Limits the payments alone; open challenges are all listed above them.
 */
const PAYMENTS_SHOWN = 5;

const optionsOf = (values: string[]) => values.map((value) => `<option>${value}</option>`).join('');

/** Browsers send a form again by themselves when its answer is lost: its key has it paid once. */
const formOpen = () => `<form method="post" action="?idempotency-key=${randomUUID()}">`;

function orderForm(cards: Card[]): string {
  if (cards.length === 0) return '<p>You have no card yet. Order one in the app.</p>';
  const choices = cards.map(
    (card) =>
      `<option value="${card.id}">${card.cardAccount.currency} ${card.type} ${maskedNumberOf(card).slice(-4)}</option>`,
  );
  const categories = Object.values(CryptoCardTransactionCategory).filter(
    (each) => each !== 'atm_withdrawal',
  );
  // Both buttons send the same fields. A browser includes only the pressed button's `act`, which
  // decides between a plain payment and a challenge.
  return `${formOpen()}
<p><label>Card <select name="cardId">${choices.join('')}</select></label></p>
<p><label>Merchant <input name="merchant" value="Corner Shop"></label></p>
<p><label>Amount <input name="amount" value="12.50" inputmode="decimal"></label></p>
<p><label>Category <select name="category">${optionsOf(categories)}</select></label></p>
<p><label>Way to pay <select name="channel">${optionsOf(Object.values(CryptoCardChannel))}</select></label></p>
<button name="act" value="pay">Pay</button>
<button name="act" value="challenge">Pay with 3-D Secure</button>
</form>`;
}

/**
 * The hidden `id` belongs to a payment or to a challenge, and only `act` tells which: 'code' looks
 * among challenges, 'settle' and 'refund' among payments. `state` and `controls` are inserted as
 * markup, so they must be ready HTML; the merchant is typed by the user and gets escaped here.
 */
function entryDraw(
  id: string,
  { amount, card, merchant }: Purchase,
  state: string,
  controls: string,
): string {
  return `<article><h2>${textEscape(merchant)}: ${amount.toFixed(2)} ${card.cardAccount.currency}</h2>
<p class="quiet">${state}</p>${formOpen()}<input type="hidden" name="id" value="${id}">${controls}</form></article>`;
}

/**
 * A challenge without a code gets no field or button, since it is approved in the app.
 */
function challengeDraw({ code, id, purchase }: Challenge): string {
  const field =
    '<input name="code" aria-label="Code" inputmode="numeric"><button name="act" value="code">Confirm</button>';
  return entryDraw(
    id,
    purchase,
    code ? 'Type the code that the app shows' : 'Approve it in the app',
    code ? field : '',
  );
}

function paymentDraw(payment: Payment): string {
  const { amount, declineReason, id, refund, status } = payment;
  const settle = status === 'pending' ? '<button name="act" value="settle">Settle</button>' : '';
  // Refunding stays possible until the whole amount is given back: of 12.50 with 5 refunded the
  // button remains, with 12.50 refunded it goes.
  const giveBack =
    status === 'success' && refund.lt(amount)
      ? '<button name="act" value="refund">Refund</button>'
      : '';
  // The order matters: a decline reason wins over a refund, and a refund over the status. Even a
  // partial refund reads 'refunded'.
  const state = declineReason ? DECLINE_TEXTS[declineReason] : refund.gt(0) ? 'refunded' : status;
  return entryDraw(id, payment, state, settle + giveBack);
}

/** A shop that takes the cards of whoever is signed in in this browser. */
export function cardShopRoutes({ get, post }: Routes, { product }: Exchange) {
  const cards = product(Cards);
  const payments = product(CardPayments);

  function pageSend({ reply, viewer }: Call, notice = '') {
    // Without a viewer there are no cards or payments to look up, so the page ends here with a
    // hint.
    if (!viewer)
      return devPageSend(reply, 'Shop', '<p>Sign in to the app in this browser first.</p>');
    const entries = [
      ...payments.challengesOpen(viewer).map(challengeDraw),
      ...payments.of(viewer).slice(0, PAYMENTS_SHOWN).map(paymentDraw),
    ];
    // `notice` goes in as markup, so the caller has to escape any text inside it.
    return devPageSend(reply, 'Shop', notice + orderForm(cards.of(viewer)) + entries.join(''));
  }

  function perform(
    owner: Account,
    { act, amount, cardId, code, id, ...draft }: Record<string, string | undefined>,
  ) {
    if (act === 'code') payments.challengeCodeEnter(payments.challenges.get(owner, id), code);
    else if (act === 'settle') payments.settle(payments.get(owner, id));
    else if (act === 'refund') payments.refund(payments.get(owner, id));
    else {
      // `draft` holds the fields not named above, such as merchant, category and channel, still as
      // typed; `purchaseRead` gets them together with the owner's card. 'pay' has no test of its
      // own: an `act` that matches no other branch ends as a plain payment.
      const purchase = payments.purchaseRead(cards.get(owner, { cardId }), { ...draft, amount });
      if (act === 'challenge') payments.challenge(purchase);
      else payments.pay(purchase);
    }
  }

  get(SHOP_PATH, (call) => pageSend(call));

  post(SHOP_PATH, (call) => {
    try {
      perform(call.account, formOf(call));
      // Status 303 makes the browser fetch the page with GET, so reloading it doesn't post the
      // form again.
      return call.reply.redirect(SHOP_PATH, 303);
    } catch (error) {
      if (!(error instanceof ExchangeError)) throw error;
      call.reply.status(error.status);
      return pageSend(call, `<p role="alert"><b>${textEscape(error.message)}</b></p>`);
    }
  });
}

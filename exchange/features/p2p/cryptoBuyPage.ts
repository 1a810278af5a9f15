import type { Exchange } from '../../engine/Exchange';
import type { Routes } from '../../server/routes';
import { webPageIsWanted } from '../../server/webPages';
import { paymentPageSend } from '../payments/pages';
import { p2pPurchaseRecord } from './orders';
import { P2pOrders } from './P2pOrders';
import { P2P_CRYPTO, p2pMarkets } from './settings';

const PATH = '/p2p-express/crypto-buy';
const ORDER_PATH = '/provider/p2p/:id';

const DESTINATION_LABELS = {
  card: 'Your card number',
  iban: 'Your IBAN',
  account: 'Your account number',
};

const ORDER_SCRIPT = `const form = document.forms[0];
  form.onchange = () => {
    const { label, terms } = form.give.selectedOptions[0].dataset;
    document.querySelector('#label').textContent = label;
    document.querySelector('#terms').textContent = terms;
  };
  form.onchange();
  form.onsubmit = (event) => {
    event.preventDefault();
    send(location.pathname, Object.fromEntries(new FormData(form)), ({ next }) => location.replace(next));
  };`;

const RECEIPT_SCRIPT = `const form = document.forms[0];
  form.onsubmit = (event) => {
    event.preventDefault();
    send(form.getAttribute('action'), new FormData(form), () => location.reload());
  };`;

const WAITING_SCRIPT = `setInterval(async () => {
    const answer = await fetch('/v2/p2p/deposits/' + location.pathname.split('/').pop()).catch(() => null);
    if (answer?.ok && (await answer.json()).data.status !== 'pending') location.reload();
  }, 1000);`;

/** The web site's way to buy any crypto from a seller: USDT, converted when it arrives. */
export function p2pCryptoBuyRoutes({ get, post }: Routes, exchange: Exchange) {
  const orders = exchange.product(P2pOrders);

  get(PATH, (call) => {
    const { query, reply, request } = call;
    // Outside a web view the same address is a link into the app.
    if (!webPageIsWanted(request)) {
      reply.callNotFound();
      return reply;
    }
    const markets = p2pMarkets(exchange, call.account);
    if (markets.length === 0)
      return paymentPageSend(reply, 'P2P express isn’t available to you', '');
    const receive =
      exchange.currencies.find(({ ticker }) => ticker === query.receive)?.ticker ?? P2P_CRYPTO;
    const options = markets.map(({ destination, provider: { terms, ticker }, rate }) => {
      const text = `1 USDT = ${rate} ${ticker}. From ${terms.minAmount} to ${terms.maxAmount} ${ticker}.`;
      const data = `data-label="${DESTINATION_LABELS[destination]}" data-terms="${text}"`;
      return `<option ${data}${ticker === query.give ? ' selected' : ''}>${ticker}</option>`;
    });
    const amount = /^\d+(\.\d+)?$/.test(query.amount ?? '') ? query.amount : '';
    const body = `<form>
<input type="hidden" name="receive" value="${receive}">
<div class="pair">
<label>You pay<input name="amount" inputmode="decimal" autocomplete="off" value="${amount}" required></label>
<label>Currency<select name="give">${options.join('')}</select></label>
</div>
<p class="quiet" id="terms"></p>
<label><span id="label"></span><input name="requisite" autocomplete="off" required></label>
<button>Find a seller</button>
</form>`;
    return paymentPageSend(reply, `Buy ${receive}`, body, ORDER_SCRIPT);
  });

  post(PATH, ({ account, body }) => {
    const typed = String(body.requisite).replace(/\s/g, '').toUpperCase();
    const market = p2pMarkets(exchange, account).find(
      ({ provider }) => provider.ticker === body.give,
    );
    const order = {
      amount: String(body.amount).replace(',', '.'),
      currencyFrom: body.give,
      currencyTo: P2P_CRYPTO,
      requisite:
        market?.destination === 'card'
          ? { cardToken: orders.cardToken(account, typed) }
          : { address: typed },
    };
    const { id } = orders.buy(
      account,
      order,
      body.receive === P2P_CRYPTO ? undefined : String(body.receive),
    );
    return { data: { next: ORDER_PATH.replace(':id', id) } };
  });

  get(ORDER_PATH, ({ account, params, reply }) => {
    const purchase = orders.purchases.get(account, params.id);
    const { amount, baseAmount, currencyFrom, hash, recipientName, requisite, status } =
      p2pPurchaseRecord(purchase);
    const { convertsTo, expiresAt } = purchase;
    const bought = `<p>${amount} USDT${convertsTo ? `, converted to ${convertsTo} at the price of its arrival,` : ''} for your main balance.</p>`;

    if (status === 'success' || status === 'partially')
      return paymentPageSend(reply, 'Bought', bought);
    if (status === 'canceled') {
      return paymentPageSend(reply, 'This order has ended', '<p>Don’t send money for it.</p>');
    }
    if (status !== 'unconfirmed')
      return paymentPageSend(reply, 'Waiting for the seller…', bought, WAITING_SCRIPT);
    const body = `<p class="total">${baseAmount} ${currencyFrom}</p>
<p>To ${recipientName}, <b>${requisite}</b>, by ${new Date(expiresAt).toISOString().slice(11, 16)} UTC.</p>
${bought}
<form action="/v2/p2p/receipts/${hash}">
<label>Receipt<input type="file" name="file" accept="application/pdf,image/jpeg,image/png" required></label>
<button>Send receipt</button>
</form>`;
    return paymentPageSend(reply, 'Pay the seller', body, RECEIPT_SCRIPT);
  });
}

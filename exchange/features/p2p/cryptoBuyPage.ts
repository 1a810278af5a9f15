/*
 * Serves two web pages for buying crypto through a P2P seller: a form that opens an order, and the
 * page of that order. The form's script posts the fields to the same path, and the answer names
 * the order's page to go to. That page is drawn anew from the deposit's status at each load:
 * details for paying with a receipt form, then a waiting page, then the outcome. Its scripts move
 * it on by reloading, so the browser keeps no state of the order. Checks of amounts, destinations
 * and permissions are left to the shared order code.
 */
import type { Exchange } from '../../engine/Exchange';
import type { Language, Phrase } from '../../engine/languages';
import { textEscape } from '../../pictures/drawing';
import type { Routes } from '../../server/routes';
import { webPageIsWanted } from '../../server/webPages';
import { paymentPageSend } from '../payments/pages';
import { p2pPurchaseRecord } from './orders';
import { P2pOrders } from './P2pOrders';
import { P2P_CRYPTO, p2pMarkets } from './settings';

const PATH = '/p2p-express/crypto-buy';
const ORDER_PATH = '/provider/p2p/:id';

const DESTINATION_LABELS: Record<'card' | 'iban' | 'account', Phrase> = {
  card: { en: 'Your card number', uk: 'Номер вашої картки', zh: '您的卡号' },
  iban: { en: 'Your IBAN', uk: 'Ваш IBAN', zh: '您的 IBAN' },
  account: { en: 'Your account number', uk: 'Номер вашого рахунку', zh: '您的账号' },
};

/**
 * `satisfies` checks that each entry is a full phrase and still keeps the exact keys, so a
 * mistyped key fails to compile.
 */
const TEXTS = {
  none: {
    en: 'P2P express isn’t available to you',
    uk: 'P2P-експрес вам недоступний',
    zh: '您无法使用 P2P 快捷交易',
  },
  buy: { en: 'Buy', uk: 'Купити', zh: '买入' },
  pay: { en: 'You pay', uk: 'Ви платите', zh: '您支付' },
  currency: { en: 'Currency', uk: 'Валюта', zh: '货币' },
  find: { en: 'Find a seller', uk: 'Знайти продавця', zh: '查找卖家' },
  bought: { en: 'Bought', uk: 'Куплено', zh: '已买入' },
  ended: { en: 'This order has ended', uk: 'Цей ордер завершено', zh: '此订单已结束' },
  endedText: {
    en: 'Don’t send money for it.',
    uk: 'Не надсилайте за ним грошей.',
    zh: '请勿再为其付款。',
  },
  waiting: {
    en: 'Waiting for the seller…',
    uk: 'Чекаємо на продавця…',
    zh: '正在等待卖家…',
  },
  paySeller: { en: 'Pay the seller', uk: 'Заплатіть продавцю', zh: '向卖家付款' },
  receipt: { en: 'Receipt', uk: 'Квитанція', zh: '付款凭证' },
  receiptSend: { en: 'Send receipt', uk: 'Надіслати квитанцію', zh: '发送凭证' },
} satisfies Record<string, Phrase>;

/**
 * A function for each language, since word order and punctuation differ. The values are untyped,
 * so the compiler won't notice if a caller passes them in the wrong order.
 */
type Sentence = Readonly<Record<Language, (...values: unknown[]) => string>>;

const TERMS: Sentence = {
  en: (rate, ticker, min, max) => `1 USDT = ${rate} ${ticker}. From ${min} to ${max} ${ticker}.`,
  uk: (rate, ticker, min, max) => `1 USDT = ${rate} ${ticker}. Від ${min} до ${max} ${ticker}.`,
  zh: (rate, ticker, min, max) => `1 USDT = ${rate} ${ticker}。${min} 至 ${max} ${ticker}。`,
};
const RECEIVED: Sentence = {
  en: (amount) => `${amount} USDT for your main balance.`,
  uk: (amount) => `${amount} USDT на ваш основний баланс.`,
  zh: (amount) => `${amount} USDT 存入您的主余额。`,
};
/**
 * Names no converted amount, because the price is taken only when the USDT arrives.
 */
const CONVERTED: Sentence = {
  en: (amount, ticker) =>
    `${amount} USDT, converted to ${ticker} at the price of its arrival, for your main balance.`,
  uk: (amount, ticker) =>
    `${amount} USDT на ваш основний баланс, обміняні на ${ticker} за ціною на час надходження.`,
  zh: (amount, ticker) => `${amount} USDT 到账时按当时价格兑换为 ${ticker}，存入您的主余额。`,
};
/**
 * Holds markup and is put into the page as it is, so the caller escapes the name and the account
 * first.
 */
const RECIPIENT: Sentence = {
  en: (name, account, time) => `To ${name}, <b>${account}</b>, by ${time} UTC.`,
  uk: (name, account, time) => `Отримувач: ${name}, <b>${account}</b>, до ${time} UTC.`,
  zh: (name, account, time) => `收款人：${name}，<b>${account}</b>，请在 ${time} UTC 前付款。`,
};

/**
 * Each currency's label and limits travel in the data attributes of its option. The handler is
 * called once by hand, or both texts would stay empty until the first change. `replace` keeps the
 * filled form out of the browser's history.
 */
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

/**
 * Sends the FormData itself, because a file wouldn't survive being turned into JSON. After the
 * reload the order is no longer unconfirmed, so the waiting page appears.
 */
const RECEIPT_SCRIPT = `const form = document.forms[0];
  form.onsubmit = (event) => {
    event.preventDefault();
    send(form.getAttribute('action'), new FormData(form), () => location.reload());
  };`;

/**
 * Asks once a second, with the order's id taken from the end of the path. A failed request or an
 * error answer is ignored and the next one tries again; any status but pending reloads the page.
 */
const WAITING_SCRIPT = `setInterval(async () => {
    const answer = await fetch('/v2/p2p/deposits/' + location.pathname.split('/').pop()).catch(() => null);
    if (answer?.ok && (await answer.json()).data.status !== 'pending') location.reload();
  }, 1000);`;

/** The web site's way to buy any crypto from a seller: USDT, converted when it arrives. */
export function p2pCryptoBuyRoutes({ get, post }: Routes, exchange: Exchange) {
  const orders = exchange.product(P2pOrders);

  get(PATH, (call) => {
    const { language, query, reply, request } = call;
    // Outside a web view the same address is a link into the app.
    if (!webPageIsWanted(request)) {
      reply.callNotFound();
      return reply;
    }
    const markets = p2pMarkets(exchange, call.account);
    if (markets.length === 0) return paymentPageSend(call, TEXTS.none[language], '');
    // The ticker comes from the exchange's own list. An unknown one in the address falls back to
    // USDT.
    const receive =
      exchange.currencies.find(({ ticker }) => ticker === query.receive)?.ticker ?? P2P_CRYPTO;
    // Label and terms sit in double-quoted attributes, so a double quote in one of those wordings
    // would cut the attribute short.
    const options = markets.map(({ destination, provider: { terms, ticker }, rate }) => {
      const text = TERMS[language](rate, ticker, terms.minAmount, terms.maxAmount);
      const data = `data-label="${DESTINATION_LABELS[destination][language]}" data-terms="${text}"`;
      return `<option ${data}${ticker === query.give ? ' selected' : ''}>${ticker}</option>`;
    });
    // Prefills only plain decimals such as 100 or 12.5; for anything else the field starts empty.
    const amount = /^\d+(\.\d+)?$/.test(query.amount ?? '') ? query.amount : '';
    const body = `<form>
<input type="hidden" name="receive" value="${receive}">
<div class="pair">
<label>${TEXTS.pay[language]}<input name="amount" inputmode="decimal" autocomplete="off" value="${amount}" required></label>
<label>${TEXTS.currency[language]}<select name="give">${options.join('')}</select></label>
</div>
<p class="quiet" id="terms"></p>
<label><span id="label"></span><input name="requisite" autocomplete="off" required></label>
<button>${TEXTS.find[language]}</button>
</form>`;
    return paymentPageSend(call, `${TEXTS.buy[language]} ${receive}`, body, ORDER_SCRIPT);
  });

  post(PATH, ({ account, body }) => {
    // Numbers are often typed in groups and in lower case: "ge29 nb00" becomes "GE29NB00".
    const typed = String(body.requisite).replace(/\s/g, '').toUpperCase();
    // Needed only to tell a card from an address. If the currency isn't open to the account, the
    // text goes on as an address and `buy` refuses the order before reading it.
    const market = p2pMarkets(exchange, account).find(
      ({ provider }) => provider.ticker === body.give,
    );
    // The amount may be typed with a decimal comma: "12,5" is read as 12.5.
    const order = {
      amount: String(body.amount).replace(',', '.'),
      currencyFrom: body.give,
      currencyTo: P2P_CRYPTO,
      requisite:
        market?.destination === 'card'
          ? { cardToken: orders.cardToken(account, typed) }
          : { address: typed },
    };
    // USDT itself needs no conversion, so it is passed as undefined.
    const { id } = orders.buy(
      account,
      order,
      body.receive === P2P_CRYPTO ? undefined : String(body.receive),
    );
    return { data: { next: ORDER_PATH.replace(':id', id) } };
  });

  get(ORDER_PATH, (call) => {
    const { account, language, params } = call;
    const purchase = orders.purchases.get(account, params.id);
    const { amount, baseAmount, currencyFrom, hash, recipientName, requisite, status } =
      p2pPurchaseRecord(purchase);
    const { convertsTo, expiresAt } = purchase;
    const bought = convertsTo
      ? `<p>${CONVERTED[language](amount, convertsTo)}</p>`
      : `<p>${RECEIVED[language](amount)}</p>`;

    if (status === 'success' || status === 'partially')
      return paymentPageSend(call, TEXTS.bought[language], bought);
    if (status === 'canceled') {
      return paymentPageSend(call, TEXTS.ended[language], `<p>${TEXTS.endedText[language]}</p>`);
    }
    // What is left here is an order whose receipt was taken but which isn't settled yet. Only an
    // unconfirmed one gets past this line to the payment details.
    if (status !== 'unconfirmed')
      return paymentPageSend(call, TEXTS.waiting[language], bought, WAITING_SCRIPT);
    // Cuts hours and minutes out of the ISO text, which is in UTC: "09:05" from "…T09:05:00.000Z".
    const time = new Date(expiresAt).toISOString().slice(11, 16);
    // Keeps the order that the sentence expects: the name, the account, then the time.
    const recipient = [recipientName, requisite].map(textEscape);
    const body = `<p class="total">${baseAmount} ${currencyFrom}</p>
<p>${RECIPIENT[language](...recipient, time)}</p>
${bought}
<form action="/v2/p2p/receipts/${hash}">
<label>${TEXTS.receipt[language]}<input type="file" name="file" accept="application/pdf,image/jpeg,image/png" required></label>
<button>${TEXTS.receiptSend[language]}</button>
</form>`;
    return paymentPageSend(call, TEXTS.paySeller[language], body, RECEIPT_SCRIPT);
  });
}

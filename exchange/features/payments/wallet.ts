/*
 * Plays the part of the phone's wallet for Google Pay. The sheet shows the total from its address
 * and offers test cards; confirming stores a consent under a one-time ticket and passes it to the
 * window that opened the sheet, packed as a Google Pay token. A later payment hands the token's
 * signature to the wallet, which checks the total and gives back the card's last digits. The
 * routes also serve the browser scripts for the wallet and the risk check, and the latter's
 * session ids.
 */
import { randomUUID } from 'node:crypto';
import { join } from 'node:path';
import type { GooglePayData } from '#/features/payment/core/googlePay';
import { MINUTE } from '../../engine/clock';
import type { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import type { Phrase } from '../../engine/languages';
import { amountRead } from '../../engine/ledger';
import { Tickets } from '../../engine/tickets';
import { textEscape } from '../../pictures/drawing';
import type { Routes } from '../../server/routes';
import { scriptSend } from '../../server/scriptSend';
import { PAY, paymentPageSend } from './pages';

const SHEET_PATH = '/provider/wallet/sheet';

/**
 * The texts only tell the user what to expect. What travels on with the consent is the four
 * digits.
 */
const CARDS: [digits: string, outcome: Phrase][] = [
  ['4242', { en: 'pays at once', uk: 'платить одразу', zh: '立即付款' }],
  ['3220', { en: 'asks at the bank', uk: 'запитує в банку', zh: '需银行确认' }],
  ['0002', { en: 'is declined', uk: 'буде відхилено', zh: '会被拒绝' }],
];

const TEXTS = {
  title: { en: 'Pay Korvex', uk: 'Оплата Korvex', zh: '向 Korvex 付款' },
  card: { en: 'Card', uk: 'Картка', zh: '卡' },
  cancel: { en: 'Cancel', uk: 'Скасувати', zh: '取消' },
} satisfies Record<string, Phrase>;

/**
 * The ticker comes unread from the sheet's address, so it stays unknown until it is compared with
 * the payment's own.
 */
type Consent = { amount: Decimal; ticker: unknown; lastDigits: string };

/** The phone's wallet: each token allows one charge of the total that the sheet showed. */
export class Wallet {
  private readonly consents: Tickets<Consent>;

  constructor({ clock }: Exchange) {
    // A consent that is not used within ten minutes expires, and the payment then has to be
    // confirmed again.
    this.consents = new Tickets(clock, 10 * MINUTE);
  }

  /** What the sheet hands to the app. */
  consent(consent: Consent): GooglePayData {
    // The signature is the ticket's key and the only part by which the wallet finds the consent
    // again; the message is just a random id. The token travels as JSON text, so the receiver has
    // to parse it first.
    const token = {
      protocolVersion: 'ECv2',
      signature: this.consents.make(consent),
      signedMessage: randomUUID(),
    };
    const billingAddress = {
      address1: 'Pylimo 21',
      countryCode: 'LT',
      locality: 'Vilnius',
      postalCode: '01141',
    };
    return {
      paymentMethodData: {
        tokenizationData: { token: JSON.stringify(token) },
        info: { billingAddress },
      },
    };
  }

  /** Gives the last digits of the chosen card. */
  use(signature: unknown, amount: Decimal, ticker: string): string {
    // Taking the ticket spends it before anything is compared, so an attempt with the wrong total
    // also uses up the token.
    const consent = this.consents.take(signature);
    // A missing or expired consent fails here as well, since the optional call then gives
    // undefined. The amounts are compared as numbers, so 100 and 100.00 agree.
    if (!consent?.amount.eq(amount) || consent.ticker !== ticker) {
      fail(422, 'Confirm the payment in Google Pay again');
    }
    return consent.lastDigits;
  }
}

export function walletRoutes({ get, post }: Routes, { product }: Exchange) {
  get(SHEET_PATH, (call) => {
    const { language, query } = call;
    const options = CARDS.map(
      ([digits, outcome]) =>
        `<option value="${digits}">Visa •••• ${digits}: ${outcome[language]}</option>`,
    );
    // The total is taken from the address, which anyone can write, so it is escaped before it
    // becomes part of the page.
    const body = `<p class="total">${textEscape(`${query.value} ${query.currency}`)}</p>
<label>${TEXTS.card[language]}<select name="card">${options.join('')}</select></label>
<button id="pay" data-testid="WalletPay">${PAY[language]}</button><button class="second" onclick="window.close()">${TEXTS.cancel[language]}</button>`;
    // Posting to the full address keeps the query, so the consent is made for the same total that
    // the page showed. The opener listens for exactly this message type and closes the sheet
    // itself.
    const script = `document.querySelector('#pay').onclick = () => send(
    location.href,
    { lastDigits: document.querySelector('select').value },
    (data) => window.opener.postMessage({ type: 'payment-data', data }, location.origin),
  );`;
    return paymentPageSend(call, TEXTS.title[language], body, script);
  });

  // The amount and the currency are read from the query and only the card from the body, which
  // ties the consent to the sheet's address.
  post(SHEET_PATH, ({ body, query }) => ({
    data: product(Wallet).consent({
      amount: amountRead(query.value),
      ticker: query.currency,
      lastDigits: String(body.lastDigits),
    }),
  }));

  get('/provider/wallet/paymentRequest.js', ({ reply }) =>
    scriptSend(reply, join(__dirname, 'paymentRequest.js')),
  );
  get('/provider/risk/risk.js', ({ reply }) => scriptSend(reply, join(__dirname, 'risk.js')));
  // Any non-empty key gets a fresh device id, and a missing one is refused with 403.
  post('/provider/risk/session', ({ body }) =>
    body.key ? { id: `dsid_${randomUUID()}` } : fail(403, 'Unknown key'),
  );
}

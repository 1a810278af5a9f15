/*
 * Plays the outside parties of the card feature: a page that decides an identity check, a page
 * that shows a card’s details, the PDF terms and a partner’s shop. The first two work by tickets:
 * CardVerifier and CardIssuer make a token for an object, and the routes below take the token back
 * to reach that object. The outcome of a check is written straight into the verification that the
 * cardholder holds, so no further call carries it over. The terms are composed on request from the
 * fees and limits of the offer.
 */
import { buffer } from 'node:stream/consumers';
import type { CryptoCardDetailsForm } from '#/features/cryptoCard/core/api/cryptoCardSecrets';
import type { Account } from '../../engine/accounts';
import { HOUR, MINUTE } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import { Tickets } from '../../engine/tickets';
import { textEscape } from '../../pictures/drawing';
import { devPageSend } from '../../server/devPageSend';
import type { Routes } from '../../server/routes';
import { CardAccounts } from './CardAccounts';
import type { Card, Cardholder } from './cardTypes';
import { FEES, LIMITS, PROMOS, TERMS } from './offer';
import { formOf } from './serviceEndpoints';

/** Pages and documents of others: the identity verifier, the dollar card's issuer, the partners. */

const VERIFIER_PATH = '/provider/card-verification';
const ISSUER_PATH = '/provider/card-issuer/details';

type Verification = NonNullable<Cardholder['verification']>;

/** The service that checks who applies for the dollar card. */
export class CardVerifier {
  /**
   * From the token in a page’s path to the check it decides, for an hour.
   */
  readonly tickets: Tickets<Verification>;

  constructor(private readonly exchange: Exchange) {
    this.tickets = new Tickets(exchange.clock, HOUR);
  }

  /** The path of a new check, which takes the place of any earlier one. */
  open(owner: Account): string {
    // One object goes both to the holder and to the ticket, which is how the POST route reaches
    // the holder. After a second call the holder has a new object, so an answer to the earlier
    // page no longer changes anything for them.
    const verification: Verification = { result: 'open' };
    this.exchange.product(CardAccounts).holder(owner).verification = verification;
    return `${VERIFIER_PATH}/${this.tickets.make(verification)}`;
  }
}

/** The bank that shows a dollar card's details on a page of its own. */
export class CardIssuer {
  /**
   * Lives a minute, counted from the making of the form and not from its sending.
   */
  readonly tickets: Tickets<Card>;

  constructor({ clock }: Exchange) {
    this.tickets = new Tickets(clock, MINUTE);
  }

  /** Opens the page once, without a session. */
  form(card: Card, origin: string): CryptoCardDetailsForm {
    // Describes a form for the app to submit. The token travels in the body and so stays out of
    // the address, and the field name has to match what the POST route reads.
    return {
      url: origin + ISSUER_PATH,
      method: 'POST',
      content_type: 'application/x-www-form-urlencoded',
      form_fields: { token: this.tickets.make(card) },
    };
  }
}

/**
 * The result is posted to the page’s own path, which holds the token. The parent window hears DONE
 * only if that succeeds; a second answer meets a spent ticket and is told as an expired session.
 * The third button posts nothing, so the check stays open. Messages are addressed to the page’s
 * own origin, so a parent of another origin doesn’t get them.
 */
const VERIFIER_BODY = `<p>This page stands in for the verifier. Choose how the check ends.</p>
<button id="pass">Pass</button>
<button id="fail">Fail</button>
<button id="unavailable">Session unavailable</button>
<script>
  const unavailable = (status) => parent.postMessage({ type: 'session-unavailable', status }, location.origin);
  async function finish(result) {
    const { ok } = await act(location.pathname, { result });
    if (ok) parent.postMessage('DONE', location.origin);
    else unavailable('expired');
  }
  document.getElementById('pass').onclick = () => finish('passed');
  document.getElementById('fail').onclick = () => finish('failed');
  document.getElementById('unavailable').onclick = () => unavailable('expired');
</script>`;

/** The bank writes its labels in Georgian, and leaves `copy` to the app that shows the page. */
function issuerPage({ details: { cardNumber, cvv, expiry } }: Card): string {
  // The number is shown in groups of four, and the lookahead keeps a space from following the last
  // one: 1234567890123456 becomes 1234 5678 9012 3456. The hidden copy-target holds it without
  // spaces.
  return `<!doctype html>
<html lang="ka">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>
  html, body { height: 100%; margin: 0; }
  main { box-sizing: border-box; height: 100%; padding: 24px 20px; border-radius: 20px; display: grid; grid-template-columns: 1fr 1fr auto; align-content: space-evenly; align-items: end; gap: 16px 8px; color: #fff; background: linear-gradient(135deg, #052b33, #075e63); font: 500 18px/1.4 system-ui, sans-serif; }
  small { display: block; font-size: 12px; opacity: 0.7; }
  button { width: 36px; height: 36px; padding: 8px; border: 0; border-radius: 50%; color: inherit; background: #ffffff26; }
</style>
<main>
  <div style="grid-column: span 2"><small>ბარათის ნომერი</small>${cardNumber.replace(/\d{4}(?!$)/g, '$& ')}</div>
  <button onclick="copy()" aria-label="Copy"><svg viewBox="0 0 24 24" fill="none" stroke="currentColor" stroke-width="2"><rect x="8" y="8" width="13" height="13" rx="2"/><path d="M4 16V5a2 2 0 0 1 2-2h10"/></svg></button>
  <div><small>მოქმედების ვადა</small>${expiry}</div>
  <div><small>CVV</small>${cvv}</div>
  <span id="copy-target" hidden>${cardNumber}</span>
</main>
</html>`;
}

/**
 * The texts below quote these figures, so a change of the offer reaches the documents too.
 */
const { atmPercent, changePinInquiry, disposable, physical, reactivation } = FEES.wallester;

/**
 * Keyed by the id of an entry in TERMS. An entry there without clauses here would make its route
 * fail when the document is asked for.
 */
const DOCUMENTS: Record<string, string[]> = {
  agreement: [
    'The card spends from your main balance, in the currencies and in the order that you choose. Coins are sold at the rate of the moment.',
    'A payment is taken at once and settles when the merchant collects it. Refunds go to your first card currency.',
    'Keep the card’s number, security code and PIN to yourself.',
  ],
  fees: [
    'Amounts are in the currency of your card account. The account, a virtual card and payments are free.',
    `A physical card costs ${physical} plus delivery, a disposable card ${disposable}, a new PIN ${changePinInquiry} and reopening a closed account ${reactivation}. Cash costs ${atmPercent}%.`,
    `A card may spend ${LIMITS.daily} a day and ${LIMITS.monthly} a month.`,
  ],
};

async function documentMake(title: string, clauses: string[]): Promise<Buffer> {
  // Loaded with the first document that is asked for, so starting up doesn’t wait for the library.
  const { default: Pdf } = await import('pdfkit');
  const pdf = new Pdf({ size: 'A4', margin: 64, info: { Title: title } });
  pdf.font('Helvetica-Bold').fontSize(20).text(title).font('Helvetica').fontSize(11);
  for (const clause of clauses) pdf.moveDown().text(clause);
  // The document is a stream: without this end, the buffer below would wait forever.
  pdf.end();
  return buffer(pdf);
}

export function cardStandInRoutes({ get, post }: Routes, { product }: Exchange) {
  get(`${VERIFIER_PATH}/:token`, ({ reply }) =>
    devPageSend(reply, 'Identity check', VERIFIER_BODY),
  );

  // The ticket is taken here and not when the page is shown, so reloading the page doesn’t use up
  // the check.
  post(`${VERIFIER_PATH}/:token`, ({ body, params }) => {
    const verification =
      product(CardVerifier).tickets.take(params.token) ?? fail(410, 'This check has ended');
    // Anything other than "passed" counts as failed.
    verification.result = body.result === 'passed' ? 'passed' : 'failed';
  });

  post(ISSUER_PATH, (call) => {
    // Taking the ticket spends it, so sending the same form again gets 403.
    const card =
      product(CardIssuer).tickets.take(formOf(call).token) ?? fail(403, 'This form has expired');
    // The page holds the full number and the security code, so browsers are told to keep no copy.
    return call.reply
      .type('text/html; charset=utf-8')
      .header('cache-control', 'no-store')
      .send(issuerPage(card));
  });

  // The English title is used because the built-in Helvetica has no Cyrillic or Chinese glyphs.
  for (const { file, id, title } of TERMS) {
    get(`/card/${file}`, async ({ reply }) =>
      reply.type('application/pdf').send(await documentMake(title.en, DOCUMENTS[id]!)),
    );
  }

  get('/dev/partner/:id', ({ params, query, reply }) => {
    const { percent } = PROMOS.find(({ id }) => id === params.id) ?? fail(404, 'Not found');
    // The code comes from the address and lands in HTML, hence the escaping. Without a code the
    // paragraph is left out.
    const code = query.code ? `<p class="code">${textEscape(query.code)}</p>` : '';
    return devPageSend(
      reply,
      'Partner’s shop',
      `<p>This page stands in for the shop. Cardholders get ${percent}% off.</p>${code}`,
    );
  });
}

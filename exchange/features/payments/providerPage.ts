import type { Exchange } from '../../engine/Exchange';
import { textEscape } from '../../pictures/drawing';
import type { Call, Routes } from '../../server/routes';
import { type Card, Cards } from './cards';
import { Payments } from './Payments';
import { paymentPageSend } from './pages';
import { type Provider, Providers } from './providers';

const PAY_PATH = '/provider/pay/:provider';
const RESULT_PATH = '/provider/paid/:id';

const NEW_CARD = `<div id="new">
<label>Card number<input name="cardNumber" inputmode="numeric" autocomplete="off"></label>
<label>Expires<input name="expiry" placeholder="MM/YY" autocomplete="off"></label>
</div>
<label>Security code<input name="cvv" type="password" inputmode="numeric" maxlength="4" autocomplete="off" required></label>`;

const PAY_SCRIPT = `const form = document.forms[0];
  form.onchange = () => document.querySelector('#new')?.toggleAttribute('hidden', !!form.cardToken.value);
  form.onchange();
  form.onsubmit = (event) => {
    event.preventDefault();
    send(location.pathname, Object.fromEntries(new FormData(form)), ({ next }) => location.replace(next));
  };`;

const RESULT_SCRIPT = `const check = async () => {
    const answer = await fetch('/v2/deposits/' + location.pathname.split('/').pop()).catch(() => null);
    const { status = 'pending', id, ticker, credited } = answer?.ok ? (await answer.json()).data : {};
    if (status === 'pending') return setTimeout(check, 500);
    document.querySelector('h1').textContent =
      status === 'success' ? 'Paid' : 'Declined. Nothing was charged.';
    if (status !== 'success') return document.querySelector('button').removeAttribute('style');
    const message = { type: 'depositSuccess', id, ticker, amount: credited };
    parent.postMessage(JSON.stringify(message), location.origin);
  };
  check();`;

function termsText({ terms, ticker }: Provider): string {
  const schedules = Object.entries(terms.options?.additional ?? { Fee: terms });
  const lines = schedules.map(([name, { fixedFee, flexPercent, maxAmount, minAmount }]) => {
    const fee = `${flexPercent ?? 0}%${fixedFee ? ` + ${fixedFee} ${ticker}` : ''}`;
    return textEscape(`${name}: ${fee}. From ${minAmount} to ${maxAmount} ${ticker}.`);
  });
  return lines.join('<br>');
}

function cardFields(saved: Card[]): string {
  const options = saved.map(
    ({ id, mask, scheme }) => `<option value="${id}">${scheme} •••• ${mask.slice(-4)}</option>`,
  );
  return `<label>Card<select name="cardToken">${options.join('')}<option value="">Another card</option></select></label>${NEW_CARD}`;
}

/** A provider's own checkout, which the app shows in a web view. */
export function providerPageRoutes({ get, post }: Routes, { product }: Exchange) {
  const cards = product(Cards);
  const providers = product(Providers);

  const cardRead = ({ account, body }: Pick<Call, 'account' | 'body'>): Card => {
    if (body.cardToken) return cards.get(account, body.cardToken);
    const [expiryMonth, year] = String(body.expiry).split('/');
    const cardNumber = String(body.cardNumber).replaceAll(' ', '');
    return cards.register(account, { cardNumber, expiryMonth, expiryYear: `20${year}` });
  };

  get(PAY_PATH, (call) => {
    const { account, params } = call;
    const provider = providers.get(params.provider);
    const usable = cards.saved(account).filter((card) => !cards.isExpired(card));
    const body = `<form>
<label>Amount in ${provider.ticker}<input name="amount" inputmode="decimal" autocomplete="off" required></label>
<p class="quiet">${termsText(provider)}</p>
${provider.kind === 'card' ? cardFields(usable) : ''}
<button>Pay</button>
</form>`;
    return paymentPageSend(call, provider.name, body, PAY_SCRIPT);
  });

  post(PAY_PATH, (call) => {
    const { account, body, params } = call;
    const card = providers.get(params.provider).kind === 'card' ? cardRead(call) : undefined;
    if (card) cards.cvvReceive(card, body.cvv);
    const { bankPage, returnPath } = product(Payments).pay({
      account,
      providerId: params.provider,
      amount: String(body.amount).replace(',', '.'),
      beneficiary: { cardToken: card?.id },
      returnPath: (id) => RESULT_PATH.replace(':id', id),
    });
    return { data: { next: bankPage ?? returnPath } };
  });

  get(RESULT_PATH, (call) => {
    const { account, params } = call;
    const again = PAY_PATH.replace(
      ':provider',
      product(Payments).get(account, params.id).provider.id,
    );
    const body = `<button style="display: none" onclick="location.replace('${again}')">Try again</button>`;
    return paymentPageSend(call, 'Waiting for the bank…', body, RESULT_SCRIPT);
  });
}

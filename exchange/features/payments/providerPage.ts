/*
 * Serves the checkout pages of the fiat payment providers. The payment page shows a form with the
 * amount, the fees and, for a card provider, the card fields. Posting it registers or finds the
 * card, starts the payment through Payments and answers with the next address: the bank's page if
 * there is one, otherwise the result page. The result page asks for the deposit's status until it
 * is settled, then tells the parent window of a success or offers another try.
 */
import type { Exchange } from '../../engine/Exchange';
import type { Language, Phrase } from '../../engine/languages';
import { textEscape } from '../../pictures/drawing';
import type { Call, Routes } from '../../server/routes';
import { type Card, Cards } from './cards';
import { Payments } from './Payments';
import { PAY, paymentPageSend } from './pages';
import { type Provider, Providers } from './providers';

const PAY_PATH = '/provider/pay/:provider';
const RESULT_PATH = '/provider/paid/:id';

const TEXTS = {
  amount: { en: 'Amount in', uk: 'Сума в', zh: '金额' },
  card: { en: 'Card', uk: 'Картка', zh: '卡' },
  another: { en: 'Another card', uk: 'Інша картка', zh: '其他卡' },
  number: { en: 'Card number', uk: 'Номер картки', zh: '卡号' },
  expiry: { en: 'Expires', uk: 'Діє до', zh: '有效期' },
  cvv: { en: 'Security code', uk: 'Код безпеки', zh: '安全码' },
  waiting: { en: 'Waiting for the bank…', uk: 'Чекаємо на банк…', zh: '正在等待银行…' },
  paid: { en: 'Paid', uk: 'Сплачено', zh: '已付款' },
  declined: {
    en: 'Declined. Nothing was charged.',
    uk: 'Відхилено. Гроші не списано.',
    zh: '已拒绝。未扣款。',
  },
  again: { en: 'Try again', uk: 'Спробувати ще раз', zh: '重试' },
} satisfies Record<string, Phrase>;

const newCard = (language: Language) => `<div id="new">
<label>${TEXTS.number[language]}<input name="cardNumber" inputmode="numeric" autocomplete="off"></label>
<label>${TEXTS.expiry[language]}<input name="expiry" placeholder="MM/YY" autocomplete="off"></label>
</div>
<label>${TEXTS.cvv[language]}<input name="cvv" type="password" inputmode="numeric" maxlength="4" autocomplete="off" required></label>`;

/**
 * Choosing a saved card hides the fields for a new one, and the handler also runs once at the
 * start because a saved card may be preselected. Where a provider has no card fields, the optional
 * call stops before form.cardToken is read. The replace call keeps the form out of the browser's
 * history, so going back does not lead to a second payment.
 */
const PAY_SCRIPT = `const form = document.forms[0];
  form.onchange = () => document.querySelector('#new')?.toggleAttribute('hidden', !!form.cardToken.value);
  form.onchange();
  form.onsubmit = (event) => {
    event.preventDefault();
    send(location.pathname, Object.fromEntries(new FormData(form)), ({ next }) => location.replace(next));
  };`;

/**
 * A failed request or a refused answer is read as pending, so a lost connection only delays the
 * result, and the script asks again after half a second. The deposit's id is the last part of the
 * page's path. The two texts land inside single quotes of the script, so a translation with a
 * straight apostrophe would break it.
 */
const resultScript = (language: Language) => `const check = async () => {
    const answer = await fetch('/v2/deposits/' + location.pathname.split('/').pop()).catch(() => null);
    const { status = 'pending', id, ticker, credited } = answer?.ok ? (await answer.json()).data : {};
    if (status === 'pending') return setTimeout(check, 500);
    document.querySelector('h1').textContent =
      status === 'success' ? '${TEXTS.paid[language]}' : '${TEXTS.declined[language]}';
    if (status !== 'success') return document.querySelector('button').removeAttribute('style');
    const message = { type: 'depositSuccess', id, ticker, amount: credited };
    parent.postMessage(JSON.stringify(message), location.origin);
  };
  check();`;

const TERMS: Readonly<Record<Language, (min: string, max: string, ticker: string) => string>> = {
  en: (min, max, ticker) => `From ${min} to ${max} ${ticker}.`,
  uk: (min, max, ticker) => `Від ${min} до ${max} ${ticker}.`,
  zh: (min, max, ticker) => `${min} 至 ${max} ${ticker}。`,
};
const FEE: Phrase = { en: 'Fee', uk: 'Комісія', zh: '手续费' };

/**
 * Writes one line for each fee schedule. A card provider has one per scheme, such as "Mastercard:
 * 2% + 0.25 EUR. From 15 to 8000 EUR.", while a provider without schedules gets a single line
 * headed by the word for a fee.
 */
function termsText({ terms, ticker }: Provider, language: Language): string {
  const schedules = Object.entries(terms.options?.additional ?? { [FEE[language]]: terms });
  const lines = schedules.map(([name, { fixedFee, flexPercent, maxAmount, minAmount }]) => {
    const fee = `${flexPercent ?? 0}%${fixedFee ? ` + ${fixedFee} ${ticker}` : ''}`;
    // Each line is escaped before the join, since escaping the whole text would turn the line
    // breaks into visible tags.
    return textEscape(
      `${name}: ${fee}. ${TERMS[language](`${minAmount}`, `${maxAmount}`, ticker)}`,
    );
  });
  return lines.join('<br>');
}

/**
 * Saved cards come first, so the browser preselects one if there is any. The last option has an
 * empty value, by which both the page's script and cardRead know that a new card is being typed.
 */
function cardFields(saved: Card[], language: Language): string {
  const options = saved.map(
    ({ id, mask, scheme }) => `<option value="${id}">${scheme} •••• ${mask.slice(-4)}</option>`,
  );
  return `<label>${TEXTS.card[language]}<select name="cardToken">${options.join('')}<option value="">${TEXTS.another[language]}</option></select></label>${newCard(language)}`;
}

/** A provider's own checkout, which the app shows in a web view. */
export function providerPageRoutes({ get, post }: Routes, { product }: Exchange) {
  const cards = product(Cards);
  const providers = product(Providers);

  // A chosen saved card wins over anything typed. Otherwise "07/99" is split into month 07 and
  // year 2099, and the spaces in the number are dropped before the card is registered.
  const cardRead = ({ account, body }: Pick<Call, 'account' | 'body'>): Card => {
    if (body.cardToken) return cards.get(account, body.cardToken);
    const [expiryMonth, year] = String(body.expiry).split('/');
    const cardNumber = String(body.cardNumber).replaceAll(' ', '');
    return cards.register(account, { cardNumber, expiryMonth, expiryYear: `20${year}` });
  };

  get(PAY_PATH, (call) => {
    const { account, language, params } = call;
    const provider = providers.get(params.provider);
    // Expired cards stay saved but are not offered for payment.
    const usable = cards.saved(account).filter((card) => !cards.isExpired(card));
    const body = `<form>
<label>${TEXTS.amount[language]} ${provider.ticker}<input name="amount" inputmode="decimal" autocomplete="off" required></label>
<p class="quiet">${termsText(provider, language)}</p>
${provider.kind === 'card' ? cardFields(usable, language) : ''}
<button>${PAY[language]}</button>
</form>`;
    return paymentPageSend(call, provider.name, body, PAY_SCRIPT);
  });

  post(PAY_PATH, (call) => {
    const { account, body, params } = call;
    const card = providers.get(params.provider).kind === 'card' ? cardRead(call) : undefined;
    // The payment below is given only the card's id, so the security code has to reach the card
    // before it starts.
    if (card) cards.cvvReceive(card, body.cvv);
    // A decimal comma is accepted, so "12,50" is paid as 12.50.
    const { bankPage, returnPath } = product(Payments).pay({
      account,
      providerId: params.provider,
      amount: String(body.amount).replace(',', '.'),
      beneficiary: { cardToken: card?.id },
      // A function, because the deposit's id exists only once the payment has been made.
      returnPath: (id) => RESULT_PATH.replace(':id', id),
    });
    return { data: { next: bankPage ?? returnPath } };
  });

  get(RESULT_PATH, (call) => {
    const { account, language, params } = call;
    // Looking the deposit up by its owner gives the provider it was paid with, so another try
    // leads back to the same form.
    const again = PAY_PATH.replace(
      ':provider',
      product(Payments).get(account, params.id).provider.id,
    );
    // The button starts hidden, and the result script shows it by removing the style when the
    // payment did not succeed.
    const body = `<button style="display: none" onclick="location.replace('${again}')">${TEXTS.again[language]}</button>`;
    return paymentPageSend(call, TEXTS.waiting[language], body, resultScript(language));
  });
}

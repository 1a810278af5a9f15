/*
 * Takes deposits of fiat money and plays the bank that approves them. A deposit request starts a
 * payment and tells the app whether to send the customer to the bank's page. That page finds the
 * payment by the key in its path, posts the decision to the same path, and moves on to the
 * payment's return path. The controls at the end work on the same payments and providers, so
 * development tools can hold, settle or decline a payment without the page.
 */
import type {
  PaymentDeposit,
  PaymentDepositResult,
} from '#/features/deposit/core/api/fiatDeposits';
import type { DepositProvider, DepositSettings } from '#/features/deposit/core/depositSettings';
import type { Whose } from '../../controlClient';
import type { Account } from '../../engine/accounts';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import type { Phrase } from '../../engine/languages';
import { textEscape } from '../../pictures/drawing';
import type { Routes } from '../../server/routes';
import { siteOf } from '../../server/visitor';
import { Cards } from './cards';
import { BANK_PAGE_PATH, type Payment, Payments, paymentRedirect, paymentStatus } from './Payments';
import { decisionButtons, decisionScript, NOTHING, paymentPageSend } from './pages';
import { Providers, providerTermsFor } from './providers';

/**
 * `credited` is worked out from the charge, not from the deposit's status: 100 with a fee of 2
 * reads 98 even while the payment is pending or after it was canceled.
 */
function paymentRecord(payment: Payment): PaymentDeposit {
  const { id, amount, fee, provider } = payment;
  return {
    id,
    status: paymentStatus(payment),
    ticker: provider.ticker,
    amount: amount.toFixed(),
    credited: amount.minus(fee).toFixed(),
  };
}

export function fiatDepositsRoutes({ get, post }: Routes, { product }: Exchange) {
  const payments = product(Payments);
  const providers = product(Providers);

  /** For a currency, or with a card for one provider, whose id then stands in `ticker`. */
  get('/v2/deposits/settings', (call): { data: DepositSettings } => {
    const { cardToken, ticker } = call.query;
    // Only a missing token asks for the whole currency; an empty one goes on to the card lookup.
    if (cardToken === undefined) {
      return {
        data: Object.fromEntries(
          providers.of(ticker).map((each) => [each.id, providers.termsOf(call.viewer, each)]),
        ),
      };
    }
    const provider = providers.get(ticker);
    const { scheme } = product(Cards).get(call.account, cardToken);
    // The card's scheme selects the terms. The answer keeps the shape of the other branch, with a
    // single provider in it.
    return { data: { [provider.id]: providerTermsFor(provider, scheme) } };
  });

  post('/v2/deposits', ({ account, body, request }): { data: PaymentDepositResult } => {
    const { amount, beneficiary, paymentMethod } = body;
    // Without `buys`, the deposit is opened in the provider's own currency.
    const payment = payments.pay({ account, amount, beneficiary, providerId: paymentMethod });
    return { data: { id: payment.id, ...paymentRedirect(payment, siteOf(request).origin) } };
  });

  get('/v2/deposits/:id', ({ account, params }) => ({
    data: paymentRecord(payments.get(account, params.id)),
  }));
}

const BANK = {
  over: { en: 'This payment is over.', uk: 'Цей платіж завершено.', zh: '此付款已结束。' },
  asks: {
    en: 'Korvex asks your bank for',
    uk: 'Korvex просить у вашого банку',
    zh: 'Korvex 向您的银行请求',
  },
  approve: { en: 'Approve this payment?', uk: 'Підтвердити цей платіж?', zh: '批准此付款吗？' },
  back: { en: 'Back to Korvex', uk: 'Назад до Korvex', zh: '返回 Korvex' },
} satisfies Record<string, Phrase>;

export function bankPageRoutes({ get, post }: Routes, { product }: Exchange) {
  const payments = product(Payments);

  get(BANK_PAGE_PATH, (call) => {
    const { language, params } = call;
    const payment = payments.bankPages.find(params.key);
    // The key may have lapsed or the bank may have answered already; both show a page without
    // buttons. An approved payment on hold also counts as answered, though its deposit is still
    // pending.
    if (!payment || payment.isAnswered) {
      return paymentPageSend(call, NOTHING[language], `<p>${BANK.over[language]}</p>`);
    }
    // The page takes its body as HTML, so the text is escaped first.
    const total = textEscape(`${payment.amount.toFixed(2)} ${payment.provider.ticker}`);
    const body = `<p>${BANK.asks[language]}</p><p class="total">${total}</p>${decisionButtons(language)}`;
    // This is source text for the browser, called with the `data` of the post route below.
    // `replace` takes the bank's page out of the history, so going back doesn't return to it.
    const script = decisionScript('({ returnPath }) => location.replace(returnPath)');
    return paymentPageSend(call, BANK.approve[language], body, script);
  });

  post(BANK_PAGE_PATH, ({ body, params }) => {
    const payment = payments.bankPages.find(params.key) ?? fail(404, 'This payment is over');
    // Only a literal true approves; a missing or different value declines. A repeated decision
    // changes nothing, because `answer` ignores it, and the customer is still sent on.
    payments.answer(payment, body.isApproved === true);
    return { data: { returnPath: payment.returnPath } };
  });

  // Where `pay` sends the customer when the caller names no other path.
  get('/payment/return', (call) => paymentPageSend(call, BANK.back[call.language], ''));
}

export function paymentsControls({ deposits, product }: Exchange) {
  /** The latest, unless one is named. */
  const depositOf = (account: Account, id: string | undefined) => {
    const payments = product(Payments);
    const payment = id ? payments.get(account, id) : payments.of(account)[0];
    // An account without payments has no first entry, which ends here as a 404.
    return (payment ?? fail(404, 'No payment yet')).deposit;
  };
  type Options = NonNullable<DepositProvider['options']>;
  return {
    /** While it is on, approved payments stay pending until they are settled or declined. */
    'payment-hold': ({ isOn = true }: { isOn?: boolean }, { account }: Whose) => {
      // Turning the hold off doesn't settle what was approved meanwhile: the bank's one answer is
      // spent, so those payments need 'payment-settle' or 'payment-decline'.
      product(Payments).held[isOn ? 'add' : 'delete'](account);
    },
    'payment-settle': ({ id }: { id?: string }, { account }: Whose) => {
      // Goes to the deposit directly, past `Payments.answer`, which would ignore a held payment as
      // already answered.
      deposits.settle(depositOf(account, id));
    },
    'payment-decline': ({ id }: { id?: string }, { account }: Whose) => {
      deposits.cancel(depositOf(account, id));
    },
    'provider-options': ({ id, options }: { id: string; options: Options }) => {
      const { terms } = product(Providers).get(id);
      // Options that aren't named keep their values. The terms belong to the provider, so the
      // change isn't limited to one account.
      terms.options = { ...terms.options, ...options };
    },
    'provider-restrict': ({ ids }: { ids: string[] }, { account }: Whose) => {
      // The new list replaces the earlier one instead of adding to it.
      product(Providers).restricted.set(account, ids);
    },
  };
}

/**
 * The types follow from the object returned above, so a control added there is typed for the
 * client too.
 */
declare module '../../controlClient' {
  interface Controls extends ReturnType<typeof paymentsControls> {}
}

/*
 * Answers the quote endpoints by handing the work to `Offers`, which holds the quotes by account.
 * Reading and creating a quote both end in `activeQuoteRecord`, so the client gets the same shape
 * from either. A shared wrapper registers each route and checks the permission before the answer
 * is worked out. The seed prepares an account that can pay, and the control plans a cancellation
 * that `Offers` keeps.
 */
import type { RfqActiveQuote, RfqEligibility } from '#/features/rfq/core/api/rfqQuote';
import type { RfqAutoCancelReason } from '#/features/rfq/core/rfqEnums';
import type { Whose } from '../../controlClient';
import type { Account } from '../../engine/accounts';
import { DAY, SECOND } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import type { Seeding } from '../../engine/seeding';
import type { Call, Routes } from '../../server/routes';
import { siteOf } from '../../server/visitor';
import { BillingAddresses, billingAddressSeed } from '../billingAddress';
import { Cards } from '../payments/cards';
import { paymentRedirect } from '../payments/Payments';
import { Verifications } from '../verification/Verifications';
import { Offers, quoteIsBeingPaid } from './Offers';

function activeQuoteRecord(account: Account, { clock, product }: Exchange): RfqActiveQuote {
  const quote = product(Offers).quotes.get(account);
  const kycStatus = product(Verifications).isVerified(account) ? 'verified' : 'required';
  // This also catches an account without a quote, whose last status is then null. A quote that is
  // no longer unpaid is reduced to its status.
  if (quote?.status !== 'unpaid') {
    return { quote: null, lastQuoteStatus: quote?.status ?? null, kycStatus, payment: null };
  }
  // The time left is cut to whole seconds and stops at 0, so a quote whose payment outlasts its
  // expiry doesn't show a negative time. `payment` stays null until one was tried; a tried one
  // that isn't under way counts as declined.
  return {
    quote: {
      id: quote.id,
      amount: quote.amount.toFixed(),
      from: quote.from,
      to: quote.to,
      receiveAmount: quote.receiveAmount.toFixed(),
      rate: quote.rate.toFixed(),
      secondsRemaining: Math.max(Math.floor((quote.expiresAt - clock.now()) / SECOND), 0),
    },
    lastQuoteStatus: quote.status,
    kycStatus,
    payment: quote.payment && (quoteIsBeingPaid(quote) ? 'processing' : 'declined'),
  };
}

export function rfqRoutes(routes: Routes, exchange: Exchange) {
  const offers = exchange.product(Offers);
  /** Where the offer is switched off, its endpoints don't exist. */
  const add = (method: keyof Routes, path: string, answer: (call: Call) => unknown) =>
    routes[method](`/v2/convert/rfq${path}`, (call) => {
      // A permission that isn't set counts as enabled; any other value, such as `hidden`, gives a
      // 404.
      if ((exchange.permissions.rfq ?? 'enabled') !== 'enabled')
        fail(404, 'This offer isn’t available');
      // JSON leaves out undefined values, so an answer without a value goes out as an explicit
      // null.
      return { data: answer(call) ?? null };
    });

  add('get', '/currencies', () => offers.currencies());

  add('get', '/rate', ({ query }) => offers.termsShow(query.from, query.to));

  add('get', '/eligibility', ({ account }): RfqEligibility => {
    // Eligibility is the absence of a reason, so the two fields can't contradict each other.
    const reason = offers.ineligibility(account);
    return { eligible: !reason, reason };
  });

  add('get', '/quote', ({ account }) => activeQuoteRecord(account, exchange));

  add('post', '/quote', ({ account, body }) => {
    // Creation comes first, so that the record below shows the new quote.
    offers.create(account, body);
    return activeQuoteRecord(account, exchange);
  });

  add('delete', '/quote', ({ account }) => offers.cancel(account));

  add('post', '/quote/pay', ({ account, body, request }) =>
    paymentRedirect(offers.pay(account, body), siteOf(request).origin),
  );
}

/** `offer@` joined yesterday and has all that paying a quote needs. */
export function rfqSeed({ clock, demo, product }: Exchange, seed: Seeding) {
  // The main demo account's address is copied below, and the `!` there relies on this seed having
  // run.
  seed.needs(billingAddressSeed);
  const account = seed.account('offer', {}, { age: DAY });
  const addresses = product(BillingAddresses).byAccount;
  // The spread gives the account an address object of its own, not the one that the main account
  // holds.
  addresses.set(account, { ...addresses.get(demo.main)! });
  product(Cards).register(account, {
    cardName: 'Everyday',
    cardNumber: '4242424242424242',
    expiryMonth: '12',
    expiryYear: String(new Date(clock.now()).getUTCFullYear() + 3),
    isSaveCard: true,
  });
}

export function rfqControls({ product }: Exchange) {
  return {
    /** The account's quote will be cancelled for this reason when it is to be paid. */
    'rfq-auto-cancel': ({ reason }: { reason: RfqAutoCancelReason }, { account }: Whose) =>
      void product(Offers).doomed.set(account, reason),
  };
}

/**
 * Merges this control into the shared interface, so that callers get its name and arguments
 * type-checked.
 */
declare module '../../controlClient' {
  interface Controls extends ReturnType<typeof rfqControls> {}
}

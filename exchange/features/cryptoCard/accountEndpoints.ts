/*
 * Registers the HTTP endpoints for the card offer and for a user's card accounts, terms, settings,
 * identity checks and referrals. The handlers read path parameters and bodies, hand them to the
 * shared `CardAccounts` product and turn what comes back into the plain records of the client's
 * API types. Account routes start from the caller's `account` and reach a card account by
 * currency, by provider or by id. A refusal leaves through `fail`, which doesn't return, so a
 * handler that writes has to finish its checks first.
 */
import type {
  CryptoCardAccount,
  CryptoCardSetting,
  CryptoCardTerm,
} from '#/features/cryptoCard/core/api/cryptoCardAccounts';
import type {
  CryptoCardKycReferral,
  CryptoCardReferral,
} from '#/features/cryptoCard/core/api/cryptoCardOnboarding';
import type {
  CryptoCardBenefits,
  CryptoCardFeature,
  CryptoCardFeatureFlags,
} from '#/features/cryptoCard/core/api/cryptoCardService';
import type { Account } from '../../engine/accounts';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import type { Call, Routes } from '../../server/routes';
import { CardAccounts, providerRead, referralCodeOf } from './CardAccounts';
import { aggregatorsFor } from './Cards';
import type { CardAccount } from './cardTypes';
import {
  CASHBACK,
  CASHBACK_CATEGORIES,
  DELIVERY_COUNTRIES,
  FEES,
  LIMITS,
  PROVIDERS,
  SKIN_FIRST,
  skinRecord,
  TERMS,
} from './offer';
import { originOf, serviceEndpoints } from './serviceEndpoints';
import { CardVerifier } from './standIns';

const GLOBAL_PERCENT_SETTING = 'use_global_cashback_percent';

/**
 * The account has an id before anyone applies for it, but the client isn't told that id while the
 * status is `not_initiated`. Listing the fields by hand keeps the owner, the payments and the
 * other internals out of the answer.
 */
function accountRecord(cardAccount: CardAccount): CryptoCardAccount {
  const { currency, details, documentExpiryDate, id, migration, provider, status } = cardAccount;
  return {
    accountId: status === 'not_initiated' ? '' : id,
    currency,
    provider,
    status,
    details,
    documentExpiryDate,
    migration,
  };
}

/**
 * The title follows the language of the call and the link follows its origin, so the records are
 * built afresh for the call. Acceptance comes from the account, and two accounts of one user can
 * differ in it.
 */
function termRecords(
  { acceptedTerms }: CardAccount,
  call: Pick<Call, 'language' | 'request'>,
): CryptoCardTerm[] {
  const origin = originOf(call);
  return TERMS.map(({ file, id, title }) => ({
    id,
    title: title[call.language],
    url: `${origin}/cdn/card/${file}`,
    isAccepted: acceptedTerms.has(id),
  }));
}

/**
 * The account keeps a boolean while the client exchanges numbers: `isGlobal` true goes out as 1,
 * false as 0.
 */
function settingRecords({ cashback }: CardAccount): CryptoCardSetting[] {
  return [{ name: GLOBAL_PERCENT_SETTING, value: Number(cashback.isGlobal) }];
}

/** What the service offers; guests may read it. */
export function cardOfferRoutes(routes: Routes, exchange: Exchange) {
  const { get } = serviceEndpoints(routes, exchange);
  const accounts = exchange.product(CardAccounts);

  get('/status', () => ({ mode: accounts.isInMaintenance ? 'maintenance' : 'normal' }));
  get('/feature-flags', (): CryptoCardFeatureFlags => ({ feature_flags: accounts.flags }));
  get('/features', (): CryptoCardFeature[] => [{ label: 'global_cashback' }]);
  // The flags are looked up at request time, so a change made by the `card-flags` control shows in
  // the next answer. `enabled` decides here; `visible` has no say.
  get('/providers', () => PROVIDERS.filter((provider) => accounts.flags[provider].enabled));
  get('/providers/:provider/fees', ({ params }) => FEES[providerRead(params.provider)]);
  // The list is the same whichever provider is named. `providerRead` runs first for its check of
  // the name, and its result is then dropped.
  get(
    '/providers/:provider/cashback-categories',
    ({ params }) => providerRead(params.provider) && CASHBACK_CATEGORIES,
  );

  get(
    '/providers/:provider/benefits',
    (call): CryptoCardBenefits => ({
      disposableCardImage: skinRecord('disposable', originOf(call)).imageUrlFront,
      skin: skinRecord(SKIN_FIRST[providerRead(call.params.provider)], originOf(call)),
      cashbackMaxCategories: CASHBACK.categoriesMax,
      globalCashbackPercent: CASHBACK.globalPercent,
      dailyLimit: LIMITS.daily,
      monthlyLimit: LIMITS.monthly,
    }),
  );

  get('/delivery/countries', () => DELIVERY_COUNTRIES.map((code) => ({ code })));
  get('/delivery/aggregators', ({ query }) => aggregatorsFor(query.country));
}

export function cardAccountRoutes(routes: Routes, exchange: Exchange) {
  const { get, patch, post, put } = serviceEndpoints(routes, exchange);
  const accounts = exchange.product(CardAccounts);
  // Accounts are found by currency, so a provider's name is first turned into the currency of its
  // fees: `brenholt`, for one, leads to the dollar account.
  const withProvider = (owner: Account, name: unknown) =>
    accounts.of(owner, FEES[providerRead(name)].currency);

  get('/accounts', ({ account }) => accounts.holder(account).cardAccounts.map(accountRecord));

  // `open` changes the account in place. The record has to be made afterwards to carry the new
  // status, such as `pending`.
  post('/accounts', ({ account, body }) => {
    const cardAccount = withProvider(account, body.provider);
    accounts.open(cardAccount);
    return accountRecord(cardAccount);
  });

  post('/reactivation', ({ account, body }) =>
    accountRecord(accounts.reactivate(account, body.accountId, body.currency)),
  );
  post('/migration', ({ account }) => accountRecord(accounts.migrate(account)));

  get('/providers/:provider/terms', (call) =>
    termRecords(withProvider(call.account, call.params.provider), call),
  );

  post('/providers/:provider/terms', (call) => {
    const cardAccount = withProvider(call.account, call.params.provider);
    const { acceptedTermIds: ids } = call.body;
    // Without `acceptedTermIds` the whole list is accepted; with an array, just the terms named in
    // it; with another kind of value, none. Walking through `TERMS` rather than the ids leaves
    // unknown ids out of the set. Nothing here withdraws an earlier acceptance.
    for (const { id } of TERMS) {
      if (ids === undefined || (Array.isArray(ids) && ids.includes(id)))
        cardAccount.acceptedTerms.add(id);
    }
    return termRecords(cardAccount, call);
  });

  get('/accounts/:accountId/settings', ({ account, params }) =>
    settingRecords(accounts.get(account, params.accountId)),
  );

  patch('/accounts/:accountId/settings', ({ account, body, params }) => {
    const cardAccount = accounts.usable(account, params.accountId);
    // The comparison is strict, so `true` or `'1'` is refused as well, and the setting stays as it
    // was.
    if (body.name !== GLOBAL_PERCENT_SETTING || (body.value !== 0 && body.value !== 1))
      fail(422, 'There is no such setting');
    cardAccount.cashback.isGlobal = body.value === 1;
    return settingRecords(cardAccount);
  });

  get('/kyc/assert', ({ account }) => accounts.identityRequire(account));

  // The verifier gives a path, which the origin makes into a full address. The outcome is posted
  // to that page; the client must then call `/kyc/session/complete` for it to count towards an
  // account.
  post('/kyc/session', (call) => ({
    frameUrl: originOf(call) + exchange.product(CardVerifier).open(call.account),
  }));
  post('/kyc/session/complete', ({ account }) => accounts.verificationComplete(account));

  const savedReferral = (owner: Account): CryptoCardKycReferral => {
    const { referrer } = accounts.holder(owner);
    return { referralCode: referrer && referralCodeOf(referrer) };
  };

  get('/kyc/referral', ({ account }) => savedReferral(account));

  put('/kyc/referral', ({ account, body }) => {
    const holder = accounts.holder(account);
    // The code is read before the two conflicts are looked at, and the referrer is saved after all
    // three, so a refused call leaves the holder unchanged.
    const referrer = accounts.referrerRead(account, body.referralCode);
    if (holder.referrer) fail(409, 'You have used a referral code already', { code: 'REF003' });
    // Cards of the dollar account count here; a euro card doesn't stand in the way of a code.
    if (accounts.of(account, 'USD').cards.length > 0)
      fail(409, 'You have a card already', { code: 'REF004' });
    holder.referrer = referrer;
    return savedReferral(account);
  });

  get('/referral', (call): CryptoCardReferral => {
    const code = referralCodeOf(call.account);
    return {
      code,
      link: `${originOf(call)}/card-referral/${code}`,
      invitedCount: accounts.invitedCount(call.account),
    };
  });

  // `void` drops the referrer that was found, so another user's account never gets into the
  // answer. That the call succeeds is the whole message.
  post(
    '/referral/validate',
    ({ account, body }) => void accounts.referrerRead(account, body.referralCode),
  );
}

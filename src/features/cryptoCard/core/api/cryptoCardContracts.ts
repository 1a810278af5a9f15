/*
 * Describes the operations of the card service as plain data: method, path and payload. The
 * functions here send nothing; a query or mutation passes the contract to `httpContractExecute`,
 * and may add options to it first. They share one helper, which adds the version prefix, fills the
 * ids into the path and decides where the payload goes. The payloads are typed loosely as
 * `object`, so their exact shape is up to the callers.
 */
import { fillPath } from '#/shared/api/core/contract/fillPath';
import type { HttpContract } from '#/shared/api/core/contract/httpContract';
import type { HttpMethod, HttpSearchParams } from '#/shared/api/core/http/httpRequest';

/** An operation of the card service. The `payload` of a GET goes into the address. */
function call(
  method: HttpMethod,
  template: string,
  ids: Record<string, string> = {},
  payload?: object,
): HttpContract {
  // The names in `ids` must match the placeholders of the template: `/3ds/:id` with `{ id: '7' }`
  // becomes `/v2/3ds/7`.
  const path = fillPath(`/v2${template}`, ids);
  const sent = method === 'GET' ? { params: payload as HttpSearchParams } : { body: payload };
  // Spreading `undefined` adds nothing, so a call without a payload has neither a `params` nor a
  // `body` key. An empty object is truthy and is sent as one.
  return { method, service: 'cryptoCard', path, ...(payload && sent) };
}

const ACCOUNT = '/accounts/:accountId';
/**
 * Includes the account's placeholder, so paths built on it need both `accountId` and `cardId`.
 */
const CARD = `${ACCOUNT}/cards/:cardId`;

// Accounts, terms and the service itself

export const getCryptoCardAccounts = () => call('GET', '/accounts');
/**
 * The empty `ids` hold the third place; without them the body would be taken for path ids.
 */
export const createCryptoCardAccount = (body: object) => call('POST', '/accounts', {}, body);
/**
 * The path names no account: which one is meant, and the currency for the fee, are in the body.
 */
export const reactivateCryptoCardAccount = (body: object) =>
  call('POST', '/reactivation', {}, body);
export const migrateCryptoCardAccount = () => call('POST', '/migration');
export const getCryptoCardAccountSettings = (accountId: string) =>
  call('GET', `${ACCOUNT}/settings`, { accountId });
/**
 * The body is a single setting with its name and value, not the whole list.
 */
export const updateCryptoCardAccountSetting = (accountId: string, body: object) =>
  call('PATCH', `${ACCOUNT}/settings`, { accountId }, body);
export const getCryptoCardProviders = () => call('GET', '/providers');
export const getCryptoCardTerms = (provider: string) =>
  call('GET', '/providers/:provider/terms', { provider });
/**
 * An undefined body is left out of the contract, which stands for accepting all of the provider's
 * terms.
 */
export const acceptCryptoCardTerms = (provider: string, body?: object) =>
  call('POST', '/providers/:provider/terms', { provider }, body);
export const getCryptoCardBenefits = (provider: string) =>
  call('GET', '/providers/:provider/benefits', { provider });
export const getCryptoCardFees = (provider: string) =>
  call('GET', '/providers/:provider/fees', { provider });
export const getCryptoCardServerStatus = () => call('GET', '/status');
export const getCryptoCardFeatures = () => call('GET', '/features');
export const getCryptoCardFeatureFlags = () => call('GET', '/feature-flags');

// Verification and referrals

export const getCryptoCardKycAssert = () => call('GET', '/kyc/assert');
export const postCryptoCardKycSession = () => call('POST', '/kyc/session');
/**
 * Carries no session id, just like the call that starts the session.
 */
export const completeCryptoCardKycSession = () => call('POST', '/kyc/session/complete');
export const getCryptoCardKycReferral = () => call('GET', '/kyc/referral');
export const saveCryptoCardKycReferral = (body: object) => call('PUT', '/kyc/referral', {}, body);
export const getCryptoCardReferral = () => call('GET', '/referral');
/**
 * `acts: false` sets this POST apart from those that change something: it only checks what it is
 * given. `call` doesn't set the field, so it is added here.
 */
export const validateCryptoCardReferral = (body: object): HttpContract => ({
  ...call('POST', '/referral/validate', {}, body),
  acts: false,
});

// Cards

export const getCryptoCards = (accountId: string) => call('GET', `${ACCOUNT}/cards`, { accountId });
/**
 * Posts to the same path that lists the account's cards.
 */
export const orderCryptoCard = (accountId: string, body: object) =>
  call('POST', `${ACCOUNT}/cards`, { accountId }, body);
/**
 * Has no account or card in its path, so the body must say what is replaced.
 */
export const replaceCryptoCardDisposable = (body: object) =>
  call('POST', '/disposable/replace', {}, body);
/**
 * The card's own path, without a suffix; the aspects below have paths of their own.
 */
export const updateCryptoCardStatus = (accountId: string, cardId: string, body: object) =>
  call('PATCH', CARD, { accountId, cardId }, body);
export const activateCryptoCard = (accountId: string, cardId: string) =>
  call('POST', `${CARD}/activate`, { accountId, cardId });
export const getCryptoCardDetails = (accountId: string, cardId: string) =>
  call('GET', `${CARD}/details`, { accountId, cardId });
/**
 * A separate operation from `/details`, with its own kind of answer, so the two can't stand in for
 * each other.
 */
export const getCryptoCardDetailsRemote = (accountId: string, cardId: string) =>
  call('GET', `${CARD}/details-form`, { accountId, cardId });
export const getCryptoCardPin = (accountId: string, cardId: string) =>
  call('GET', `${CARD}/pin`, { accountId, cardId });
/**
 * Shares its path with reading the PIN; only the method differs.
 */
export const updateCryptoCardPin = (accountId: string, cardId: string, body: object) =>
  call('PUT', `${CARD}/pin`, { accountId, cardId }, body);
/**
 * As a POST it carries the PIN in the body; the payload of a GET would end up in the address. Like
 * the referral check, it changes nothing and is marked so.
 */
export const validateCryptoCardPin = (body: object): HttpContract => ({
  ...call('POST', '/pin/validate', {}, body),
  acts: false,
});
export const getCryptoCardLimits = (accountId: string, cardId: string) =>
  call('GET', `${CARD}/limits`, { accountId, cardId });
/**
 * A PATCH, so limits that the body doesn't mention aren't meant to change.
 */
export const updateCryptoCardLimits = (accountId: string, cardId: string, body: object) =>
  call('PATCH', `${CARD}/limits`, { accountId, cardId }, body);
export const getCryptoCardSecuritySettings = (accountId: string, cardId: string) =>
  call('GET', `${CARD}/security`, { accountId, cardId });
/**
 * Same path as reading the security settings, with the changes in the body.
 */
export const updateCryptoCardSecuritySetting = (accountId: string, cardId: string, body: object) =>
  call('PATCH', `${CARD}/security`, { accountId, cardId }, body);
export const getCryptoCardSkins = () => call('GET', '/skins');
export const getCryptoCardSkin = (skinId: string) => call('GET', '/skins/:skinId', { skinId });
export const claimCryptoCardSkin = (body: object) => call('POST', '/skins/claim', {}, body);
/**
 * Addressed by the card alone, unlike the card operations that start from an account.
 */
export const updateCryptoCardSkin = (cardId: string, body: object) =>
  call('PUT', '/cards/:cardId/skin', { cardId }, body);
export const getCryptoCardCountries = () => call('GET', '/delivery/countries');
/**
 * For a GET the fourth argument becomes the search parameters, so `params` land in the address and
 * not in a body.
 */
export const getCryptoCardOrderAggregators = (params: object) =>
  call('GET', '/delivery/aggregators', {}, params);
/**
 * `id` is a card's id here, as the path shows; the account isn't needed.
 */
export const getCryptoCardDelivery = (id: string) => call('GET', '/cards/:id/delivery', { id });
export const updateCryptoCardDelivery = (id: string, body: object) =>
  call('PATCH', '/cards/:id/delivery', { id }, body);

// Paying

export const getCryptoCard3DSList = () => call('GET', '/3ds');
export const getCryptoCard3DS = (id: string) => call('GET', '/3ds/:id', { id });
/**
 * The body holds an action under the key `status`, for example `CryptoCard3DSAction.Approve`, and
 * not the status that the request will have.
 */
export const updateCryptoCard3DS = (id: string, body: object) =>
  call('PATCH', '/3ds/:id', { id }, body);
export const getCryptoCardCurrencies = (accountId: string) =>
  call('GET', `${ACCOUNT}/currencies`, { accountId });
/**
 * A PUT: the body stands for the new state of the account's currencies, not for an addition to it.
 */
export const updateCryptoCardCurrencies = (accountId: string, body: object) =>
  call('PUT', `${ACCOUNT}/currencies`, { accountId }, body);
export const getCryptoCardPotentialBalance = (accountId: string) =>
  call('GET', `${ACCOUNT}/potential-balance`, { accountId });
export const convertCryptoCardAssets = (accountId: string, body: object) =>
  call('POST', `${ACCOUNT}/convert`, { accountId }, body);
/**
 * The account is part of the path, while filters and paging belong in `params`.
 */
export const getCryptoCardTransactions = (accountId: string, params: object) =>
  call('GET', `${ACCOUNT}/transactions`, { accountId }, params);
export const getCryptoCardTransactionStatistics = (accountId: string, params: object) =>
  call('GET', `${ACCOUNT}/transactions/statistics`, { accountId }, params);
export const getCryptoCardTransactionMonthlyAnalytics = (accountId: string) =>
  call('GET', `${ACCOUNT}/transactions/monthly`, { accountId });
/**
 * A POST although it is about reading: it orders a report, and its options go into the body.
 */
export const orderCryptoCardTransactionReport = (accountId: string, body: object) =>
  call('POST', `${ACCOUNT}/transactions/report`, { accountId }, body);
export const getCryptoCardMerchantBlockList = (accountId: string) =>
  call('GET', `${ACCOUNT}/blocked-merchants`, { accountId });
/**
 * A merchant is blocked through one of its transactions, so the caller needs a transaction's id
 * and not the merchant's.
 */
export const blockCryptoCardMerchant = (accountId: string, transactionId: string) =>
  call('POST', `${ACCOUNT}/transactions/:transactionId/block-merchant`, {
    accountId,
    transactionId,
  });
/**
 * Takes the merchant's id, unlike blocking; a transaction's id doesn't fit here.
 */
export const unblockCryptoCardMerchant = (accountId: string, merchantId: string) =>
  call('DELETE', `${ACCOUNT}/blocked-merchants/:merchantId`, { accountId, merchantId });

// Cashback, promos and activities

export const getCryptoCardCashbackCategories = (provider: string) =>
  call('GET', '/providers/:provider/cashback-categories', { provider });
export const getCryptoCardCashbackBalance = (accountId: string) =>
  call('GET', `${ACCOUNT}/cashback`, { accountId });
/**
 * Where the service doesn't add up totals it may answer "not found"; the totals query turns that
 * into `null`.
 */
export const getCryptoCardCashbackTotals = (accountId: string) =>
  call('GET', `${ACCOUNT}/cashback/totals`, { accountId });
/**
 * Has no body, so the amount to claim isn't for the caller to choose. The claim mutation adds
 * `mayWait: false` to this contract.
 */
export const claimCryptoCardCashback = (accountId: string) =>
  call('POST', `${ACCOUNT}/cashback/claim`, { accountId });
/**
 * The account's view of the categories, with a status for each; the provider's catalogue has a
 * path without an account.
 */
export const getCryptoCardCashbackUserCategories = (accountId: string) =>
  call('GET', `${ACCOUNT}/cashback/categories`, { accountId });
/**
 * Sends the complete choice of category ids in one go, not one category at a time.
 */
export const updateCryptoCardCashbackCategories = (accountId: string, body: object) =>
  call('PUT', `${ACCOUNT}/cashback/categories`, { accountId }, body);
export const getCryptoCardCashbackCurrencies = (accountId: string) =>
  call('GET', `${ACCOUNT}/cashback/currencies`, { accountId });
/**
 * The singular path holds the chosen currency; the plural one above lists those to choose from.
 */
export const updateCryptoCardCashbackCurrency = (accountId: string, body: object) =>
  call('PUT', `${ACCOUNT}/cashback/currency`, { accountId }, body);
export const getCryptoCardPromos = (accountId: string) =>
  call('GET', `${ACCOUNT}/promos`, { accountId });
export const assignCryptoCardPromoCode = (accountId: string, promoId: string) =>
  call('POST', `${ACCOUNT}/promos/:promoId/code`, { accountId, promoId });
export const getCryptoCardPromoActivation = (accountId: string, promoId: string) =>
  call('GET', `${ACCOUNT}/promos/:promoId/activation`, { accountId, promoId });
/**
 * The same path as reading the activation: GET looks at it, POST creates it.
 */
export const joinCryptoCardPromo = (accountId: string, promoId: string) =>
  call('POST', `${ACCOUNT}/promos/:promoId/activation`, { accountId, promoId });
export const getCryptoCardActivities = (accountId: string) =>
  call('GET', `${ACCOUNT}/activities`, { accountId });
export const getCryptoCardActivityProgress = (accountId: string, id: string) =>
  call('GET', `${ACCOUNT}/activities/:id`, { accountId, id });
/**
 * `id` is the activity's id, as in the progress call above, and the account must be the one it
 * belongs to.
 */
export const approveCryptoCardActivity = (accountId: string, id: string) =>
  call('POST', `${ACCOUNT}/activities/:id/approve`, { accountId, id });

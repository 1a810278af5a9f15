/*
 * Describes the card's requests as query and mutation configs, with the shapes of their answers.
 * Queries read through `read` or httpReadRecords, while mutations post through `transferStart`,
 * `send` or `pay`, which share one request builder. Moving money takes two steps: a start mutation
 * answers with a transactionId, and the matching confirm mutation takes an id and the code.
 * Mutations list the queries they affect in `changes`, and the ones for a card's status and name
 * also patch the cached list on success.
 */
import type { QueryFunctionContext } from '@tanstack/react-query';
import type { TwoFaPayload } from '#/features/twoFa/core/TwoFaPayload';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpAsk } from '#/shared/api/core/http/httpAsk';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { httpReadRecords } from '#/shared/api/core/http/httpRead';
import type { HttpActing } from '#/shared/api/core/http/httpRequest';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { KX_CARD_PATH } from './kxCardStatus';

/** Every other status is a lock, which this one lifts. */
export const KX_CARD_ACTIVE = 'active';

export type KxCardRecord = { id: string; status?: string; name?: string; lastDigits?: string };

export type KxCardBalance = { ticker: string; total: string; isMain: boolean };

/** Amounts are in `ticker`. */
export type KxCardPlan = {
  /**
   * Unique only as far as the server sends it; a plan that comes without one gets its position in
   * the list from kxCardPlansQuery.
   */
  id: string;
  name?: string;
  ticker?: string;
  /** Paid once, from the main balance, with the upgrade to this plan. */
  price?: string;
  /**
   * Comes as a number or as text, so compare it through Number(): '1' and 1 mean the same count.
   */
  cardCount?: number | string;
  cashbackPercent?: string;
  monthlySpendLimit?: string;
  monthlyFreeCash?: string;
};
/**
 * Only the number of cards is certain here. Without an `id`, the plan has to be matched to the
 * offered ones by that count.
 */
export type KxCardUserPlan = Partial<KxCardPlan> & { cardCount: number | string };
/** The lowest first: an upgrade leads to the next one. */
export type KxCardPlans = KxCardPlan[];

export type KxCardInfo = { bank: string; tickers: string[] };
export type KxCardBankUrl = { url: string };

export type KxCardTransfer = { amount: string; ticker: string };
/** `otpSource` says where the code that confirms the transfer went. */
export type KxCardTransferStart = { transactionId: string; otpSource?: string };

type Factor = Pick<TwoFaPayload, 'passkey' | 'totp'>;

/**
 * The type argument is a promise by the caller, not a check of the answer. With a context the
 * request carries the scope taken from the query; without one, as for '/info', the second argument
 * is undefined.
 */
function read<Data>(path: string, context?: QueryFunctionContext): Promise<Data> {
  return httpExecute<Data>(
    { method: 'GET', url: { path: KX_CARD_PATH + path } },
    context && { scope: apiScopeFromQuery(context) },
  );
}

function sending(path: string, body: object) {
  return { method: 'POST', url: { path: KX_CARD_PATH + path }, body } as const;
}

function send(path: string, body: object, acting?: HttpActing): Promise<object> {
  // `acting` is spread first, so the method, url and body from `sending` win over the same keys in
  // it.
  return httpExecute<object>({ ...acting, ...sending(path, body) });
}

/**
 * Used for the requests that complete a payment: both transfer confirmations and the plan upgrade.
 * They differ from a plain `send` only in `mayWait: false`.
 */
function pay(path: string, body: object): Promise<object> {
  return send(path, body, { mayWait: false });
}

/** Moves nothing: that is done by the confirmation. */
function transferStart(path: string, body: KxCardTransfer): Promise<KxCardTransferStart> {
  return httpAsk<KxCardTransferStart>(sending(path, body), ['transactionId']);
}

export function kxCardsQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(kxCardsQuery),
    queryFn: (context) => httpReadRecords<KxCardRecord>(context, KX_CARD_PATH, ['id']),
  });
}

// Not used yet: for a screen that tells the card's bank.
export function kxCardInfoQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(kxCardInfoQuery),
    queryFn: () => read<KxCardInfo>('/info'),
    enabled: true,
  });
}

export function kxCardBalancesQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(kxCardBalancesQuery),
    queryFn: (context) =>
      httpReadRecords<KxCardBalance>(context, `${KX_CARD_PATH}/balance`, ['ticker']),
  });
}

export function kxCardPlansQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(kxCardPlansQuery),
    // A missing id becomes the plan's place in the list, so a first plan without one gets '0' and
    // the second '1'. Such ids hold only while the order stays the same. An empty string is kept,
    // since `??` replaces only null and undefined.
    queryFn: async (context) =>
      (await httpReadRecords<KxCardPlan>(context, `${KX_CARD_PATH}/plans`, [])).map(
        (plan, place) => ({ ...plan, id: plan.id ?? String(place) }),
      ),
    enabled: true,
  });
}

export function kxCardUserPlanQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(kxCardUserPlanQuery),
    queryFn: (context) => read<KxCardUserPlan>('/plans/my', context),
  });
}

export function kxCardBankUrlQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(kxCardBankUrlQuery),
    queryFn: (context) => read<KxCardBankUrl>('/bank-url', context),
    enabled: true,
  });
}

// Transfers are named from the card's side, their paths from the exchange's: a deposit to the
// card is a withdrawal from the exchange.

export function kxCardDepositMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(kxCardDepositMutation),
    // The answer's transactionId is what identifies the pending transfer afterwards. `changes` is
    // empty because no balance differs until the confirmation.
    mutationFn: (body: KxCardTransfer) => transferStart('/payment/withdraw', body),
    changes: [],
  });
}

export function kxCardConfirmDepositMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(kxCardConfirmDepositMutation),
    // The id goes into the path and only the factors into the body. `passkey` and `totp` are
    // optional by type, whereas `otp` is always required.
    mutationFn: ({ id, otp, passkey, totp }: Factor & { id: string; otp: string }) =>
      pay(fillPath('/payment/withdraw/:id/confirm', { id }), { otp, passkey, totp }),
    adds: false,
    changes: [kxCardBalancesQuery],
  });
}

export function kxCardWithdrawMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(kxCardWithdrawMutation),
    mutationFn: (body: KxCardTransfer) => transferStart('/payment/deposit', body),
    changes: [],
  });
}

export function kxCardConfirmWithdrawMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(kxCardConfirmWithdrawMutation),
    // Unlike the confirmation towards the card, this one takes no second factor, only the
    // transfer's code.
    mutationFn: ({ id, otp }: { id: string; otp: string }) =>
      pay(fillPath('/payment/deposit/:id/confirm', { id }), { otp }),
    adds: false,
    changes: [kxCardBalancesQuery],
  });
}

export function kxCardResendOtpMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(kxCardResendOtpMutation),
    // Takes the id of the pending transfer, so the same transfer stays open while its code is sent
    // again. No query is affected.
    mutationFn: (body: { id: string }) => send('/payment/resend-otp', body, { acts: false }),
    adds: false,
    changes: [],
  });
}

export function kxCardUpgradeMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(kxCardUpgradeMutation),
    // The body holds only the factors. The user's plan is listed as changed because both the
    // upgrade offer and the current plan are worked out from it.
    mutationFn: ({ passkey, totp }: Factor) => pay('/plans/upgrade', { passkey, totp }),
    changes: [kxCardUserPlanQuery],
  });
}

/**
 * Merges the patch into the cached card with the same id. Keys absent from the patch keep their
 * values, but a key present with undefined overwrites the old one.
 */
function cardPatch(patch: Partial<KxCardRecord> & { id: string }): void {
  queryUpdate(kxCardsQuery(), (cards) => {
    const found = cards.find(({ id }) => id === patch.id);
    // An unknown id returns the same array, so nothing looks changed. Otherwise a new array is
    // built in which the other cards keep their identity, and the cached objects are not mutated.
    return found ? cards.map((card) => (card === found ? { ...card, ...patch } : card)) : cards;
  });
}

export function kxCardChangeStatusMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(kxCardChangeStatusMutation),
    mutationFn: ({ id, status }: Pick<KxCardRecord, 'id' | 'status'>) =>
      send(fillPath('/settings/card/:id/status', { id }), { status }),
    adds: false,
    changes: [kxCardsQuery],
    // `patch` is what the mutation was called with, not the server's answer, so the list shows the
    // new status without waiting for kxCardsQuery to be read again.
    onSuccess: (_, patch) => cardPatch(patch),
  });
}

export function kxCardRenameMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(kxCardRenameMutation),
    mutationFn: ({ id, name }: Pick<KxCardRecord, 'id' | 'name'>) =>
      send(fillPath('/settings/card/:id/rename', { id }), { name }),
    adds: false,
    changes: [kxCardsQuery],
    onSuccess: (_, patch) => cardPatch(patch),
  });
}

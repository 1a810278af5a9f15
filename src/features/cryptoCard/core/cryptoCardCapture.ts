/*
 * Defines the analytics events of the card feature, each as a function whose parameter type says
 * what has to be told. `event` makes these functions, and they all send through `captureEvent`
 * under one common prefix. The constant objects hold the permitted values for places, buttons and
 * actions, and the event types refer back to them. For an event with an `Outcome`,
 * `cryptoCardCaptureOutcome` watches the request and hands the result to a callback, in which the
 * caller adds the other parameters and sends the event.
 */
import type {
  CryptoCardAccountStatus,
  CryptoCardPatchStatusAction,
  CryptoCardType,
} from '#/shared/api/core/enums/cryptoCardEnums';
import { type CaptureErrorRecord, captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import { type CaptureParams, captureEvent } from '#/shared/capture/core/captureRuntime';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import type { CryptoCardProgressStep } from './cryptoCardConstants';

/** `error` is null when the action succeeded. */
type Outcome = { error: CaptureErrorRecord | null };

/**
 * The values on the right are what is sent, so changing one splits its figures between the old and
 * the new name. The keys are used in code only and can be renamed freely.
 */
export const CryptoCardCaptureAccountCreateLocation = {
  Landing: 'landing',
  Terms: 'terms',
  WaitList: 'wait_list',
  KycOnboarding: 'kyc_onboarding',
  UsdAccountModal: 'usd_account_modal',
} as const;
/**
 * Shares its name with the object, so a single import gives both the values and the union type of
 * them.
 */
export type CryptoCardCaptureAccountCreateLocation = EnumValue<
  typeof CryptoCardCaptureAccountCreateLocation
>;

export const CryptoCardCaptureGetCardClickAction = {
  AccountCreation: 'account_creation',
  AdditionalKyc: 'additional_kyc',
  FullKyc: 'full_kyc',
  PoaKyc: 'poa_kyc',
  NewKyc: 'new_kyc',
  Other: 'other',
} as const;
export type CryptoCardCaptureGetCardClickAction = EnumValue<
  typeof CryptoCardCaptureGetCardClickAction
>;

/**
 * Has no type of the same name, unlike the constants above; the event that uses it derives the
 * union in place.
 */
export const CryptoCardCaptureOrderClickLocation = {
  Dashboard: 'dashboard',
  Order: 'order',
} as const;

export const CryptoCardCaptureSupportClickLocation = {
  StateError: 'state_error',
  StateRejected: 'state_rejected',
  TransactionDetails: 'transaction_details',
} as const;

export const CryptoCardCaptureDashboardButton = {
  Deposit: 'deposit',
  Cards: 'cards',
  Cashback: 'cashback',
  Settings: 'settings',
  SpendPower: 'spend_power',
  Transactions: 'transactions',
} as const;

export const CryptoCardCaptureAnalyticsClickLocation = {
  TransactionList: 'transaction_list',
  Widget: 'widget',
} as const;

/**
 * Both places report through the same event, `cryptoCardCaptureMerchantUpdate`, and this value is
 * what tells them apart there.
 */
export const CryptoCardCaptureMerchantUpdateLocation = {
  TransactionDetails: 'transaction_details',
  BlockList: 'block_list',
} as const;
export type CryptoCardCaptureMerchantUpdateLocation = EnumValue<
  typeof CryptoCardCaptureMerchantUpdateLocation
>;

export const CryptoCardPromoLocation = {
  Dashboard: 'dashboard',
  PromoActivities: 'promo_activities',
} as const;
export type CryptoCardPromoLocation = EnumValue<typeof CryptoCardPromoLocation>;

/** The function that reports one event. No event takes a card's number, code or PIN. */
function event<Params extends CaptureParams>(name: string) {
  // Nothing is sent when an event is defined, only when the returned function is called:
  // `event('order_click')` gives a function that sends `mobile_card_order_click`. The parameters
  // go out as they are given, so what is kept out of them is up to the parameter types and the
  // callers.
  return (params: Params) => captureEvent(`mobile_card_${name}`, params);
}

/** Reports how a request ended, and ends as it did. */
export function cryptoCardCaptureOutcome<Result>(
  request: Promise<Result>,
  report: (outcome: Outcome) => void,
): Promise<Result> {
  // Both handlers are given to one `then`. With a `catch` chained after it, an error thrown by
  // `report` itself would be taken for a failed request and reported a second time.
  request.then(
    () => report({ error: null }),
    (error) => report({ error: captureErrorMake(error) }),
  );
  // Returns the original promise, not the one that `then` gives: that one resolves to undefined
  // after a failure, and the caller would take it for a success. A rejection therefore still has
  // to be handled by the caller.
  return request;
}

// Opening an account

export const cryptoCardCaptureHomeProgressClick = event<{ step: CryptoCardProgressStep }>(
  'home_progress_click',
);

export const cryptoCardCaptureGetCardClick = event<{
  action: CryptoCardCaptureGetCardClickAction;
  /**
   * The same set of places as in `cryptoCardCaptureAccountCreate`, so that clicks and the accounts
   * that come of them can be compared by place.
   */
  location: CryptoCardCaptureAccountCreateLocation;
}>('get_card_click');

export const cryptoCardCaptureAccountCreate = event<
  Outcome & {
    location: CryptoCardCaptureAccountCreateLocation;
    /**
     * This and `statusTo` can't be left out: where there is no status to tell, pass null.
     */
    statusFrom: CryptoCardAccountStatus | null;
    statusTo: CryptoCardAccountStatus | null;
  }
>('account_create');

export const cryptoCardCaptureSupportClick = event<{
  location: EnumValue<typeof CryptoCardCaptureSupportClickLocation>;
}>('support_click');

// Ordering and changing a card

export const cryptoCardCaptureOrderClick = event<
  Outcome & {
    cardType: CryptoCardType;
    isReferral: boolean;
    location: EnumValue<typeof CryptoCardCaptureOrderClickLocation>;
  }
>('order_click');

export const cryptoCardCaptureDeliveryClick = event<{ deliveryCountry: string }>('delivery_click');

export const cryptoCardCaptureOrderCreate = event<
  Outcome & {
    currency: string;
    deliveryCountry: string;
    deliveryType: string;
    isPlatformPay: boolean;
    isReferral: boolean;
  }
>('order_create');

/**
 * `action` says what was asked of the card, not the status it ended up with. Whether it took
 * effect is told by `error`.
 */
export const cryptoCardCaptureCardStatusUpdate = event<
  Outcome & { action: CryptoCardPatchStatusAction; cardType: CryptoCardType }
>('status_update');

/**
 * Tells only whether the change succeeded and, if not, with which error.
 */
export const cryptoCardCapturePinChange = event<Outcome>('pin_change');

export const cryptoCardCaptureDesignUpdate = event<Outcome & { skinId: string }>('design_update');

// Spending

export const cryptoCardCaptureDashboardButtonClick = event<{
  button: EnumValue<typeof CryptoCardCaptureDashboardButton>;
}>('dashboard_button_click');

export const cryptoCardCaptureAssetsUpdate = event<Outcome & { selectedTickers: string[] }>(
  'assets_update',
);

/**
 * `Outcome` is partial here, so the event can be sent at the press, before there is a result.
 * Leaving `error` out is therefore different from null, which reports a success. The two asset
 * parameters are sent under these names, so their spelling is part of the event.
 */
export const cryptoCardCaptureSpendPowerConfirmClick = event<
  Partial<Outcome> & { assets_from: string[]; assets_to: string }
>('spend_power_confirm_click');

export const cryptoCardCaptureStatisticsClick = event<{
  location: EnumValue<typeof CryptoCardCaptureAnalyticsClickLocation>;
}>('statistics_click');

/**
 * Blocking and unblocking share one event, so a count of blocked merchants has to filter by
 * `action`.
 */
export const cryptoCardCaptureMerchantUpdate = event<
  Outcome & { action: 'block' | 'unblock'; location: CryptoCardCaptureMerchantUpdateLocation }
>('merchant_update');

// Rewards

export const cryptoCardCapturePromoSelect = event<{
  location: CryptoCardPromoLocation;
  promoLabel: string;
}>('promo_select');

/**
 * Both values must be passed, with null where there is none, so a missing balance can't be
 * mistaken for one of zero.
 */
export const cryptoCardCaptureCashbackClaim = event<
  Outcome & { cashbackBalance: string | null; selectedCurrency: string | null }
>('cashback_claim');

export const cryptoCardCaptureCashbackUpdate = event<
  Outcome & {
    categories: string[] | null;
    /**
     * This flag and `currencyUpdated` are separate because one update can touch the categories,
     * the currency or both. The values alone don't show which of them is new.
     */
    categoriesUpdated: boolean;
    currency: string | null;
    currencyUpdated: boolean;
  }
>('cashback_update');

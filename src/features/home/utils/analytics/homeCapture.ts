/*
 * Defines the analytics events of the home feature, each as a function that callers run at the
 * moment of the action. They all go through `capture`, which adds the login state, the sub account
 * state and the verification status before passing the event on. `bare` makes events without
 * properties and `event` those with typed ones; a few are written out because they fix or fill in
 * a property. The verification status comes from a reader that is registered at run time.
 */
import { subAccountIsSwitched } from '#/features/account/core/subAccount/subAccountIsSwitched';
import { isLoggedIn } from '#/shared/api/core/session/apiSession';
import { apiUser } from '#/shared/api/core/session/apiUser';
import { captureEvent } from '#/shared/capture/core/captureRuntime';
import type { EnumValue } from '#/shared/other/core/EnumValue';

type Properties = Record<string, unknown>;

/**
 * Until a reader is registered, this one answers undefined and events carry a null status.
 */
let kycStatusRead: () => string | undefined = () => undefined;

/** What knows the verification comes after the first screen. */
export function homeCaptureKycStatusBy(read: typeof kycStatusRead): void {
  // Keeps the function rather than its answer, so each event reads the status of that moment. A
  // later registration replaces the earlier one.
  kycStatusRead = read;
}

/**
 * The event's own properties are spread last and win over a common one of the same name.
 */
function capture(name: string, properties?: Properties): void {
  captureEvent(name, {
    isLoggedIn: isLoggedIn(),
    isSubAcc: subAccountIsSwitched(apiUser()),
    kycStatus: kycStatusRead() ?? null,
    ...properties,
  });
}

/**
 * The returned function takes no arguments, so it can serve directly as a press handler without
 * the press event ending up in the properties.
 */
const bare = (name: string) => () => capture(name);
/**
 * The name is fixed first and the properties come with each call, checked against the type given
 * at the definition.
 */
const event =
  <Own extends Properties>(name: string) =>
  (properties: Own) =>
    capture(name, properties);

export const homeHeaderCaptureGlobalSearchClick = bare('mobile_home_header_global_search_click');
export const homeCaptureAccountSettingsClick = bare('mobile_main_account_settings_click');
export const homeCaptureQrCodeClick = bare('mobile_main_qr_code_click');
export const homeCaptureContactSupportClick = bare('mobile_main_contact_support_click');
export const homeCaptureNicknameCopyClick = bare('mobile_main_nickname_copy_click');

const homeCaptureAppUpdateScreenShown = event('mobile_app_update_modal_show');

/**
 * `action` is set after the spread, so a caller cannot replace it.
 */
function homeCaptureAppUpdateScreenUpdateClicked(properties: Properties): void {
  capture('mobile_app_update_modal_click', { ...properties, action: 'update' });
}

/** What the update prompt reports, whoever presents it. */
export const HOME_UPDATE_EVENTS = {
  onShown: homeCaptureAppUpdateScreenShown,
  onUpdate: homeCaptureAppUpdateScreenUpdateClicked,
};

export const homeCapturePromoContentSwitch = event<{ index: number }>(
  'mobile_main_promo_content_switch',
);

/**
 * Both keys are sent even when the caller omits them: with just a source of `welcome`, the link
 * goes out as null.
 */
export function homeCapturePromoButtonClick(own: { link?: string | null; source?: string }): void {
  capture('mobile_main_promo_button_click', {
    ...own,
    link: own.link ?? null,
    source: own.source ?? null,
  });
}

export const homeCaptureProductMenuView = bare('mobile_main_product_menu_view');
export const homeCaptureProductEditClick = bare('mobile_main_product_edit_click');
export const homeCaptureProductItemClick = event<{ productName: string; source: string }>(
  'mobile_main_product_item_click',
);
/**
 * Cancelling sends a null error with `isCanceled` true, a list that is too short sends
 * `minAmountError` with false, and a successful save sends null with false.
 */
export const homeCaptureProductTopSet = event<{
  error: 'minAmountError' | null;
  isCanceled: boolean;
  products: string[];
}>('mobile_main_product_top_set');
export const homeCaptureActivityCardClick = event<{ link: string }>(
  'mobile_main_activity_card_click',
);

export const homeCaptureMarketSearchClick = event<{ source: string }>(
  'mobile_main_market_search_click',
);
export const homeCaptureMarketBannerClick = event<{ market: string }>(
  'mobile_main_market_banner_click',
);
export const homeCaptureMarketListClick = event<{ market: string }>(
  'mobile_main_market_list_click',
);
export const homeCaptureMarketsWidgetUpdate = event<{ lastListed: string; widgetItems: string[] }>(
  'mobile_main_markets_widget_update',
);

export const homeCaptureDashboardButtonClick = event<{ action: 'buy' | 'deposit' }>(
  'mobile_main_dashboard_button_click',
);
export const homeCaptureDashboardAnalyticsClick = bare('mobile_main_dashboard_analytics_click');

export const HomeCaptureWelcomeCompleteSetupAction = { Logout: 'logout', TwoFa: '2fa' } as const;

export function homeCaptureWelcomeCompleteSetup(
  action: EnumValue<typeof HomeCaptureWelcomeCompleteSetupAction>,
): void {
  capture('mobile_main_welcome_complete_setup_click', { action });
}

export const homeCapture2faActiveClicked = bare('mobile_main_2fa_activate_click');
export const homeCaptureKycSubmittedBannerShown = bare('mobile_main_kyc_submitted_banner_show');

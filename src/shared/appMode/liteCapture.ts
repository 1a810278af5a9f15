// What the lite app reports outside its history.
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import { captureEvent } from '#/shared/capture/core/captureRuntime';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { isLiteMode } from './isLiteMode';
import { LiteHistoryCategory } from './liteHistoryTarget';
import { LiteAppMode } from './liteStore';

/**
 * The texts go out as they stand in the `source` of the switch event, so changing one changes the
 * data, while renaming a key touches only the code.
 */
export const LiteCaptureAppModeSource = {
  Header: 'header',
  History: 'history',
  /** Rows and the page that lead to the pro app. */
  LiteHistory: 'lite_history',
  TabNotAvailable: 'tab_not_available',
} as const;
export type LiteCaptureAppModeSource = EnumValue<typeof LiteCaptureAppModeSource>;

/**
 * `modeTo` is the mode asked for, which after a failure is not the mode that gets reported.
 */
type AppModeSwitch = {
  /** Null when the app is in the mode that was asked for. */
  error: ReturnType<typeof captureErrorMake> | null;
  modeTo: LiteAppMode;
  source: LiteCaptureAppModeSource;
};

/**
 * Reports the mode that the app ends in. A switch to pro that fails while the app is still lite
 * sends `appMode` 'lite' with the error; one that succeeds sends 'pro' with a null error.
 */
function liteCaptureAppModeSwitch({ error, modeTo, source }: AppModeSwitch): void {
  const current = isLiteMode() ? LiteAppMode.Lite : LiteAppMode.Pro;
  captureEvent('mobile_app_mode_switch', { appMode: error ? current : modeTo, error, source });
}

/** Reports how a switch ended, and passes its failure on. */
export async function liteCaptureAppModeSwitching(
  switching: Promise<void>,
  change: Omit<AppModeSwitch, 'error'>,
): Promise<void> {
  // Only the switch itself stands inside the `try`. Were the success report in here too, an
  // exception from it would be caught and sent as a failed switch.
  try {
    await switching;
  } catch (error) {
    liteCaptureAppModeSwitch({ ...change, error: captureErrorMake(error) });
    // Without this the returned promise would resolve after a failure, and whoever awaits it would
    // carry on as if the mode had changed.
    throw error;
  }
  liteCaptureAppModeSwitch({ ...change, error: null });
}

/** The tab of the history as events name it. */
export const LITE_CAPTURE_CATEGORY_TEXTS: Record<LiteHistoryCategory, string> = {
  [LiteHistoryCategory.Card]: 'card',
  [LiteHistoryCategory.Convert]: 'convert',
  [LiteHistoryCategory.Earn]: 'earn',
  [LiteHistoryCategory.MoneyInOut]: 'money_in_out',
  [LiteHistoryCategory.Pro]: 'pro',
};

export const LiteCaptureHistoryButtonSource = {
  Balance: 'balance',
  Card: 'card',
  Earn: 'earn',
  Explore: 'explore',
  Main: 'main',
  MainTransactions: 'main_transactions',
} as const;
export type LiteCaptureHistoryButtonSource = EnumValue<typeof LiteCaptureHistoryButtonSource>;

export function liteCaptureHistoryButtonClick(press: {
  category: LiteHistoryCategory;
  source: LiteCaptureHistoryButtonSource;
}): void {
  // The category is translated because the app's own value can differ from the event's:
  // `MoneyInOut` is 'moneyInOut' in the app but goes out as 'money_in_out'.
  const defaultTab = LITE_CAPTURE_CATEGORY_TEXTS[press.category];
  captureEvent('mobile_history_button_click', { defaultTab, source: press.source });
}

export function liteCaptureTabsWalletClick(): void {
  captureEvent('mobile_lite_tabs_wallet_click');
}

export const LiteCaptureOnboardingStep = {
  Card: 'card',
  FundBalance: 'fund_balance',
  Kyc: 'kyc',
  Security: 'security',
} as const;
export type LiteCaptureOnboardingStep = EnumValue<typeof LiteCaptureOnboardingStep>;

export function liteCaptureOnboardingStepClick(step: LiteCaptureOnboardingStep): void {
  captureEvent('mobile_lite_onboarding_step_click', { step });
}

export const LiteCaptureExploreMainItem = {
  ExploreOverview: 'explore_overview',
  History: 'history',
} as const;
export type LiteCaptureExploreMainItem = EnumValue<typeof LiteCaptureExploreMainItem>;

export function liteCaptureExploreMainClick(item: LiteCaptureExploreMainItem): void {
  captureEvent('mobile_lite_explore_main_click', { item });
}

export const LiteCaptureExploreAutoInvestItem = { Widget: 'widget' } as const;
export type LiteCaptureExploreAutoInvestItem = EnumValue<typeof LiteCaptureExploreAutoInvestItem>;

/**
 * The whole object becomes the event's parameters, so its field names are part of the event: a
 * field renamed or added here is renamed or added there. A missing currency has to be passed as
 * null, since the type does not let it be left out.
 */
export function liteCaptureExploreAutoInvestClick(press: {
  currency: string | null;
  item: LiteCaptureExploreAutoInvestItem;
}): void {
  captureEvent('mobile_lite_explore_auto_invest_click', press);
}

export const LiteCaptureExploreAssetsItem = { AllAssets: 'all_assets', Asset: 'asset' } as const;
export type LiteCaptureExploreAssetsItem = EnumValue<typeof LiteCaptureExploreAssetsItem>;

/**
 * The type does not tie the two fields together: `Asset` with a null market compiles, so the
 * caller has to pass a pair that makes sense.
 */
export function liteCaptureExploreAssetsClick(press: {
  item: LiteCaptureExploreAssetsItem;
  market: string | null;
}): void {
  captureEvent('mobile_lite_explore_assets_click', press);
}

export const LiteCaptureEarnOverviewSource = { Summary: 'summary' } as const;
export type LiteCaptureEarnOverviewSource = EnumValue<typeof LiteCaptureEarnOverviewSource>;

export function liteCaptureEarnOverviewClick(source: LiteCaptureEarnOverviewSource): void {
  captureEvent('mobile_lite_earn_overview_click', { source });
}

export const LiteCaptureEarnPlansItem = { AvailablePlans: 'available_plans' } as const;
export type LiteCaptureEarnPlansItem = EnumValue<typeof LiteCaptureEarnPlansItem>;

/**
 * Sent unchanged like the other presses. `apr` is text or null, so a number has to be formatted by
 * the caller first.
 */
export function liteCaptureEarnPlansClick(press: {
  apr: string | null;
  item: LiteCaptureEarnPlansItem;
  specialOffer: boolean;
  ticker: string;
  type: string;
}): void {
  captureEvent('mobile_lite_earn_plans_click', press);
}

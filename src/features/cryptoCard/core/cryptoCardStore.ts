/*
 * Keeps the card feature's state that outlives a screen: the chosen account and card, the
 * invitation code, what has been shown once, and the dashboard's widgets. Components subscribe
 * with useStore, while plain functions write through cryptoCardStoreActions. All of it is saved
 * except the actions and the maintenance flag. The end of a session clears only the last card and
 * the chosen currency, so the other saved fields carry over to the next user of the device.
 */
import { storeCreate } from '#/shared/other/core/store/storeCreate';
import {
  CRYPTO_CARD_DASHBOARD_TRANSACTION_LIMIT,
  CryptoCardDashboardWidgetType,
} from './cryptoCardConstants';

export type CryptoCardDashboardWidget = {
  type: CryptoCardDashboardWidgetType;
  /** Pinned to the dashboard. */
  enabled: boolean;
  /**
   * Optional: of the default widgets only the transaction list has settings.
   */
  settings?: { transactionsToShow?: number };
};

type CryptoCardActions = {
  setManuallySelectedAccountCurrency: (currency: string | undefined) => void;
  setLastCardId: (cardId: string | undefined) => void;
  setReferralId: (referralId: string | undefined) => void;
  setUsdModalShown: (isShown: boolean) => void;
  setDetailsWarningShown: (isShown: boolean) => void;
  setDashboardOnboardingShown: (isShown: boolean) => void;
  /**
   * Replaces the whole list, so a caller changing one widget must pass the others as well, in the
   * order wanted.
   */
  setDashboardWidgets: (widgets: CryptoCardDashboardWidget[]) => void;
};

type CryptoCardState = {
  /** The account that the user, or a link, asked for. */
  manuallySelectedAccountCurrency: string | undefined;
  /** The card that the dashboard showed last. */
  lastCardId: string | undefined;
  /** The code of an invitation link, kept through sign-up and account opening until the order. */
  referralId: string | undefined;
  /**
   * Left out of the saved state, so an outage seen in one run isn't remembered as such in the
   * next.
   */
  serviceInMaintenance: boolean;
  usdModalShown: boolean;
  detailsWarningShown: boolean;
  dashboardOnboardingShown: boolean;
  /** In the dashboard's order. */
  dashboardWidgets: CryptoCardDashboardWidget[];
  actions: CryptoCardActions;
};

/**
 * These values apply until something has been saved. A changed default, say in the widget list,
 * therefore doesn't replace a list that the device already holds.
 */
export const cryptoCardStore = storeCreate<CryptoCardState>(
  (set) => ({
    manuallySelectedAccountCurrency: undefined,
    lastCardId: undefined,
    referralId: undefined,
    serviceInMaintenance: false,
    usdModalShown: false,
    detailsWarningShown: false,
    dashboardOnboardingShown: false,
    dashboardWidgets: [
      {
        type: CryptoCardDashboardWidgetType.Transactions,
        enabled: true,
        settings: { transactionsToShow: CRYPTO_CARD_DASHBOARD_TRANSACTION_LIMIT },
      },
      { type: CryptoCardDashboardWidgetType.SpendAnalytics, enabled: true },
      { type: CryptoCardDashboardWidgetType.TotalWealth, enabled: true },
      { type: CryptoCardDashboardWidgetType.AutoInvest, enabled: false },
    ],
    actions: {
      // Each setter passes only its own field and relies on `set` to merge it into the rest.
      setManuallySelectedAccountCurrency: (manuallySelectedAccountCurrency) =>
        set({ manuallySelectedAccountCurrency }),
      setLastCardId: (lastCardId) => set({ lastCardId }),
      setReferralId: (referralId) => set({ referralId }),
      setUsdModalShown: (usdModalShown) => set({ usdModalShown }),
      setDetailsWarningShown: (detailsWarningShown) => set({ detailsWarningShown }),
      setDashboardOnboardingShown: (dashboardOnboardingShown) => set({ dashboardOnboardingShown }),
      setDashboardWidgets: (dashboardWidgets) => set({ dashboardWidgets }),
    },
  }),
  { name: 'cryptoCardStore', partialize: ({ actions, serviceInMaintenance, ...saved }) => saved },
);

/**
 * Reads the store without subscribing, so it also works outside components, as in
 * cryptoCardNotifySessionEnd.
 */
export function cryptoCardStoreActions(): CryptoCardActions {
  return cryptoCardStore.getState().actions;
}

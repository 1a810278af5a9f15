/*
 * Remembers whether the verification notice has been shown and tells from the user's tiers whether
 * it concerns them. The flag, the tier check and the end date don't know of each other, so whoever
 * shows the notice has to combine all three.
 */
import { KycTierStatus } from '#/features/kyc/core/kycEnums';
import {
  KYC_TIER_ID_BASIC_FIAT_EU,
  KYC_TIER_ID_FIAT_NON_EU,
  type KycTier,
} from '#/features/kyc/core/kycTier';
import { useStore } from '#/shared/designSystem';
import { getOnboardingDefaultValue } from '#/shared/other/core/getOnboardingDefaultValue';
import { storeCreate } from '#/shared/other/core/store/storeCreate';

type NoticeState = {
  /** Belongs to the installation, not to a user. */
  isBalanceVerificationNoticeShown: boolean;
  actions: { setBalanceVerificationNoticeShown: () => void };
};

/** From this moment on, nobody is told any more. */
export const BALANCE_VERIFICATION_NOTICE_END = Date.UTC(2026, 6, 1);

/**
 * Either of these tiers is enough for the notice to apply.
 */
const FIAT_TIERS = [KYC_TIER_ID_BASIC_FIAT_EU, KYC_TIER_ID_FIAT_NON_EU];

const balanceVerificationNoticeStore = storeCreate<NoticeState>(
  (set) => ({
    isBalanceVerificationNoticeShown: getOnboardingDefaultValue(),
    actions: {
      // Goes one way only: no action here sets the flag back to false.
      setBalanceVerificationNoticeShown: () => set({ isBalanceVerificationNoticeShown: true }),
    },
  }),
  { name: 'balanceVerificationNoticeStore' },
);

/**
 * Reads the store directly instead of subscribing, so it can be called outside a component.
 */
export function balanceVerificationNoticeStoreActions() {
  return balanceVerificationNoticeStore.getState().actions;
}

export function useBalanceVerificationNoticeShown(): boolean {
  return useStore(
    balanceVerificationNoticeStore,
    (state) => state.isBalanceVerificationNoticeShown,
  );
}

/**
 * One and the same tier must be in the list above and be completed; a completed tier of another
 * kind doesn't count. No tiers at all gives false.
 */
export function balanceVerificationNoticeApplies(tiers: KycTier[]): boolean {
  return tiers.some(
    ({ id, state }) => FIAT_TIERS.includes(id) && state.status === KycTierStatus.Completed,
  );
}

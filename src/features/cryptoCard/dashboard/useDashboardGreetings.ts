// What the dashboard shows by itself: a link's sheet, its introduction, the offer of a USD account.
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import {
  modalIsAnyPresented,
  modalLazy,
  modalPresent,
  useStore,
  useTooltip,
} from '#/shared/designSystem';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { cryptoCardStore, cryptoCardStoreActions } from '../core/cryptoCardStore';
import { useCryptoCardPromoteBrenholt } from '../promos/usdAccount';

/** A link's sheet comes before the dashboard's figures, which go on arriving behind it. */
const OVER_LOADING = { disableFreeze: true };

const CustomSkinModal = modalLazy(() =>
  import('../promos/CryptoCardCustomSkinModal').then((m) => m.CryptoCardCustomSkinModal),
);

const CryptoCardReferralModal = modalLazy(() =>
  import('../opening/CryptoCardReferralModal').then((m) => m.CryptoCardReferralModal),
);

export function cryptoCardReferralModalPresent(): void {
  void modalPresent(CryptoCardReferralModal, undefined, OVER_LOADING);
}

/** Offers the card design that a link gives away. */
export function cryptoCardSkinModalPresent(skinId: string): void {
  void modalPresent(CustomSkinModal, { skinId }, OVER_LOADING);
}

/** Opens what a link asks for, once. Tells whether it has asked for anything. */
export function useDashboardLinkedSheets(): boolean {
  const navigation = useNavigation();
  const { openReferralModal, promoToken } = useRoute<'CryptoCardDashboard'>().params ?? {};
  const isReferral = String(openReferralModal) === 'true';
  const [wasLinked] = useState(isReferral || Boolean(promoToken));
  useEffect(() => {
    if (!isReferral && !promoToken) return;
    navigation.setParams({ openReferralModal: undefined, promoToken: undefined });
    if (promoToken) cryptoCardSkinModalPresent(promoToken);
    else cryptoCardReferralModalPresent();
  }, [isReferral, navigation, promoToken]);
  return wasLinked;
}

/** One greeting a visit, and none for a user who came for something else. Gives the tour's reference. */
export function useDashboardGreetings({ isOnTotal }: { isOnTotal: boolean }) {
  const tooltip = useTooltip();
  const isFocused = useIsFocused();
  const wasLinked = useDashboardLinkedSheets();
  const isIntroduced = useStore(cryptoCardStore, (state) => state.dashboardOnboardingShown);
  const [wasIntroduced] = useState(isIntroduced);
  const isFree = isFocused && isOnTotal && !wasLinked;
  useCryptoCardPromoteBrenholt(isFree && wasIntroduced && isIntroduced);

  useEffect(() => {
    const tour = tooltip.current;
    if (!tour || !isFree || isIntroduced || modalIsAnyPresented()) return;
    const remember = () => cryptoCardStoreActions().setDashboardOnboardingShown(true);
    tour.events.on('stop', remember);
    tour.start();
    return () => {
      tour.events.off('stop', remember);
      // A payment to approve comes first; the tour starts over afterwards.
      tour.stop();
    };
  }, [isFree, isIntroduced, tooltip]);
  return tooltip;
}

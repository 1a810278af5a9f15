/*
 * Drives a purchase from the press on the buy button to its result. The action checks the feature
 * and the form, gets consent and confirmation through modals, then looks for how the purchase
 * ended, and waits in a further modal if that isn't known yet. Ends arrive through a realtime
 * query and are shown from two places: by the running purchase, and by an effect that picks up
 * leftover ends when no modal is in the way. Both go through resultPresent, which takes the status
 * and chooses the modal for it.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import { KycDisabledModal } from '#/features/kyc/components/KycDisabledModal';
import { buyCryptoOneTimeCardForget } from '#/features/payment/core/api/card';
import { actionSubject } from '#/shared/action/actionSubject';
import { useAction } from '#/shared/action/useAction';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { useUser } from '#/shared/api/core/session/useUser';
import { balancesReload } from '#/shared/currency/balance/balancesReload';
import {
  modalIsAnyPresented,
  modalPresent,
  modalShow,
  modalStore,
  useStore,
} from '#/shared/designSystem';
import { toastNoticesEnd } from '#/shared/designSystem/components/toast/toastStore';
import { useIsLazy } from '#/shared/navigation/core/useIsLazy';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { featureIsDisabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { buyCryptoDepositPaymentMutation } from '../../core/api/purchase';
import {
  BuyCryptoTransactionStatus,
  buyCryptoDepositStatusFind,
  buyCryptoDepositStatusQuery,
  buyCryptoDepositStatusTake,
} from '../../core/api/purchaseStatus';
import { type BuyCryptoFormValues, buyCryptoFormStateIntoValid } from '../../core/buyCryptoForm';
import {
  BuyCryptoMethod,
  type BuyCryptoSettings,
  buyCryptoSettingsGetFiat,
} from '../../core/buyCryptoSettings';
import {
  BuyCryptoFailClickAction,
  buyCryptoCapturePurchaseClick,
} from '../../utils/buyCryptoCapture';
import { BuyCryptoConfirmModal } from './BuyCryptoConfirmModal';
import {
  BuyCryptoFailedModal,
  BuyCryptoLegalModal,
  BuyCryptoPendingModal,
  BuyCryptoSuccessModal,
} from './purchaseModals';

function disabledModalPresent(): void {
  void modalPresent(KycDisabledModal, { feature: 'cryptoBuy' });
}

/** Tells a user who can't buy yet, each time they come to the tab; a closing modal isn't that. */
function useDisabledModal() {
  const isLazy = useIsLazy();
  const isLoggedIn = useIsLoggedIn();
  // Someone who isn't logged in is not told.
  const isDisabled = featureIsDisabled(useAppFeatures().cryptoBuy) && isLoggedIn;
  const isUnderModal = useRef(false);
  useEffect(() => {
    // Must be read before the next line overwrites it: it says whether the last run found isLazy
    // true with a modal open. Coming back from that state is a modal closing and not a visit to
    // the tab, so nothing is presented.
    const wasUnderModal = isUnderModal.current;
    isUnderModal.current = isLazy && modalIsAnyPresented();
    if (!isLazy && isDisabled && !wasUnderModal && !modalIsAnyPresented()) disabledModalPresent();
  }, [isDisabled, isLazy]);
}

/**
 * Shows how purchases have ended, one at a time, while nothing covers the tab. Gives the function
 * that shows the end of one purchase now, and answers with it if there is one.
 */
function useBuyCryptoModals(onAnotherMethod: () => void) {
  const navigation = useNavigation();
  const isLazy = useIsLazy();
  // Subscribed to, so that the effect below runs again when the last modal closes and can show the
  // next waiting end.
  const isCovered = useStore(modalStore, ({ modals }) => modals.length > 0);
  const waiting = buyCryptoDepositStatusFind(useQueryRealtime(buyCryptoDepositStatusQuery()).data);
  useDisabledModal();

  const resultPresent = (transactionId?: string) => {
    const depositStatus = buyCryptoDepositStatusTake(transactionId);
    // One that nobody waits for is that of a lost answer, whatever the end is.
    if (depositStatus && !transactionId) {
      toastNoticesEnd(actionSubject(buyCryptoDepositPaymentMutation));
    }
    if (depositStatus?.status === BuyCryptoTransactionStatus.Success) {
      void balancesReload();
      void modalPresent(BuyCryptoSuccessModal, { depositStatus });
    } else if (depositStatus) {
      // Whatever is chosen other than GetHelp counts as wanting another method.
      void modalPresent(BuyCryptoFailedModal).then((action) =>
        action === BuyCryptoFailClickAction.GetHelp
          ? navigation.navigate('Support')
          : onAnotherMethod(),
      );
    }
    return depositStatus;
  };
  // As an effect event this calls the latest resultPresent without making the effect run each time
  // that function is recreated. The modals are checked once more here, since one may have opened
  // after the render.
  const oldestPresent = useEffectEvent(() => !modalIsAnyPresented() && resultPresent());
  useEffect(() => {
    if (!isLazy && !isCovered && waiting) oldestPresent();
  }, [isCovered, isLazy, waiting]);
  return resultPresent;
}

type PurchaseOptions = {
  onAnotherMethod: () => void;
  /** Runs when the money has gone, or may go yet. */
  onSpent: () => void;
  settings: BuyCryptoSettings | undefined;
};

/** From the press on "Buy" to the result. */
export function usePurchase({ onAnotherMethod, onSpent, settings }: PurchaseOptions) {
  const navigation = useNavigation();
  const features = useAppFeatures();
  const user = useUser().data;
  const resultPresent = useBuyCryptoModals(onAnotherMethod);

  return useAction(async (values: BuyCryptoFormValues) => {
    if (featureIsDisabled(features.cryptoBuy)) return disabledModalPresent();
    const state = buyCryptoFormStateIntoValid(values);
    // Also checks that the method is offered for this currency: without settings, or without an
    // entry for it, the press does nothing.
    const paymentMethod =
      state && settings && buyCryptoSettingsGetFiat(settings, state.fiatTicker)?.[state.method];
    if (!state || !paymentMethod) return;
    const { cryptoTicker: crypto, fiatAmount: amount, fiatTicker: ticker } = state;
    const { cardToken } = values;

    // Captured before the P2P branch, so that those presses count too.
    buyCryptoCapturePurchaseClick(values, paymentMethod);
    if (state.method === BuyCryptoMethod.P2p) {
      return navigation.navigate('P2P', {
        amount,
        give: ticker,
        receive: crypto,
        type: 'crypto-buy',
      });
    }
    // The flag is true only for a purchase on which consent is being given, and undefined
    // otherwise. While the user isn't loaded, the terms count as not accepted and are asked for.
    const isTermsAccepted = user?.cryptoBuyTermsAccepted ? undefined : (true as const);
    if (isTermsAccepted) await modalPresent(BuyCryptoLegalModal);

    const params = { amount, crypto, isTermsAccepted, paymentMethod, ticker, token: cardToken };
    const sent = await modalPresent(BuyCryptoConfirmModal, {
      cardToken,
      params,
      state,
      stateRaw: values,
    });
    // Nobody knows whether it was sent, so it counts as spent, and there is no id to wait for.
    if (!sent) return onSpent();
    const { answer, isPageClosed } = sent;
    const { needRedirect, transactionId } = answer;
    // None was made.
    if (!transactionId && needRedirect === false) return;
    // Of an answer that tells less, the next end that is heard of is taken for its purchase's.
    if (!isPageClosed) buyCryptoOneTimeCardForget(cardToken);
    // The end may have arrived while the user was still paying, and then the waiting modal is
    // skipped. After that modal the end is asked for again, and it may still be missing.
    let end = resultPresent(transactionId);
    if (!end) {
      await modalShow(BuyCryptoPendingModal, { isPageClosed, transactionId });
      end = resultPresent(transactionId);
    }
    // A missing end counts as spent, since the money may go yet; at this point only a known
    // cancellation doesn't.
    if (end?.status !== BuyCryptoTransactionStatus.Canceled) onSpent();
  });
}

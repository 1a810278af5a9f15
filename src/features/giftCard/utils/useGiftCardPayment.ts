/*
 * Prices a gift card order in one asset, keeps that price fresh and carries out the payment. The
 * estimate query brings an offer with its expiry, a countdown decides whether it still holds, and
 * an effect asks for another once it has lapsed. A payment takes the offer that holds at the press
 * through asking, creating and confirming, and reports the request id to the caller.
 */
import { focusManager } from '@tanstack/react-query';
import { useEffect } from 'react';
import { type EnrolledUser, twoFaIsEnrolled } from '#/features/twoFa/core/twoFaIsEnrolled';
import { twoFaPerform } from '#/features/twoFa/utils/perform/twoFaPerform';
import { twoFaPay } from '#/features/twoFa/utils/twoFaPay';
import { useWithdrawBefore } from '#/features/withdraw/utils/useWithdrawBefore';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import { balanceMainSpendable } from '#/shared/currency/balance/balanceMain';
import { balanceMainQuery } from '#/shared/currency/balance/balanceMainQuery';
import { t } from '#/shared/localization/t';
import { useIsLazy } from '#/shared/navigation/core/useIsLazy';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { dateFromSeconds } from '#/shared/time/date';
import { useDurationUntil } from '#/shared/time/useDurationUntil';
import {
  type GiftCardEstimate,
  type GiftCardOrder,
  giftCardAssetsQuery,
  giftCardConfirmMutation,
  giftCardCreateMutation,
  giftCardEstimateQuery,
} from '../core/api/giftCardPurchases';
import {
  giftCardCaptureCurrencyChange,
  giftCardCapturePayClicked,
  giftCardCapturePayError,
  giftCardCapturePaySuccess,
} from './giftCardCapture';

/** Keeps a wrong clock, by which every offer is over, from asking without a pause. */
const RENEWAL_PAUSE = 500;

export type GiftCardAssetBalance = { ticker: string; balance?: string };

/** The assets that pay, with what the main balance holds of each; nothing until both are known. */
export function useGiftCardAssetsBalance(): GiftCardAssetBalance[] | undefined {
  const assets = useQuery(giftCardAssetsQuery()).data;
  const balances = useQueryRealtime(balanceMainQuery()).data;
  return (
    balances &&
    assets?.map((ticker) => ({
      ticker,
      balance: balances[ticker] && balanceMainSpendable(balances[ticker]),
    }))
  );
}

type Payment = {
  asset: string;
  order: GiftCardOrder;
  user: ApiUser;
  onPaid: (requestId: string) => void;
};

/** The present price of an order in one asset, and the way to pay it. */
export function useGiftCardPayment({ asset, onPaid, order, user }: Payment) {
  const navigation = useNavigation();
  const { onBeforeWithdraw } = useWithdrawBefore();
  const { currency, slug } = order.brand;
  const { code: country, name: countryName } = order.country.country;

  const offer = useQuery(giftCardEstimateQuery({ amount: order.amount, asset, country, slug }), {
    refetchOnReconnect: false,
    refetchOnWindowFocus: false,
  });
  const { data, isFetching, refetch } = offer;
  const timeLeft = useDurationUntil(data && dateFromSeconds(data.expiresAt));
  // An offer counts while time is left and no fetch is running, so a press in the middle of a
  // refetch finds undefined and pays nothing.
  const estimate = timeLeft > 0 && !isFetching ? data : undefined;

  const purchase = (enrolled: EnrolledUser, { amount, estimationId }: GiftCardEstimate) =>
    twoFaPay({
      ask: () => onBeforeWithdraw({ amount, ticker: asset }),
      prepare: () => mutationExecute(giftCardCreateMutation(), { country, estimationId }),
      // The request id comes from the create step, and it is returned so that onPaid can receive
      // it.
      confirm: async ({ requestId }) => {
        await twoFaPerform(
          (twoFa) => mutationExecute(giftCardConfirmMutation(), { requestId, twoFa }),
          { user: enrolled },
        );
        return requestId;
      },
    });

  const pay = useAction(
    async () => {
      giftCardCapturePayClicked();
      // The click is already counted by now, even when a missing estimate or an unenrolled user
      // ends the action here.
      if (!estimate || !twoFaIsEnrolled(user)) return;
      const requestId = await purchase(user, estimate).catch((error) => {
        giftCardCapturePayError(error);
        void refetch();
        // Thrown on so that useAction learns of the failure and neither onPaid nor the success
        // event runs.
        throw error;
      });
      onPaid(requestId);
      giftCardCapturePaySuccess();
    },
    {
      whereToLook: t('giftcard.payment.whereToLook'),
      // A pay button that stayed would invite a second card.
      onUnknown: () => navigation.replace('GiftCardOwned'),
    },
  );

  // While it is being paid, the price that was shown stays. While nobody is there, none is asked for.
  const isLazy = useIsLazy();
  // Holds the lapsed data itself, not a flag: if a refetch brings different data that is also over
  // by this clock, the effect below runs again and sets a new timer.
  const lapsed = timeLeft <= 0 && !pay.isPending && !isLazy ? data : undefined;
  useEffect(() => {
    if (!lapsed) return;
    const renew = () => {
      // The timer and a return to the app can both call this, so a fetch under way is joined, not
      // restarted. Without focus nothing is asked, and the subscription makes up for it later.
      if (focusManager.isFocused()) void refetch({ cancelRefetch: false });
    };
    const timer = setTimeout(renew, RENEWAL_PAUSE);
    const returnForget = focusManager.subscribe(renew);
    return () => {
      clearTimeout(timer);
      returnForget();
    };
  }, [lapsed, refetch]);

  useEffect(() => {
    if (!data) return;
    // The effect follows the data, so a renewed estimate with new contents sends the event again,
    // even in the same currency.
    const { expiresAt: _, ...figures } = data;
    giftCardCaptureCurrencyChange({ ...figures, country: countryName, currency, slug });
  }, [countryName, currency, data, slug]);

  return {
    estimate: pay.isPending ? data : estimate,
    isPending: pay.isPending,
    offer,
    onPayPress: pay.run,
    timeLeft,
  };
}

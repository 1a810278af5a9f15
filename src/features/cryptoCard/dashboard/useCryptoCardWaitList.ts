/*
 * Keeps the waiting screen in step with the user's verification through two independent hooks. The
 * first asks for the card account on mount, after a commit that followed verification messages,
 * and on reconnection. The second tells whether the identity check can be repeated, presents it,
 * then waits and reloads its status.
 */
import { useEffect, useEffectEvent } from 'react';
import { kycCryptoCardTokenQuery, kycPoaStatusQuery } from '#/features/kyc/core/api/kycTiers';
import { KycPoaStatus } from '#/features/kyc/core/kycEnums';
import { kycSumSubPresent } from '#/features/kyc/utils/kycSumSub';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { kycStatusUpdateSub } from '#/shared/api/core/socketEvent/kycStatusUpdateSub';
import { socketBackSubscribe } from '#/shared/api/core/socketEvent/socketBack';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { sleep } from '#/shared/other/core/sleep';
import { CryptoCardCaptureAccountCreateLocation } from '../core/cryptoCardCapture';
import { useCryptoCardGetAccount } from '../opening/useCryptoCardGetAccount';

/** The exchange hears of a document a moment after it was handed in. */
const POA_STATUS_DELAY = 2_000;

/** Asks for the account again whenever the user's verification may have moved on. */
export function useCryptoCardWaitListAccountSync(didJustAsk: boolean): void {
  const navigation = useNavigation();
  const { onPress } = useCryptoCardGetAccount(CryptoCardCaptureAccountCreateLocation.WaitList);
  const askAtStart = useEffectEvent(() => didJustAsk || onPress());
  // Effect events read the latest `navigation` and `onPress`, so the effect below can subscribe
  // once with no dependencies.
  const askIfInFront = useEffectEvent(() => navigation.isFocused() && onPress());

  useEffect(() => {
    let hasChanged = false;
    void askAtStart();
    return socketBackSubscribe(kycStatusUpdateSub, {
      onMessage: () => {
        // Messages only raise a flag, so three of them before a commit lead to one request.
        hasChanged = true;
      },
      onCommit: () => {
        if (hasChanged) askIfInFront();
        hasChanged = false;
      },
      // The first connection is skipped because mounting has dealt with the start; later ones ask
      // because messages may have been missed meanwhile.
      onConnect: ({ isFirst }) => {
        if (!isFirst) askIfInFront();
      },
    });
  }, []);
}

export function useCryptoCardWaitListRetryKyc() {
  const { data: status, refetch } = useQuery(kycPoaStatusQuery());
  // A missing status hides the retry just as a submitted one does, and `retryKyc` obeys the same
  // flag.
  const hideRetryKyc = status == null || status === KycPoaStatus.Submitted;
  const retryKyc = async () => {
    if (hideRetryKyc) return;
    await kycSumSubPresent({
      fetchToken: () => queryFetch(kycCryptoCardTokenQuery()),
    });
    await sleep(POA_STATUS_DELAY);
    await refetch();
  };
  return { hideRetryKyc, retryKyc };
}

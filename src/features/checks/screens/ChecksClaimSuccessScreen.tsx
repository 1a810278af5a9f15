import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { ScreenStateFailed, ScreenStateLoading } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { CHECK_POLL } from '../components/checkGates';
import { ChecksProgressResult } from '../components/checkResults';
import { checkDetailsQuery } from '../core/api/checks';
import { checkAmountFormat, checkClaimIsUnderWay } from '../core/checkRules';
import { CheckStatusCode } from '../core/checksEnums';

/** So long the screen stays, whatever the answers say. */
const WAIT = 11_000;

/** Follows a claim, and leads back to the check once it is through or has come back. */
function useChecksPendingClaim(checkId: string, address: string) {
  const navigation = useNavigation();
  const isFocused = useIsFocused();
  const query = useQuery(checkDetailsQuery(checkId), {
    enabled: isFocused,
    refetchInterval: CHECK_POLL,
    staleTime: 0,
  });
  const { data, isError, isFetchedAfterMount, refetch } = query;
  // A read that has failed counts as one, too, and leaves what was there before the claim.
  const isCurrent = isFetchedAfterMount && !isError;
  const [isExpired, setIsExpired] = useState(false);

  useEffect(() => {
    const timer = setTimeout(() => setIsExpired(true), WAIT);
    return () => clearTimeout(timer);
  }, []);

  useEffect(() => {
    // An answer from before the claim would read as a claim that came back.
    if (!isExpired || !isFocused || !data || !isCurrent || checkClaimIsUnderWay(data)) return;
    const canceledAddress = data.status === CheckStatusCode.Unclaimed ? address : undefined;
    navigation.popTo('ChecksClaim', { checkId: data.id, canceledAddress });
  }, [address, data, isCurrent, isExpired, isFocused, navigation]);

  return { data, hasFailed: isError, refetch };
}

export function ChecksClaimSuccessScreen() {
  const { name, params } = useRoute<'ChecksClaimSuccess'>();
  const { address, checkId, network, receive, ticker } = params;
  const { data, hasFailed, refetch } = useChecksPendingClaim(checkId, address);
  if (!data) {
    if (!hasFailed) return <ScreenStateLoading />;
    return <ScreenStateFailed onRetry={refetch} title={t('checks.details.failed')} />;
  }
  const amount = checkAmountFormat({ amount: receive, ticker });
  return (
    <ChecksProgressResult
      check={data}
      testID={name}
      text={t('checks.result.progress.own', { address, amount, network })}
    />
  );
}

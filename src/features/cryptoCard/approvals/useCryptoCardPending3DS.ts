import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { CryptoCard3DSStatus } from '#/shared/api/core/enums/cryptoCardEnums';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { dateNow } from '#/shared/time/dateNow';
import { type CryptoCard3DSRequest, cryptoCard3DSListQuery } from '../core/api/cryptoCard3DS';
import { cryptoCardAccountStatusIsFinished } from '../core/cryptoCardAccountRules';
import {
  CRYPTO_CARD_3DS_POLL_INTERVAL,
  CRYPTO_CARD_DASHBOARD_3DS_EXPIRATION,
} from '../core/cryptoCardConstants';
import { useCryptoCardAccount } from '../core/useCryptoCardAccount';

/** Kept for all screens together: a request that the user has left doesn't follow them around. */
const openedIds = new Set<string>();

export function cryptoCard3DSIsPending({ status }: CryptoCard3DSRequest): boolean {
  return status === CryptoCard3DSStatus.Pending;
}

/** A request that was left unanswered doesn't hold back the next: shops ask anew at each try. */
function isDue(request: CryptoCard3DSRequest): boolean {
  return (
    cryptoCard3DSIsPending(request) &&
    !openedIds.has(request.id) &&
    dateNow().getTime() - request.createdAt <= CRYPTO_CARD_DASHBOARD_3DS_EXPIRATION
  );
}

/** While the calling screen is in front, opens each payment that waits for the holder's word. */
export function useCryptoCardPending3DS(): void {
  const navigation = useNavigation();
  const isFocused = useIsFocused();
  const { account } = useCryptoCardAccount();
  const isOn =
    isFocused && account !== undefined && cryptoCardAccountStatusIsFinished(account.status);
  const { data: requests } = useQuery(cryptoCard3DSListQuery(), {
    enabled: isOn,
    refetchInterval: CRYPTO_CARD_3DS_POLL_INTERVAL,
    staleTime: 0,
  });

  useEffect(() => {
    const request = requests?.find(isDue);
    if (!isOn || !request) return;
    openedIds.add(request.id);
    navigation.navigate('CryptoCard3DS', { id: request.id });
  }, [isOn, navigation, requests]);
}

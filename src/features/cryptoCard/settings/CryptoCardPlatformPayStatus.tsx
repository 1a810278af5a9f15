/*
 * Shows a small row under a card when the card's token in the phone's wallet is active, and
 * renders nothing otherwise. The hook looks the card up by id, takes its masked number and queries
 * provisioning info by that number. Each return of the app to the foreground invalidates the
 * query, so a wallet changed elsewhere shows up here without a restart.
 */
import SmartphoneNfc from 'lucide-react-native/icons/smartphone-nfc';
import { useEffect } from 'react';
import { View, type ViewProps } from 'react-native';
import { appStateSubscribe } from '#/platform/appState';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { Icon, SPACE, Styles, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import {
  CryptoCardTokenStatus,
  cryptoCardProvisioningInfoQuery,
} from '../core/cryptoCardProvisioning';
import { cryptoCardIsUnusable } from '../core/cryptoCardRules';
import { useCryptoCardSelectActive } from '../core/useCryptoCardCards';

/** Whether an active card is in the phone's wallet; asked again when the user comes back to the app. */
function useCryptoCardProvisioningInfo(cardId: string | undefined) {
  const card = useCryptoCardSelectActive({ cardId });
  // A card that isn't found or is unusable leaves this undefined, which switches off both the
  // subscription and the query below.
  const number = card && !cryptoCardIsUnusable(card) ? card.maskedCardNumber : undefined;
  useEffect(() => {
    if (!number) return;
    // What the subscription returns serves as the effect's cleanup, so a new number doesn't leave
    // the old listener behind.
    return appStateSubscribe((status) => {
      if (status === 'active') void queryInvalidate(cryptoCardProvisioningInfoQuery(number));
    });
  }, [number]);
  return useQuery(number ? cryptoCardProvisioningInfoQuery(number) : queryConfigSkip());
}

export function CryptoCardPlatformPayStatus({
  cardId,
  style,
}: Pick<ViewProps, 'style'> & { cardId: string }) {
  const token = useCryptoCardProvisioningInfo(cardId).data;
  // A missing answer and any other token status look the same here: no row.
  if (token?.status !== CryptoCardTokenStatus.Active) return null;
  return (
    <View style={[styles.row, style]} testID="CryptoCardPlatformPayStatus">
      <Icon color="textHead" Icon={SmartphoneNfc} size={24} />
      <Text variant="body-s">{t('cryptoCard.dashboard.platformPayStatus.android')}</Text>
    </View>
  );
}

const styles = Styles.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s, justifyContent: 'center' },
});

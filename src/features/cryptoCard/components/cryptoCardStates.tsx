/*
 * Provides the screens that take the place of the card feature when it isn't available or its
 * service is under maintenance.
 */
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonSimple,
  ResultPending,
  ScreenStateNotAvailable,
  ScreenStateResult,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { cryptoCardMaintenanceQuery } from '../core/api/cryptoCardService';

/**
 * In milliseconds: one request every half minute while the maintenance screen is mounted.
 */
const MAINTENANCE_POLL_INTERVAL = 30_000;

export function CryptoCardNotAvailable() {
  return <ScreenStateNotAvailable feature="cryptoCard" />;
}

/** Keeps asking the service, so that the screen it stands for comes back by itself. */
export function CryptoCardMaintenanceScreen() {
  // The answer isn't read here. It lands in the shared query cache, where whoever chose this
  // screen can see that maintenance is over.
  const { refetch } = useQuery(cryptoCardMaintenanceQuery(), {
    refetchInterval: MAINTENANCE_POLL_INTERVAL,
  });
  // The button asks at once, without waiting for the next poll.
  return (
    <ScreenStateResult
      Result={ResultPending}
      testID="CryptoCardMaintenance"
      text={t('cryptoCard.maintenance.description')}
      title={t('cryptoCard.maintenance.title')}
    >
      <ButtonSimple
        onPress={() => refetch()}
        testID="MaintenanceCheck"
        text={t('cryptoCard.maintenance.check')}
      />
    </ScreenStateResult>
  );
}

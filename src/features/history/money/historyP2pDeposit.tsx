// A P2P deposit that waits for its payment, and one that can be made again.
import Clock from 'lucide-react-native/icons/clock';
import { P2pDepositConfirmModal } from '#/features/p2p/components/p2pTransfer';
import { p2pDepositQuery } from '#/features/p2p/core/api/p2pOperations';
import { p2pSettingsQuery } from '#/features/p2p/core/api/p2pSettingsQuery';
import { p2pDepositDestinationKind } from '#/features/p2p/core/p2pDestination';
import { P2pDestinationKind, P2pType } from '#/features/p2p/core/p2pEnums';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { ButtonSimple, Icon, modalPresent, Row } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { DurationClock } from '#/shared/time/DurationClock';
import { useDurationUntil } from '#/shared/time/useDurationUntil';

/**
 * Disappears by itself when the time runs out. Only an exact 0 hides it.
 */
export function P2pDepositTimeRemainingRow({ expiresAt }: { expiresAt?: Date }) {
  const left = useDurationUntil(expiresAt);
  if (left === 0) return null;
  return (
    <Row testID="P2pDepositTimeRemaining">
      <Row.Item position="start">
        <Row.Title>{t('p2pExpress.details.timeRemaining')}</Row.Title>
      </Row.Item>
      <Row.Item position="end">
        <Row.Text>
          <DurationClock duration={left} />
        </Row.Text>
        <Icon color="accentOrange" Icon={Clock} size={16} />
      </Row.Item>
    </Row>
  );
}

/**
 * All the hooks run before the early return below. React needs the same hooks on every render, and
 * returning ahead of one would break that as soon as the time reached 0.
 */
export function P2pDepositDetailsActions({ expiresAt, id }: { expiresAt?: Date; id: string }) {
  const navigation = useNavigation();
  const { data: deposit, isPending } = useQuery(p2pDepositQuery(id));
  const settings = useQuery(p2pSettingsQuery());
  const left = useDurationUntil(expiresAt);
  if (left === 0) return null;
  const confirm = async () => {
    // Narrows the deposit for the code below; the button is disabled in this case as well.
    if (!deposit) return;
    // While the settings load, the button shows as loading. If they end up without data, the kind
    // falls back to Card, so confirming remains possible.
    const destinationKind = settings.data
      ? p2pDepositDestinationKind(settings.data, deposit)
      : P2pDestinationKind.Card;
    // The result screen has to wait for the modal. If its promise rejects, the navigation below is
    // never reached and the user stays on the details.
    await modalPresent(P2pDepositConfirmModal, { deposit, destinationKind });
    navigation.navigate('P2pResult', {
      amount: deposit.amount,
      destinationKind,
      ticker: deposit.currencyTo,
      type: P2pType.Deposit,
    });
  };
  return (
    <ButtonSimple
      disabled={!deposit}
      loading={isPending || settings.isPending}
      onPress={() => void confirm()}
      testID="P2pDepositConfirm"
      text={t('p2pExpress.details.confirm')}
    />
  );
}

/**
 * Starts a new deposit from the old one's paying currency. Only currencyFrom is carried over, as
 * fiat; the amount is not passed. The deposit has to be loaded first, because the currency is
 * known only from it.
 */
export function P2pDepositRepeatActions({ id }: { id: string }) {
  const navigation = useNavigation();
  const { data: deposit, isPending } = useQuery(p2pDepositQuery(id));
  return (
    <ButtonSimple
      disabled={!deposit}
      loading={isPending}
      onPress={() =>
        deposit &&
        navigation.navigate('P2pAmount', { fiat: deposit.currencyFrom, type: P2pType.Deposit })
      }
      testID="P2pDepositRepeat"
      text={t('p2pExpress.details.repeat')}
    />
  );
}

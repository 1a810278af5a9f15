import { SupportTransactionType } from '#/features/support/core/supportEnums';
import { ButtonPrimary, ButtonSimple } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { HistoryDetailsFrame } from '../components/HistoryDetailsFrame';
import {
  type HistoryDeposit,
  historyDepositIsUnfinished,
  historyDepositP2pExpiresAt,
  historyDepositP2pIsFinished,
  historyDepositQuery,
  historyDepositRefundCanRequest,
} from './core/historyDeposits';
import { HistoryDepositStatus, HistoryDepositType } from './core/historyMoneyEnums';
import { HistoryMovementDetails } from './historyMovementPieces';
import {
  P2pDepositDetailsActions,
  P2pDepositRepeatActions,
  P2pDepositTimeRemainingRow,
} from './historyP2pDeposit';
import { HistoryDepositRefundDetailsSection } from './historyRefundPieces';

/** What the user can do about the deposit now. */
function Actions({ deposit }: { deposit: HistoryDeposit }) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const { id, status, type } = deposit;
  if (type === HistoryDepositType.P2p) {
    return historyDepositP2pIsFinished(deposit) ? (
      <P2pDepositRepeatActions id={id} />
    ) : (
      <P2pDepositDetailsActions expiresAt={historyDepositP2pExpiresAt(deposit)} id={id} />
    );
  }
  if (status === HistoryDepositStatus.TravelRuleFrozen) {
    return (
      <ButtonSimple
        Button={ButtonPrimary}
        onPress={() => navigation.navigate('DepositTravelRuleVerification', { id })}
        testID="TravelRuleVerification"
        text={t('history.statusInfo.travelRule.verify')}
      />
    );
  }
  return (
    <ButtonSimple
      Button={ButtonPrimary}
      onPress={() => navigation.navigate('HistoryDepositRefund', { id })}
      testID="DepositRefund"
      text={t('history.depositRefund.open')}
    />
  );
}

const hasActions = (deposit: HistoryDeposit) =>
  deposit.type === HistoryDepositType.P2p ||
  deposit.status === HistoryDepositStatus.TravelRuleFrozen ||
  historyDepositRefundCanRequest(deposit);

export function HistoryDepositDetailsScreen() {
  const { name, params } = useRoute<'HistoryDepositDetails'>();
  return (
    <HistoryDetailsFrame
      buttons={(deposit) => hasActions(deposit) && <Actions deposit={deposit} />}
      isUnfinished={historyDepositIsUnfinished}
      name={name}
      query={historyDepositQuery(params.id)}
      supportType={SupportTransactionType.Deposit}
      texts="deposit"
    >
      {(deposit) => (
        <>
          <HistoryMovementDetails movement={deposit}>
            <P2pDepositTimeRemainingRow expiresAt={historyDepositP2pExpiresAt(deposit)} />
          </HistoryMovementDetails>
          <HistoryDepositRefundDetailsSection deposit={deposit} />
        </>
      )}
    </HistoryDetailsFrame>
  );
}

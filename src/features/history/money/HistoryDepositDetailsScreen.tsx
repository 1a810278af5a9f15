/*
 * Shows one deposit, found by the route's id, with its movement rows, the time left for a P2P
 * payment and the story of its refunds. HistoryDetailsFrame loads the deposit and gives it to
 * actionsOf for the buttons and to the children for the content. actionsOf tries its cases in a
 * fixed order and the first that fits wins, so a deposit is offered one kind of action at a time.
 */
import type { ReactNode } from 'react';
import { SupportTransactionType } from '#/features/support/core/supportEnums';
import { ButtonSimple } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { HistoryDetailsFrame } from '../components/HistoryDetailsFrame';
import {
  type HistoryDeposit,
  historyDepositP2pExpiresAt,
  historyDepositP2pIsFinished,
  historyDepositQuery,
  historyDepositRefundCanRequest,
} from './core/historyDeposits';
import { HistoryDepositStatus } from './core/historyMoneyEnums';
import { HistoryDepositRefundDetailsSection } from './HistoryDepositRefundDetailsSection';
import { HistoryMovementDetails } from './HistoryMovementDetails';
import {
  P2pDepositDetailsActions,
  P2pDepositRepeatActions,
  P2pDepositTimeRemainingRow,
} from './historyP2pDeposit';
import { HistoryTravelRuleButton } from './historyStatusInfo';

function RefundButton({ id }: { id: string }) {
  const navigation = useNavigation();
  return (
    <ButtonSimple
      onPress={() => navigation.navigate('HistoryDepositRefund', { id })}
      testID="DepositRefund"
      text={t('history.depositRefund.open')}
    />
  );
}

/** What the user can do about the deposit now. */
function actionsOf(deposit: HistoryDeposit): ReactNode {
  // The finished P2P case has to come before the expiry check: a finished deposit that still
  // carries an expiry would otherwise get the actions of a running one.
  const { id, status } = deposit;
  if (historyDepositP2pIsFinished(deposit)) return <P2pDepositRepeatActions id={id} />;
  const expiresAt = historyDepositP2pExpiresAt(deposit);
  if (expiresAt) return <P2pDepositDetailsActions expiresAt={expiresAt} id={id} />;
  // Reached only by deposits that are neither finished P2P ones nor have a P2P expiry.
  if (status === HistoryDepositStatus.TravelRuleFrozen) {
    return <HistoryTravelRuleButton transaction={deposit} />;
  }
  // Yields false when no refund can be requested, which React renders as nothing.
  return historyDepositRefundCanRequest(deposit) && <RefundButton id={id} />;
}

export function HistoryDepositDetailsScreen() {
  const { name, params } = useRoute<'HistoryDepositDetails'>();
  return (
    <HistoryDetailsFrame
      buttons={actionsOf}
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

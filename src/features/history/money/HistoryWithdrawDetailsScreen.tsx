import { SupportTransactionType } from '#/features/support/core/supportEnums';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { HistoryDetailsFrame } from '../components/HistoryDetailsFrame';
import { HistoryWithdrawStatus } from './core/historyMoneyEnums';
import { historyMovementIsUnfinished } from './core/historyMovements';
import { historyWithdrawQuery } from './core/historyWithdrawals';
import { HistoryMovementDetails } from './HistoryMovementDetails';
import { HistoryTravelRuleButton } from './historyStatusInfo';

export function HistoryWithdrawDetailsScreen() {
  const { name, params } = useRoute<'HistoryWithdrawDetails'>();
  return (
    <HistoryDetailsFrame
      buttons={(withdrawal) =>
        withdrawal.status === HistoryWithdrawStatus.TravelRuleFrozen && (
          <HistoryTravelRuleButton transaction={withdrawal} />
        )
      }
      isUnfinished={historyMovementIsUnfinished}
      name={name}
      query={historyWithdrawQuery(params.id)}
      supportType={SupportTransactionType.Withdrawal}
      texts="withdraw"
    >
      {(withdrawal) => <HistoryMovementDetails movement={withdrawal} />}
    </HistoryDetailsFrame>
  );
}

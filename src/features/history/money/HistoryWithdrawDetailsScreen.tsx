/*
 * Shows one withdrawal, found by the id from the route, in the layout of HistoryMovementDetails.
 * The frame takes both the body and the button as functions of the loaded withdrawal. The travel
 * rule button is there only for the status 'travel_rule_frozen'; for others,
 * 'travel_rule_processing' included, the function gives false, which React renders as nothing.
 */
import { SupportTransactionType } from '#/features/support/core/supportEnums';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { HistoryDetailsFrame } from '../components/HistoryDetailsFrame';
import { HistoryWithdrawStatus } from './core/historyMoneyEnums';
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
      name={name}
      query={historyWithdrawQuery(params.id)}
      supportType={SupportTransactionType.Withdrawal}
      texts="withdraw"
    >
      {(withdrawal) => <HistoryMovementDetails movement={withdrawal} />}
    </HistoryDetailsFrame>
  );
}

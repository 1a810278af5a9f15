import { SupportTransactionType } from '#/features/support/core/supportEnums';
import { ButtonPrimary, ButtonSimple } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { HistoryDetailsFrame } from '../components/HistoryDetailsFrame';
import { HistoryWithdrawStatus } from './core/historyMoneyEnums';
import { historyMovementIsUnfinished } from './core/historyMovements';
import { historyWithdrawQuery } from './core/historyWithdrawals';
import { HistoryMovementDetails } from './historyMovementPieces';

export function HistoryWithdrawDetailsScreen() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const { name, params } = useRoute<'HistoryWithdrawDetails'>();
  return (
    <HistoryDetailsFrame
      buttons={({ id, status }) =>
        status === HistoryWithdrawStatus.TravelRuleFrozen && (
          <ButtonSimple
            Button={ButtonPrimary}
            onPress={() => navigation.navigate('WithdrawTravelRuleVerification', { id })}
            testID="TravelRuleVerification"
            text={t('history.statusInfo.travelRule.verify')}
          />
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

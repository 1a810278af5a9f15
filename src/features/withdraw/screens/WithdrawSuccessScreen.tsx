/*
 * Shows the outcome of a withdrawal and offers two ways on: back to the main balance, or to the
 * withdrawal's details in the history. What it tells comes from the route's params, so it loads
 * nothing about the withdrawal itself. The details take this screen's place through `replace`, so
 * going back from them doesn't lead here again.
 */
import { balancePopTo } from '#/features/balance/utils/balanceNavigation';
import { RateUsFlow } from '#/features/rateUs/core/rateUsFlow';
import { useRateUsSuccess } from '#/features/rateUs/utils/rateUsPrompt';
import {
  ButtonSecondary,
  ButtonSimple,
  ResultSuccess,
  ScreenStateResult,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';

export function WithdrawSuccessScreen() {
  const navigation = useNavigation();
  const { name, params } = useRoute<'WithdrawSuccess'>();
  useRateUsSuccess(RateUsFlow.Withdrawal);
  const { receive, ticker } = params;
  // `receive` is optional in the route: without it, or with an empty one, the title names just the
  // ticker in place of an amount.
  const amount = receive ? formatMoney(receive, ticker) : ticker;
  return (
    <ScreenStateResult
      Result={ResultSuccess}
      testID={name}
      text={t('withdraw.success.text')}
      title={t('withdraw.success.title', { amount })}
    >
      <ButtonSimple
        onPress={() => balancePopTo(navigation, { type: 'main' })}
        testID="Done"
        text={t('funds.toBalance')}
      />
      <ButtonSimple
        Button={ButtonSecondary}
        onPress={() => navigation.replace('HistoryWithdrawDetails', { id: params.id })}
        testID="Details"
        text={t('withdraw.success.details')}
      />
    </ScreenStateResult>
  );
}

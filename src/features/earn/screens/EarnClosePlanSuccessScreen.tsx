/*
 * Shows the amount that came back from a closed plan and offers two ways on: back to the previous
 * screen, or to the plans of the same kind. Amount, ticker and kind all come from the route's
 * params, so nothing is loaded here.
 */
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
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { earnPopToLending } from '../utils/earnNavigation';

/** Confirms that money has come back from a plan. */
export function EarnClosePlanSuccessScreen() {
  const navigation = useNavigation();
  const { earn } = useAppFeatures();
  const { name, params } = useRoute<'EarnClosePlanSuccess'>();
  // Reports a successful closing to the rating prompt, under a flow of its own.
  useRateUsSuccess(RateUsFlow.EarnClose);

  // This screen is registered even where earning is hidden for good, and the list of plans isn't.
  // The second button therefore depends on the feature being enabled.
  return (
    <ScreenStateResult
      Result={ResultSuccess}
      testID={name}
      text={t('earn.closeSuccess.text')}
      title={t('earn.closeSuccess.title', {
        amount: formatMoney(params.amount, params.ticker),
      })}
    >
      <ButtonSimple
        onPress={() => navigation.goBack()}
        testID="Earn/closeSuccess/done"
        text={t('earn.closeSuccess.done')}
      />
      {featureIsEnabled(earn) && (
        <ButtonSimple
          Button={ButtonSecondary}
          onPress={() => earnPopToLending(navigation, params.type)}
          testID="Earn/closeSuccess/plans"
          text={t('earn.closeSuccess.plans')}
        />
      )}
    </ScreenStateResult>
  );
}

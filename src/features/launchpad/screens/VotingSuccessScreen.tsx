/*
 * Confirms a vote from the route's params alone, so it loads nothing and shows the amount and
 * price that the vote form passed on. The form was replaced by this screen, so "Done" goes back to
 * whatever was open before the form.
 */
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { ButtonSimple, ResultSuccess, ScreenStateResult } from '#/shared/designSystem';
import { formatRate } from '#/shared/localization/formatRate';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { launchpadAmountFormat } from '../utils/launchpadFormat';

export function VotingSuccessScreen() {
  const navigation = useNavigation();
  // The route's own name doubles as the test ID.
  const { name, params } = useRoute<'VotingSuccess'>();
  const price = formatRate(params.distributionPrice, CURRENCY_STABLE);
  return (
    <ScreenStateResult
      Result={ResultSuccess}
      testID={name}
      text={t('launchpad.success.text', { price, token: params.token })}
      title={t('launchpad.success.title', { amount: launchpadAmountFormat(params.amount) })}
    >
      <ButtonSimple
        onPress={() => navigation.goBack()}
        testID="Done"
        text={t('launchpad.voting.back')}
      />
    </ScreenStateResult>
  );
}

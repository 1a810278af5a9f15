/*
 * Shows the success of a P2P operation with the amount that the user receives, and offers the way
 * to the balance or to a new operation. Everything on it comes from the route params; it loads no
 * order by itself. Going back does the same as starting over.
 */
import { RateUsFlow } from '#/features/rateUs/core/rateUsFlow';
import { useRateUsSuccess } from '#/features/rateUs/utils/rateUsPrompt';
import {
  ButtonSecondary,
  ButtonSimple,
  ResultSimple,
  ResultSuccess,
  Screen,
  SPACE,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { P2pAmountSummary } from '../components/P2pStepper';
import { p2pAmountFormat, p2pResultReceiveTitle } from '../utils/p2pLabels';
import { p2pPopToBalance, p2pPopToStart, useP2pBackButton } from '../utils/p2pNavigation';

export function P2pResultScreen() {
  const navigation = useNavigation();
  const { name, params } = useRoute<'P2pResult'>();
  // `amount` is optional in the route and goes to the formatter as it is, so `p2pAmountFormat` has
  // to cope with undefined.
  const { amount, destinationKind, ticker, type } = params;
  const startOver = () => p2pPopToStart(navigation);
  // Without this, back would lead into the steps of an operation that is already done.
  useP2pBackButton(startOver);
  // Called on this screen because reaching it is what counts as a success of the P2P flow.
  useRateUsSuccess(RateUsFlow.P2P);

  return (
    <Screen testID={name}>
      <Screen.Content contentContainerStyle={{ gap: SPACE.xl, justifyContent: 'center' }}>
        <ResultSimple
          Result={ResultSuccess}
          text={t(`p2pExpress.result.text.${type}`)}
          title={t(`p2pExpress.result.title.${type}`)}
        />
        <P2pAmountSummary
          amount={p2pAmountFormat(amount, ticker)}
          label={p2pResultReceiveTitle(type, destinationKind)}
        />
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          onPress={() => p2pPopToBalance(navigation)}
          testID="Done"
          text={t('funds.toBalance')}
        />
        <ButtonSimple
          Button={ButtonSecondary}
          onPress={startOver}
          testID="P2pStartOver"
          text={t('p2pExpress.result.again')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

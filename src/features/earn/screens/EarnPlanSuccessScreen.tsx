/*
 * Shows the result of putting money into a plan, drawn wholly from the route params without a
 * query. The kind in `params.type` selects the text and the rows, and for a flexible plan the old
 * amount decides between "opened" and "added". One button leads to the active plans of that kind,
 * the other just goes back.
 */
import { RateUsFlow } from '#/features/rateUs/core/rateUsFlow';
import { useRateUsSuccess } from '#/features/rateUs/utils/rateUsPrompt';
import {
  ButtonSecondary,
  ButtonSimple,
  ResultSimple,
  ResultSuccess,
  Row,
  Screen,
  SPACE,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import {
  EarnFixedOpenedRows,
  EarnFlexOpenedRows,
  earnFlexIsTopUp,
} from '../components/open/openModals';
import { earnPopToActive } from '../utils/earnNavigation';

/** Confirms that money has gone into a plan. */
export function EarnPlanSuccessScreen() {
  const navigation = useNavigation();
  const { name, params } = useRoute<'EarnPlanSuccess'>();
  // The type is checked first because `params.flex` belongs to the flexible kind only. A fixed
  // plan therefore counts as newly opened.
  const isTopUp = params.type === 'flex' && earnFlexIsTopUp(params.flex.oldAmount);
  // Only a new plan passes a rating flow. The condition sits in the argument because the hook
  // itself has to run on each render.
  useRateUsSuccess(isTopUp ? undefined : RateUsFlow.EarnOpen);
  return (
    <Screen testID={name}>
      <Screen.Content contentContainerStyle={{ gap: SPACE.l, justifyContent: 'center' }}>
        <ResultSimple
          Result={ResultSuccess}
          text={t(`earn.success.text.${params.type}`)}
          title={t(isTopUp ? 'earn.success.added' : 'earn.success.opened')}
        />
        <Row.Container>
          {params.type === 'fixed' ? (
            <EarnFixedOpenedRows {...params.fixed} />
          ) : (
            <EarnFlexOpenedRows isMaskable {...params.flex} />
          )}
        </Row.Container>
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          onPress={() => earnPopToActive(navigation, params.type)}
          testID="Earn/success/plans"
          text={t('earn.success.plans')}
        />
        <ButtonSimple
          Button={ButtonSecondary}
          onPress={() => navigation.goBack()}
          testID="Earn/success/done"
          text={t('earn.closeSuccess.done')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

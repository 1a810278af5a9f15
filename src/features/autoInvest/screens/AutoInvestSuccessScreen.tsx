/*
 * Shows that a plan was created and offers the ways on from there. With an externalId in the route
 * the plan is read for the date of its first purchase, and there are two buttons, for the plan and
 * for the list. Without one there is a single button, and it opens the list.
 */
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonSecondary,
  ButtonSimple,
  ResultSuccess,
  ScreenStateResult,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { autoInvestPlanDetailsQuery } from '../core/api/autoInvestPlans';

/** Confirms a new plan. */
export function AutoInvestSuccessScreen() {
  const navigation = useNavigation();
  const {
    name,
    params: { externalId },
  } = useRoute<'AutoInvestSuccess'>();
  // Hooks must run on every render, so a missing id gives a skip config rather than no call.
  const plan = useQuery(
    externalId ? autoInvestPlanDetailsQuery({ externalId }) : queryConfigSkip(),
  );
  // Undefined until the plan has loaded; the general text is shown meanwhile.
  const next = plan.data?.nextPurchaseAt;
  const listOpen = () => navigation.popTo('AutoInvestPlanList');
  // replace takes this screen off the stack, so going back from the details doesn't return here.
  const planOpen = () =>
    externalId ? navigation.replace('AutoInvestDetails', { externalId }) : listOpen();
  return (
    <ScreenStateResult
      Result={ResultSuccess}
      testID={name}
      text={
        next
          ? t('autoInvest.schedule.first', { date: dateFormatSeconds(next) })
          : t('autoInvest.success.text')
      }
      title={t('autoInvest.success.title')}
    >
      <ButtonSimple onPress={planOpen} testID="ViewPlan" text={t('autoInvest.success.viewPlan')} />
      {externalId && (
        <ButtonSimple
          Button={ButtonSecondary}
          onPress={listOpen}
          testID="AllPlans"
          text={t('autoInvest.success.allPlans')}
        />
      )}
    </ScreenStateResult>
  );
}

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
  const { name, params } = useRoute<'AutoInvestSuccess'>();
  const next = useQuery(autoInvestPlanDetailsQuery(params)).data?.nextPurchaseAt;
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
      <ButtonSimple
        onPress={() => navigation.replace('AutoInvestDetails', params)}
        testID="ViewPlan"
        text={t('autoInvest.success.viewPlan')}
      />
      <ButtonSimple
        Button={ButtonSecondary}
        onPress={() => navigation.popTo('AutoInvestPlanList')}
        testID="AllPlans"
        text={t('autoInvest.success.allPlans')}
      />
    </ScreenStateResult>
  );
}

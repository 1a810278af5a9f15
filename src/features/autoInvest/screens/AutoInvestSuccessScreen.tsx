import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonPrimary,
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
  const plan = useQuery(autoInvestPlanDetailsQuery({ externalId: externalId ?? '' }), {
    enabled: !!externalId,
  });
  const next = plan.data?.nextPurchaseAt;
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
      {externalId && (
        <ButtonSimple
          onPress={() => navigation.replace('AutoInvestDetails', { externalId })}
          testID="ViewPlan"
          text={t('autoInvest.success.viewPlan')}
        />
      )}
      <ButtonSimple
        Button={externalId ? ButtonSecondary : ButtonPrimary}
        onPress={() => navigation.popTo('AutoInvestPlanList')}
        testID="AllPlans"
        text={t('autoInvest.success.allPlans')}
      />
    </ScreenStateResult>
  );
}

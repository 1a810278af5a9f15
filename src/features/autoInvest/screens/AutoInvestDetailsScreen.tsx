/*
 * Loads one plan by the ID in the route and shows its figures and purchase history in tabs. The
 * same query result feeds the header, where a plan that isn't over can be edited, and the buttons
 * below that pause or resume it. The header is set before the early returns, so it is there while
 * the plan loads or has failed to.
 */
import Pencil from 'lucide-react-native/icons/pencil';
import { View } from 'react-native';
import { SupportTransactionHeaderButton } from '#/features/support/components/transactionHelp';
import { SupportTransactionType } from '#/features/support/core/supportEnums';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { TickerIcon } from '#/shared/currency/core/TickerIcon';
import {
  ButtonIcon,
  ButtonPlainPrimary,
  Screen,
  ScreenStateNotAuthorized,
  SPACE,
  useTheme,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { AutoInvestPlanDetailsOverview } from '../components/details/AutoInvestPlanDetailsOverview';
import { AutoInvestPlanHistoryList } from '../components/details/AutoInvestPlanHistoryList';
import { AutoInvestStatusBadge, AutoInvestStatusButton } from '../components/details/planStatus';
import { InvestAbsent } from '../components/InvestFigures';
import { InvestPlanTabs } from '../components/InvestPlanTabs';
import {
  type AutoInvestPlan,
  autoInvestPlanDetailsQuery,
  autoInvestPlanIsOver,
} from '../core/api/autoInvestPlans';
import { AutoInvestPlanStatus } from '../core/autoInvestEnums';
import { autoInvestCaptureDetailsEdit } from '../utils/autoInvestCapture';
import { autoInvestPlanTitle } from '../utils/autoInvestFormat';

type HeaderRightProps = { externalId: string; plan: AutoInvestPlan | undefined };

/**
 * Help needs just the ID, so it is offered before the plan has loaded. The pencil waits for the
 * plan, since until then it isn't known whether the plan is over.
 */
function HeaderRight({ externalId, plan }: HeaderRightProps) {
  const navigation = useNavigation();
  // The edit screen gets the ID alone and reads the plan through its own query.
  const edit = () => {
    autoInvestCaptureDetailsEdit({ status: plan?.status });
    navigation.navigate('AutoInvestPlanEdit', { externalId });
  };
  return (
    <View style={{ flexDirection: 'row', gap: SPACE.l }}>
      <SupportTransactionHeaderButton
        transaction={{ id: externalId, type: SupportTransactionType.AutoInvestPlan }}
      />
      {plan && !autoInvestPlanIsOver(plan) && (
        <ButtonIcon
          accessibilityLabel={t('autoInvest.planEdit.headerTitle')}
          Button={ButtonPlainPrimary}
          Icon={Pencil}
          onPress={edit}
          testID="Edit"
        />
      )}
    </View>
  );
}

/** One plan: how it has done, each of its purchases, and what can be done with it. */
export function AutoInvestDetailsScreen() {
  const theme = useTheme();
  const navigation = useNavigation();
  const { name, params } = useRoute<'AutoInvestDetails'>();
  const { externalId } = params;
  const isLoggedIn = useIsLoggedIn();
  // Hooks must run in the same order on each render, so the query is set up before the login check
  // and not after it.
  const query = useQuery(autoInvestPlanDetailsQuery({ externalId }));
  const plan = query.data;

  // Given again on each render, so the header picks up the plan once it arrives. A guest gets no
  // header buttons, in line with the state shown below.
  useNavigationOptions(navigation, {
    headerRight: isLoggedIn ? () => <HeaderRight externalId={externalId} plan={plan} /> : undefined,
    headerStyle: { backgroundColor: theme.color.bg },
  });

  // Login comes before the missing plan, or a guest would be shown a loading or failed plan
  // instead of being asked to log in.
  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  // The query goes along so that InvestAbsent can tell loading from failure.
  if (!plan) return <InvestAbsent failedTitle={t('autoInvest.planDetails.failed')} query={query} />;
  // An active plan gets the first button and a paused one the second, with `resumes`. A plan in
  // another status that isn't over gets both. One that is over gets no button container at all.
  return (
    <Screen testID={name}>
      <InvestPlanTabs
        badge={<AutoInvestStatusBadge status={plan.status} />}
        history={<AutoInvestPlanHistoryList externalId={externalId} />}
        icon={<TickerIcon size={48} ticker={plan.receiveCurrency} />}
        overview={<AutoInvestPlanDetailsOverview plan={plan} />}
        title={autoInvestPlanTitle(plan)}
      />
      {!autoInvestPlanIsOver(plan) && (
        <Screen.ButtonContainer>
          {plan.status !== AutoInvestPlanStatus.Paused && <AutoInvestStatusButton plan={plan} />}
          {plan.status !== AutoInvestPlanStatus.Active && (
            <AutoInvestStatusButton plan={plan} resumes />
          )}
        </Screen.ButtonContainer>
      )}
    </Screen>
  );
}

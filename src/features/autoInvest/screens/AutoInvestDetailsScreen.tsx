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
import { autoInvestPlanDetailsQuery } from '../core/api/autoInvestPlans';
import { AutoInvestPlanStatus } from '../core/autoInvestEnums';
import { autoInvestCaptureDetailsEdit } from '../utils/autoInvestCapture';
import { autoInvestPlanTitle } from '../utils/autoInvestFormat';

/** A newer exchange may have other statuses, in which neither may fit. */
function planCanChange(status: AutoInvestPlanStatus | undefined): boolean {
  return status === AutoInvestPlanStatus.Active || status === AutoInvestPlanStatus.Paused;
}

type HeaderRightProps = { externalId: string; status: AutoInvestPlanStatus | undefined };

function HeaderRight({ externalId, status }: HeaderRightProps) {
  const navigation = useNavigation();
  const edit = () => {
    autoInvestCaptureDetailsEdit({ status });
    navigation.navigate('AutoInvestPlanEdit', { externalId });
  };
  return (
    <View style={{ flexDirection: 'row', gap: SPACE.l }}>
      <SupportTransactionHeaderButton
        transaction={{ id: externalId, type: SupportTransactionType.AutoInvestPlan }}
      />
      {planCanChange(status) && (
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
  const query = useQuery(autoInvestPlanDetailsQuery({ externalId }));
  const plan = query.data;

  useNavigationOptions(navigation, {
    headerRight: isLoggedIn
      ? () => <HeaderRight externalId={externalId} status={plan?.status} />
      : undefined,
    headerStyle: { backgroundColor: theme.color.bg },
  });

  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  if (!plan) return <InvestAbsent failedTitle={t('autoInvest.planDetails.failed')} query={query} />;
  return (
    <Screen testID={name}>
      <InvestPlanTabs
        badge={<AutoInvestStatusBadge status={plan.status} />}
        history={<AutoInvestPlanHistoryList externalId={externalId} />}
        icon={<TickerIcon size={48} ticker={plan.receiveCurrency} />}
        overview={<AutoInvestPlanDetailsOverview plan={plan} />}
        title={autoInvestPlanTitle(plan)}
      />
      {planCanChange(plan.status) && (
        <Screen.ButtonContainer>
          <AutoInvestStatusButton plan={plan} />
        </Screen.ButtonContainer>
      )}
    </Screen>
  );
}

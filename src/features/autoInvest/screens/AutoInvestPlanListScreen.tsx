/*
 * Lists the user's plans under a profit summary, with tabs for ongoing and deactivated ones. The
 * chosen tab is state of the list and goes into the plans query, so a switch asks for other plans
 * while the summary stays the same. A cell opens its plan's details, and a paused plan can be
 * resumed from the list. The header's info button leads by way of a modal to the explanation of
 * auto-invest, and the button below starts a new plan.
 */
import BookOpen from 'lucide-react-native/icons/book-open';
import { useState } from 'react';
import { View } from 'react-native';
import { AffiliateProgramInfoRow } from '#/features/affiliate/components/AffiliateProgramInfoRow';
import { liteAutoInvestPresent } from '#/features/lite/utils/liteAutoInvestPresent';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { isLiteMode } from '#/shared/appMode/isLiteMode';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { TickerIcon } from '#/shared/currency/core/TickerIcon';
import {
  ButtonInfo,
  ButtonPlainPrimary,
  ButtonSecondary,
  ButtonSimple,
  Card,
  Divider,
  ModalInfo,
  type ModalProps,
  modalPresent,
  Pressable,
  Row,
  Screen,
  ScreenStateNotAuthorized,
  ScreenStateNotAvailable,
  SPACE,
  Styles,
  TabsSimple,
  Text,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { featureIsDisabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { AutoInvestStatusBadge, AutoInvestStatusButton } from '../components/details/planStatus';
import { InvestFigures, InvestSummaryHead } from '../components/InvestFigures';
import { InvestList } from '../components/InvestList';
import {
  type AutoInvestPlan,
  autoInvestPlansQuery,
  autoInvestPnlSummaryQuery,
} from '../core/api/autoInvestPlans';
import { AutoInvestPlanStatus, PlansFilter } from '../core/autoInvestEnums';
import { autoInvestPlanParams } from '../core/autoInvestPlanParams';
import {
  autoInvestAmountFormat,
  autoInvestPlanTitle,
  investPnlFormat,
} from '../utils/autoInvestFormat';
import { autoInvestNavigateToCreate } from '../utils/autoInvestNavigation';

/** The lite app explains auto-invest in a sheet. */
function autoInvestNavigateToLanding(navigation: StackNavigation): void {
  if (isLiteMode()) liteAutoInvestPresent();
  else navigation.navigate('AutoInvestLanding');
}

function AutoInvestInfoModal({ onReject, onResolve }: ModalProps) {
  const navigation = useNavigation();
  // The modal is resolved before the overview opens, so that it doesn't stay above the screen or
  // sheet that follows.
  const overviewOpen = () => {
    onResolve();
    autoInvestNavigateToLanding(navigation);
  };
  return (
    <ModalInfo
      onClose={onReject}
      testID="AutoInvestInfoModal"
      title={t('autoInvest.info.modal.title')}
    >
      <AffiliateProgramInfoRow
        Icon={BookOpen}
        onPress={overviewOpen}
        testID="Overview"
        title={t('autoInvest.info.modal.overview')}
      />
    </ModalInfo>
  );
}

function InfoButton() {
  return (
    <ButtonInfo
      Button={ButtonPlainPrimary}
      onPress={() => modalPresent(AutoInvestInfoModal)}
      testID="AutoInvest/info"
    />
  );
}

/**
 * Works from the plan in the list, with no query of its own. The parts that need params have to do
 * without them when autoInvestPlanParams returns nothing.
 */
function AutoInvestPlansListCell({ plan }: { plan: AutoInvestPlan }) {
  const navigation = useNavigation();
  const { maybeHide } = useBalanceHidden();
  const { externalId, nextPurchaseAt, status } = plan;
  const params = autoInvestPlanParams(plan);
  // Goes through `maybeHide` for the amount alone: with balances hidden, the interval can still be
  // read. Without params there is no subtitle.
  const rhythm =
    params &&
    `${maybeHide(autoInvestAmountFormat(params))} · ${t(`autoInvest.interval.modal.${params.interval}`)}`;
  // The resume button stands beside the Pressable, not in it, so that pressing it doesn't open the
  // details as well. A date is shown for active plans alone, since a paused one may still carry a
  // `nextPurchaseAt`. The `!!` matters: a bare 0 would be rendered as text outside a Text, which
  // React Native doesn't allow.
  return (
    <Card>
      <Pressable
        accessibilityRole="button"
        onPress={() => navigation.navigate('AutoInvestDetails', { externalId })}
        style={styles.cell}
        testID={`AutoInvestPlan/${plan.receiveCurrency}`}
      >
        <View style={styles.head}>
          <TickerIcon size={40} ticker={plan.receiveCurrency} />
          <Row.TextBlock subTitle={rhythm} title={autoInvestPlanTitle(plan)} />
          <AutoInvestStatusBadge status={status} />
        </View>
        <Divider />
        <InvestFigures
          invested={formatMoney(plan.invested, params?.giveCurrency ?? '')}
          pnl={investPnlFormat(plan.pnl)}
          pnlPerc={plan.pnlPerc}
        />
        {status === AutoInvestPlanStatus.Active && !!nextPurchaseAt && (
          <Text variant="body-s">
            {t('autoInvest.schedule.next', { date: dateFormatSeconds(nextPurchaseAt) })}
          </Text>
        )}
      </Pressable>
      {status === AutoInvestPlanStatus.Paused && (
        <AutoInvestStatusButton
          Button={ButtonSecondary}
          key={externalId}
          plan={plan}
          resumes
          size="m"
        />
      )}
    </Card>
  );
}

function AutoInvestPlansList() {
  // Opens on the ongoing plans. The choice is lost when the list unmounts, for instance on logging
  // out.
  const [filter, setFilter] = useState<PlansFilter>(PlansFilter.Ongoing);
  // The filter is an argument of the query, so plans are narrowed by the request and not here.
  // That keeps paging right: filtering loaded pages could leave some of them nearly empty.
  const plans = useQueryInfinite(autoInvestPlansQuery({ statuses: filter }));
  // Takes no filter, so the figures above the tabs don't change with them.
  const summary = useQuery(autoInvestPnlSummaryQuery());
  // Handed to the list as its header, which lets the summary and tabs scroll away with the plans.
  // They don't depend on the plans having loaded, so the user can still change tabs when one fails
  // or is empty.
  const head = (
    <View style={styles.above}>
      <InvestSummaryHead query={summary} />
      <TabsSimple
        onValueChange={setFilter}
        selectedValue={filter}
        tabTestID="AutoInvest/filter"
        titleOf={(value) => t(`autoInvest.plans.filter.${value}`)}
        values={[PlansFilter.Ongoing, PlansFilter.Deactivated]}
      />
    </View>
  );
  // Keyed by the plan's ID: two plans may buy the same currency, so the ticker wouldn't be unique.
  return (
    <InvestList
      empty={{
        text: t('autoInvest.plans.resultEmpty.text'),
        title: t('autoInvest.plans.resultEmpty.label'),
      }}
      failedTitle={t('autoInvest.plans.failed')}
      keyExtractor={({ externalId }) => externalId}
      ListHeaderComponent={head}
      query={plans}
      renderItem={({ item }) => <AutoInvestPlansListCell plan={item} />}
    />
  );
}

/** The user's plans. */
export function AutoInvestPlanListScreen() {
  const navigation = useNavigation();
  const { name } = useRoute();
  const isLoggedIn = useIsLoggedIn();
  // Needed before the header is set, because the info button is left out while the feature is
  // disabled. A guest does get that button and can read the explanation.
  const isDisabled = featureIsDisabled(useAppFeatures().autoInvest);

  useNavigationOptions(navigation, {
    headerRight: isDisabled ? undefined : () => <InfoButton />,
    headerTitle: t('home.product.autoInvest'),
  });

  // Comes before the login check, so that a guest isn't asked to log in for a feature that is
  // disabled. The list is mounted after both, and its two queries start no sooner.
  if (isDisabled) return <ScreenStateNotAvailable feature="autoInvest" />;
  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  return (
    <Screen testID={name}>
      <Screen.ContentView>
        <AutoInvestPlansList />
      </Screen.ContentView>
      <Screen.ButtonContainer>
        <ButtonSimple
          onPress={() => autoInvestNavigateToCreate(navigation)}
          testID="AutoInvest/create"
          text={t('autoInvest.plans.create')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/**
 * In `cell` the negative margin and the padding must stay equal: together they widen the area that
 * can be pressed without moving its content.
 */
const styles = Styles.create({
  above: { paddingBottom: SPACE.l, paddingTop: SPACE.s },
  // The card's padding can be pressed too.
  cell: { gap: SPACE.m, margin: -SPACE.l, padding: SPACE.l },
  head: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
});

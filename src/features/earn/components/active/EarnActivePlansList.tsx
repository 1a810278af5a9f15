// The user's running plans of one kind.

import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { ButtonSimple, Loader, LoadFailed, SPACE, Styles } from '#/shared/designSystem';
import {
  ActivitiesEmpty,
  ActivitiesListTab,
} from '#/shared/designSystem/components/scroll/ActivitiesListTab';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import {
  type EarnFixedInvestment,
  earnFixedInvestmentsQuery,
} from '../../core/api/earnFixedInvestments';
import {
  EARN_FLEX_ACTIVE_FIRST,
  type EarnFlexInvestment,
  earnFlexInvestmentHistoryQuery,
} from '../../core/api/earnFlexInvestments';
import { EarnFilterTabs } from '../../core/EarnFilterTabs';
import { useEarnRewardCurrencyTicker } from '../../core/earnRewardCurrency';
import { earnPopToLending } from '../../utils/earnNavigation';
import { EarnActiveFixedPlan, EarnActiveFlexPlan } from './activePlanCards';

/**
 * The button needs the earn feature to be enabled; otherwise the text stands alone. It hands the
 * current kind of plan on to the navigation.
 */
function ActivitiesLendingEmpty({ subType }: { subType: EarnFilterTabs }) {
  const navigation = useNavigation();
  const { earn } = useAppFeatures();
  return (
    <ActivitiesEmpty
      text={t('activities.lending.empty.description')}
      title={t('activities.lending.empty.title')}
    >
      {featureIsEnabled(earn) && (
        <ButtonSimple
          onPress={() => earnPopToLending(navigation, subType)}
          testID="Activities/Lending/ChoosePlan"
          text={t('activities.lending.empty.choosePlan')}
        />
      )}
    </ActivitiesEmpty>
  );
}

type ActivitiesLendingListProps = {
  fixedPlans: EarnFixedInvestment[];
  flexPlans: EarnFlexInvestment[];
  /**
   * Just the flexible plans come in pages; the fixed ones arrive in a single answer.
   */
  onFlexEndReached: () => void;
  selectedTab: EarnFilterTabs;
};

function ActivitiesLendingList(props: ActivitiesLendingListProps) {
  const { fixedPlans, flexPlans, onFlexEndReached, selectedTab } = props;
  const { earnRewardCurrencyTickerGet } = useEarnRewardCurrencyTicker();
  // isLoading can be fixed to false because EarnActivePlansList renders this only once the
  // selected kind has data.
  const list = {
    empty: <ActivitiesLendingEmpty subType={selectedTab} />,
    isLoading: false,
    noHorizontalPadding: true,
  };
  // Both branches have the same component in the same place, so React would reuse one list for
  // both. The differing keys make it mount a fresh one on a switch, without the scroll position of
  // the other tab.
  return selectedTab === EarnFilterTabs.Fixed ? (
    <ActivitiesListTab
      key={selectedTab}
      {...list}
      data={fixedPlans}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => (
        <EarnActiveFixedPlan plan={item} rewardTicker={earnRewardCurrencyTickerGet(item)} />
      )}
    />
  ) : (
    <ActivitiesListTab
      key={selectedTab}
      {...list}
      data={flexPlans}
      keyExtractor={({ plan }) => plan}
      onEndReached={onFlexEndReached}
      renderItem={({ item }) => <EarnActiveFlexPlan plan={item} />}
    />
  );
}

/** The list with its data. It wants the whole width: its cards keep the screen's side insets. */
export function EarnActivePlansList({ selectedTab }: { selectedTab: EarnFilterTabs }) {
  // Both queries run whichever tab is selected, so the other kind may be there already when the
  // user switches. EarnActivePlansTabs takes its counts from the same two.
  const fixed = useQuery(earnFixedInvestmentsQuery());
  const flex = useQueryInfinite(earnFlexInvestmentHistoryQuery(EARN_FLEX_ACTIVE_FIRST));
  // The selected kind alone decides between failure, loader and list, so trouble with the other
  // kind doesn't block this tab.
  const { data, isError, refetch } = selectedTab === EarnFilterTabs.Fixed ? fixed : flex;
  // A failure fills the screen only if there is nothing to show: with data from an earlier answer
  // the list stays.
  if (!data && isError) {
    return (
      <LoadFailed onRetry={refetch} style={styles.state} title={t('earn.v2.activePlan.failed')} />
    );
  }
  if (!data) return <Loader size={32} style={[styles.state, styles.loader]} />;
  return (
    <ActivitiesLendingList
      fixedPlans={fixed.data ?? []}
      flexPlans={flex.data ? pagesFlat(flex.data) : []}
      onFlexEndReached={() => {
        // The end can be reached repeatedly while a page is loading, so the next is asked for only
        // if there is one and nothing is being fetched. That also holds it back during a refetch
        // of the pages already there.
        if (flex.hasNextPage && !flex.isFetching) void flex.fetchNextPage();
      }}
      selectedTab={selectedTab}
    />
  );
}

const styles = Styles.create({ state: { marginTop: SPACE.xxxl }, loader: { alignSelf: 'center' } });

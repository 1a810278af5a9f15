/*
 * Lists competitions in a tab for each of three statuses and opens the details of the one pressed.
 * The chosen tab isn't held in state but in the route's `type` parameter: a tab change writes it
 * and the next render reads it back, so links and presses take the same path. The tab bar and the
 * pager get one shared selection object and therefore can't disagree. Each tab reads its own paged
 * query.
 */
import { View } from 'react-native';
import { DrovakButton } from '#/features/drovak/DrovakButton';
import { TradingCompetitionStatus } from '#/shared/api/core/enums/tradingCompetitionEnums';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import {
  BaseTab,
  LoadAbsent,
  NestedFlashList,
  NestedScroll,
  NestedScrollFrame,
  PageFooter,
  pageNextAsk,
  ResultSimple,
  Screen,
  ScreenStateNotAvailable,
  SPACE,
  Styles,
  TabPager,
  TabsSimple,
} from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { CompetitionListItem } from '../components/CompetitionListItem';
import { NotificationButton } from '../components/NotificationButton';
import { tradingCompetitionListQuery } from '../core/tradingCompetitionApi';

/**
 * The order of the keys is the order of the tabs. The keys also serve as values of the `type`
 * parameter and as ends of translation keys, so renaming one affects links and texts alike.
 * Canceled competitions have no tab.
 */
const STATUSES = {
  active: TradingCompetitionStatus.Active,
  upcoming: TradingCompetitionStatus.Upcoming,
  ended: TradingCompetitionStatus.Ended,
};
type Tab = keyof typeof STATUSES;
/**
 * `Object.keys` is typed as plain strings; the cast holds because `STATUSES` is a literal with
 * just these keys.
 */
const TABS = Object.keys(STATUSES) as Tab[];
/** What links of the web site call it. */
const FINISHED = 'finished';

/**
 * Kept outside the component so that the header option is the same function at each render.
 */
const renderNotificationButton = () => <NotificationButton />;

function CompetitionList({ tab }: { tab: Tab }) {
  const navigation = useNavigation();
  const list = useQueryInfinite(tradingCompetitionListQuery(STATUSES[tab]), { select: pagesFlat });
  const { data } = list;

  // Stands for both loading and failure. An empty result is an array and passes on to the list,
  // which shows the empty text of its own tab.
  if (!data) return <LoadAbsent height={220} query={list} title={t('competition.list.failed')} />;
  return (
    <NestedFlashList
      data={data}
      keyExtractor={({ slug }) => slug}
      ListEmptyComponent={
        <ResultSimple style={styles.state} title={t(`competition.list.empty.${tab}`)} />
      }
      ListFooterComponent={<PageFooter list={list} />}
      onEndReached={() => pageNextAsk(list)}
      renderItem={({ item }) => (
        <CompetitionListItem
          competition={item}
          onPress={() => navigation.navigate('TradingCompetitionDetails', { slug: item.slug })}
          style={styles.item}
        />
      )}
      style={styles.list}
    />
  );
}

function TradingCompetitionPager() {
  const navigation = useNavigation();
  // The parameters as a whole may be undefined, when the screen is opened without a `type`.
  const type = useRoute<'TradingCompetition'>().params?.type;
  // The parameter is free text from a link, so it is matched against the known tabs: `finished`
  // becomes `ended`, `upcoming` stays as it is, and a missing or unknown value such as `old` falls
  // back to `active`.
  const selection = {
    onValueChange: (tab: Tab) => navigation.setParams({ type: tab }),
    selectedValue: type === FINISHED ? 'ended' : (TABS.find((tab) => tab === type) ?? 'active'),
  };
  return (
    <View>
      <TabsSimple
        {...selection}
        style={styles.tabs}
        tabTestID="CompetitionTab"
        titleOf={(tab) => t(`competition.status.${tab}`)}
        values={TABS}
      />
      <TabPager {...selection}>
        {TABS.map((tab) => (
          <BaseTab key={tab} tab={tab}>
            <NestedScrollFrame>
              <CompetitionList tab={tab} />
            </NestedScrollFrame>
          </BaseTab>
        ))}
      </TabPager>
    </View>
  );
}

/**
 * The flag is checked for the header as well as for the content, so the notification button
 * doesn't remain above the unavailable state. The pager, and with it the list queries, is mounted
 * only when the feature is on.
 */
export function TradingCompetitionScreen() {
  const isEnabled = featureIsEnabled(useAppFeatures().tradingCompetition);
  useNavigationOptions(useNavigation(), {
    headerRight: isEnabled ? renderNotificationButton : undefined,
  });
  if (!isEnabled) return <ScreenStateNotAvailable feature="tradingCompetition" />;
  return (
    <Screen testID="TradingCompetition">
      <Screen.ContentView>
        <NestedScroll withRefresh>
          <PageHeading
            description={t('competition.list.description')}
            title={t('competition.list.title')}
          />
          <TradingCompetitionPager />
        </NestedScroll>
      </Screen.ContentView>
      <DrovakButton />
    </Screen>
  );
}

const styles = Styles.create({
  tabs: { marginBottom: SPACE.l },
  // The last card scrolls clear of the floating button.
  list: { paddingBottom: 2 * SPACE.xxl },
  item: { marginBottom: SPACE.m },
  state: { alignSelf: 'center', marginVertical: SPACE.xxl },
});

/*
 * Shows the standings of one competition page by page, with the user's own row outside the
 * scrolling list. Two queries feed it: the standings fill the list, while the competition query
 * renews the record that the route brought along, and with it the user's own standing. Rows of
 * both kinds share the same record, style and ticker.
 */
import { View } from 'react-native';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import {
  BaseFlashList,
  PageFooter,
  pageNextAsk,
  RADIUS,
  ResultSimple,
  Screen,
  ScreenStateAbsent,
  SPACE,
  Styles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { StandingRow } from '../components/competitionStandings';
import {
  tradingCompetitionQuery,
  tradingCompetitionStandingsQuery,
} from '../core/tradingCompetitionApi';

/** All who have a place. The user's own standing stays in sight above them. */
export function TradingCompetitionLeaderboardScreen() {
  const { competition: given, ticker } = useRoute<'TradingCompetitionLeaderboard'>().params;
  // The record from the route fills in until the query has data, so the user's row needn't wait.
  // After that the fetched record wins, also when its standing differs.
  const competition = useQuery(tradingCompetitionQuery(given.slug)).data ?? given;
  const list = useQueryInfinite(tradingCompetitionStandingsQuery(given.slug), {
    select: pagesFlat,
  });
  const { data, isError, refetch } = list;

  // Only missing data stops here. An empty array is truthy, so it goes on to the list and its
  // empty state.
  if (!data) {
    return (
      <ScreenStateAbsent
        queries={[{ isError, refetch }]}
        title={t('competition.details.leaderboard.failed')}
      />
    );
  }
  // `renderItem` takes the record from this object and not from its item, so the list also gets
  // the record as `extraData`. Without that, rows already drawn could keep the former record while
  // `data` stays the same.
  const row = { competition, style: styles.row, ticker };
  return (
    <Screen testID="TradingCompetitionLeaderboard">
      {competition.userStanding && (
        <View style={styles.own}>
          <StandingRow {...row} standing={competition.userStanding} testID="CompetitionOwnPlace" />
        </View>
      )}
      <View style={styles.list}>
        <BaseFlashList
          data={data}
          extraData={competition}
          keyExtractor={(_, index) => String(index)}
          ListEmptyComponent={
            <ResultSimple style={styles.state} title={t('competition.emptyState.title')} />
          }
          ListFooterComponent={<PageFooter list={list} />}
          onEndReached={() => pageNextAsk(list)}
          onEndReachedThreshold={0.5}
          renderItem={({ item }) => <StandingRow {...row} standing={item} />}
          tabIndex={0}
          toBottom
          withRefresh
        />
      </View>
    </Screen>
  );
}

const styles = Styles.create({
  own: { paddingBottom: SPACE.s },
  list: { flex: 1 },
  row: { borderRadius: RADIUS.l, marginBottom: SPACE.s },
  state: { alignSelf: 'center', marginVertical: SPACE.xxl },
});

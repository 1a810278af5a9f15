/*
 * Lists the Vessim leaderboard and searches it by number. The typed text is debounced, tidied and
 * parsed, and decides which of two queries fills the list: the whole board or the search. The
 * board stays in use during a search, because the places of the rows are counted in it. The user's
 * own Vessim comes from a separate query and marks their row. Pressing a row or a podium tile
 * opens the details of that Vessim.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  BadgeInfo,
  BadgeSimple,
  BaseFlashList,
  FieldInputSearch,
  Loader,
  LoadFailed,
  Pressable,
  RADIUS,
  ResultSimple,
  Screen,
  SPACE,
  Styles,
  Text,
  useDebouncedValue,
  useStyles,
} from '#/shared/designSystem';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import {
  VessimAmountRow,
  VessimAvatar,
  VessimCard,
  VessimStatisticsErrorResult,
  VessimVerifiedBadge,
} from '../components/VessimCard';
import { vessimDashboardQuery } from '../core/vessimDashboardQuery';
import { vessimIdParse } from '../core/vessimIdParse';
import type { VessimLeaderboardEntry } from '../core/vessimRecords';
import { vessimIdLabel, vessimStatsFormatKxt } from '../core/vessimStatistics';
import {
  vessimStatsLeaderboardQuery,
  vessimStatsLeaderboardSearchQuery,
  vessimStatsVessimdropQuery,
} from '../core/vessimStatsApi';

const PODIUM_SIZE = 3;
const SEARCH_DELAY = 300;

type EntryProps = { entry: VessimLeaderboardEntry; onPress: (vessimId: string) => void };

function VessimLeaderboardPodiumTile({ entry, onPress }: EntryProps) {
  const styles = useStyles(sheet);
  return (
    <Pressable
      accessibilityRole="button"
      onPress={() => onPress(entry.vessimId)}
      style={styles.tile}
      testID={`VessimLeaderboardPodium/${entry.vessimId}`}
    >
      <VessimAvatar size={32} />
      <Text numberOfLines={1} variant="h4">
        {vessimIdLabel(entry.vessimId)}
      </Text>
      <Text style={styles.centred} variant="body-s">
        {vessimStatsFormatKxt(entry.holdAmount)}
      </Text>
      {entry.isVerified && <VessimVerifiedBadge isVerified size="s" />}
    </Pressable>
  );
}

/** `place` is 0 for a Vessim that the leaderboard doesn't reach down to. */
function VessimLeaderboardRow(props: EntryProps & { isOwn: boolean; place: number }) {
  const styles = useStyles(sheet);
  const { entry, isOwn, onPress, place } = props;
  // The place falls back with `||` and not `??`, because the value to replace is 0.
  return (
    <Pressable
      accessibilityRole="button"
      onPress={() => onPress(entry.vessimId)}
      style={[styles.row, isOwn && styles.own]}
      testID={`VessimLeaderboardRow/${entry.vessimId}`}
    >
      <Text style={styles.place}>{place || FORMAT_MISSING}</Text>
      <Text color="textHead" font="InterMedium">
        {vessimIdLabel(entry.vessimId)}
      </Text>
      {isOwn && (
        <View>
          <BadgeSimple Badge={BadgeInfo} size="s" text={t('vessim.leaderboard.you')} />
        </View>
      )}
      {entry.isVerified && <VessimVerifiedBadge isVerified size="s" />}
      <Text color="textHead" style={styles.amount}>
        {vessimStatsFormatKxt(entry.holdAmount)}
      </Text>
    </Pressable>
  );
}

type EmptyProps = { error: unknown; isPending: boolean; onRetry: () => unknown };

/**
 * Fills the list while it has no entries. The screen passes `isLoading` as `isPending`: a search
 * for text that isn't a number leaves its query disabled, which is pending without ever loading,
 * so it ends in the empty result instead of an endless loader.
 */
function VessimLeaderboardEmpty({ error, isPending, onRetry }: EmptyProps) {
  const { state: style } = useStyles(sheet);
  if (isPending) return <Loader size={32} style={style} />;
  if (!error) return <ResultSimple style={style} title={t('vessim.leaderboard.empty')} />;
  return (
    <VessimStatisticsErrorResult
      error={error}
      onRetry={onRetry}
      style={style}
      testID="VessimLeaderboardRetry"
    />
  );
}

function VessimdropCard() {
  const { data, isError, refetch } = useQuery(vessimStatsVessimdropQuery());
  // A failure replaces the card only when there are no amounts to show. While they load, both rows
  // are drawn with an undefined amount.
  if (!data && isError) {
    return <LoadFailed onRetry={refetch} size="s" title={t('vessim.leaderboard.drop.failed')} />;
  }
  return (
    <VessimCard>
      <VessimAmountRow amount={data?.paid} title={t('vessim.leaderboard.drop.paid')} />
      <VessimAmountRow amount={data?.remaining} title={t('vessim.leaderboard.drop.remaining')} />
    </VessimCard>
  );
}

export function VessimLeaderboardScreen() {
  const navigation = useNavigation();
  const styles = useStyles(sheet);
  const [text, setText] = useState('');
  // Trimming comes before the replacement so that `^` meets the '#': ' #42 ' becomes '#42' and
  // then '42'. The debounce keeps the search from changing at each keystroke.
  const search = useDebouncedValue(text, SEARCH_DELAY).trim().replace(/^#/, '');
  const vessimId = vessimIdParse(search);
  // Polling is switched off for this use of the query, which only needs to tell which row is the
  // user's.
  const own = useQuery(vessimDashboardQuery(), { refetchInterval: false }).data?.vessim;
  const board = useQuery(vessimStatsLeaderboardQuery());
  // The fallback is there for the parameter's type. `enabled` keeps the query from fetching while
  // there's no parsed number.
  const found = useQuery(vessimStatsLeaderboardSearchQuery({ vessimId: vessimId ?? '' }), {
    enabled: vessimId !== null,
  });
  // This goes by `search` and not by `vessimId`, so text that isn't a number gives an empty result
  // and not the full board.
  const shown = search ? found : board;
  const entries = board.data ?? [];
  const open = (id: string) => navigation.navigate('VessimDetails', { vessimId: id });

  // The podium repeats the first three entries, which stay in the list below as well, so the rows
  // still begin at place 1. During a search or without entries this is `false`, and the list gets
  // null instead.
  const header = !search && entries.length > 0 && (
    <View style={styles.header}>
      <VessimdropCard />
      <View style={styles.podium}>
        {entries.slice(0, PODIUM_SIZE).map((entry) => (
          <VessimLeaderboardPodiumTile entry={entry} key={entry.vessimId} onPress={open} />
        ))}
      </View>
    </View>
  );
  // A row's place is its position in the whole board plus one, also in a search: an entry at index
  // 4 shows 5, and the -1 for one that isn't on the board becomes 0. `renderItem` reads `own` from
  // outside `data`, so `extraData` is needed to redraw the rows when it arrives after the entries.
  return (
    <Screen testID="VessimLeaderboard">
      <FieldInputSearch
        inputMode="numeric"
        onChangeText={setText}
        onClear={() => setText('')}
        placeholder={t('vessim.leaderboard.search')}
        value={text}
      />
      <View style={styles.list}>
        <BaseFlashList
          data={shown.data}
          extraData={own}
          keyExtractor={(entry) => entry.vessimId}
          ListEmptyComponent={
            <VessimLeaderboardEmpty
              error={shown.error}
              isPending={shown.isLoading}
              onRetry={shown.refetch}
            />
          }
          ListHeaderComponent={header || null}
          renderItem={({ item }) => (
            <VessimLeaderboardRow
              entry={item}
              isOwn={item.vessimId === own?.vessimId}
              onPress={open}
              place={entries.findIndex((entry) => entry.vessimId === item.vessimId) + 1}
            />
          )}
          toBottom
          withRefresh
        />
      </View>
    </Screen>
  );
}

/**
 * `amount` takes up what is left of the row and aligns to the right, so the amounts end in one
 * column. The minimum width of `place` does the same for the start of the names, until a place
 * needs more room than that.
 */
const sheet = Styles.create(({ theme: { color } }) => ({
  list: { flex: 1, marginTop: SPACE.m },
  header: { gap: SPACE.s, paddingBottom: SPACE.s },
  podium: { flexDirection: 'row', gap: SPACE.s },
  tile: {
    alignItems: 'center',
    backgroundColor: color.bgLayer1,
    borderRadius: RADIUS.l,
    flex: 1,
    gap: SPACE.xs,
    paddingHorizontal: SPACE.xs,
    paddingVertical: SPACE.m,
  },
  centred: { textAlign: 'center' },
  row: {
    alignItems: 'center',
    borderRadius: RADIUS.m,
    flexDirection: 'row',
    gap: SPACE.s,
    height: 52,
    paddingHorizontal: SPACE.m,
  },
  own: { backgroundColor: color.accentBlueA10 },
  place: { minWidth: 28 },
  amount: { flex: 1, textAlign: 'right' },
  state: { alignSelf: 'center', marginTop: SPACE.xxxl },
}));

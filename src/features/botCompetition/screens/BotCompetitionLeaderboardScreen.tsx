/*
 * Shows one ranking at a time, with a tab for each kind of bot, and repeats the user's own row
 * under the list. The screen first loads the competition's info, which settles both the tab to
 * open on and the own row. The chosen type then drives the paged ranking, which loads by itself
 * and has its own loading, failed and empty states. The same own row is passed into the list, so
 * it can be highlighted there too.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { BotType } from '#/shared/api/core/enums/botEnums';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import {
  BadgeInfo,
  BadgeSimple,
  BaseFlashList,
  besideOrBelow,
  Loader,
  LoadFailed,
  PageFooter,
  pageNextAsk,
  RADIUS,
  ResultSimple,
  Screen,
  ScreenStateLoading,
  SPACE,
  Styles,
  TabsSimple,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { PlaceIcon } from '../components/PlaceIcon';
import {
  type BotCompetitionLeaderboardRow,
  botCompetitionInfoQuery,
  botCompetitionLeaderboardQuery,
} from '../core/botCompetitionApi';
import {
  BOT_COMPETITION_BOT_TYPES,
  BOT_COMPETITION_MEDAL_COUNT,
  botCompetitionDefaultBotType,
  botCompetitionOwnRow,
  botCompetitionRowIsOwn,
} from '../core/botCompetitionRules';
import {
  botCompetitionBotTypeTitle,
  botCompetitionFormatVolume,
} from '../utils/botCompetitionTexts';

/**
 * The selected tab is held by the screen, not here, because the ranking and the own row depend on
 * it too.
 */
type TabsProps = { onValueChange: (botType: BotType) => void; selectedValue: BotType };

function BotCompetitionLeaderboardTabs(props: TabsProps) {
  const styles = useStyles(sheet);
  return (
    <TabsSimple
      {...props}
      size="s"
      style={styles.tabs}
      titleOf={(type) => botCompetitionBotTypeTitle(type)}
      values={BOT_COMPETITION_BOT_TYPES}
    />
  );
}

type RankRowProps = { isOwn: boolean; row: BotCompetitionLeaderboardRow; testID: string };

/**
 * Draws both the rows of the list and the pinned one, so the two look alike. Places up to the
 * medal count get an icon and later ones the number; the label speaks the rank in either case.
 */
function RankRow({ isOwn, row: { effectiveVolume, nickname, rank }, testID }: RankRowProps) {
  const styles = useStyles(sheet);
  const { line, name, value } = besideOrBelow();
  return (
    <View style={[styles.row, line, isOwn && styles.own]} testID={testID}>
      <View aria-label={String(rank)} role="img" style={styles.rank}>
        {rank <= BOT_COMPETITION_MEDAL_COUNT ? (
          <PlaceIcon height={28} place={rank} width={28} />
        ) : (
          <Text font="InterMedium">{rank}</Text>
        )}
      </View>
      <View style={[styles.name, name]}>
        <Text color="textHead" font="InterMedium" numberOfLines={1} style={styles.shrink}>
          {nickname}
        </Text>
        {isOwn && <BadgeSimple Badge={BadgeInfo} text={t('botCompetition.leaderboard.you')} />}
      </View>
      <Text color="textHead" style={value}>
        {botCompetitionFormatVolume(effectiveVolume)}
      </Text>
    </View>
  );
}

function Ranking({ botType, own }: { botType: BotType; own: BotCompetitionLeaderboardRow | null }) {
  const styles = useStyles(sheet);
  // pagesFlat joins the loaded pages into one array, which is undefined until the first page
  // arrives.
  const board = useQueryInfinite(botCompetitionLeaderboardQuery(botType), { select: pagesFlat });
  const { data: rows, isError } = board;
  const failed = t('botCompetition.leaderboard.failed');
  const loader = <Loader size={24} style={styles.loader} />;
  // Used only while there are no rows at all: a failed first load offers a retry, otherwise the
  // loader turns. An empty array is a real answer and gets the empty text instead.
  const withoutRows = isError ? <LoadFailed onRetry={board.refetch} title={failed} /> : loader;
  const empty = (
    <ResultSimple
      text={t('botCompetition.leaderboard.empty.text')}
      title={t('botCompetition.leaderboard.empty.title')}
    />
  );
  // `extraData` makes the list redraw its rows when the own row changes, since renderItem reads it
  // from outside `data`. Ranks are the keys, so they must be unique within a board.
  return (
    <BaseFlashList
      data={rows}
      extraData={own}
      keyExtractor={({ rank }) => String(rank)}
      ListEmptyComponent={rows ? empty : withoutRows}
      ListFooterComponent={<PageFooter list={board} />}
      ListHeaderComponent={
        rows?.length ? (
          <View style={styles.captions}>
            <Text variant="body-s">{t('botCompetition.leaderboard.trader')}</Text>
            <Text variant="body-s">{t('botCompetition.leaderboard.volume')}</Text>
          </View>
        ) : null
      }
      onEndReached={() => pageNextAsk(board)}
      onEndReachedThreshold={0.5}
      tabIndex={0}
      renderItem={({ item }) => (
        <RankRow
          isOwn={botCompetitionRowIsOwn(item, own)}
          row={item}
          testID={`BotCompetitionRank-${item.rank}`}
        />
      )}
      toSides
      withRefresh
    />
  );
}

/** The ranking of each kind of bot. The user's own row stays in sight below it. */
export function BotCompetitionLeaderboardScreen() {
  const styles = useStyles(sheet);
  // Only the wait for the info holds the screen back. If that load fails, the rankings still open,
  // on the grid tab and without an own row.
  const { data: info, isPending } = useQuery(botCompetitionInfoQuery());
  // Stays undefined until the user taps a tab, so until then the default keeps following the
  // user's own bot type.
  const [chosen, setChosen] = useState<BotType>();
  if (isPending) return <ScreenStateLoading />;
  const botType = chosen ?? botCompetitionDefaultBotType(info?.personalBlock);
  // Null on the board of the other type, which removes both the highlight and the pinned row
  // there.
  const own = botCompetitionOwnRow(info?.personalBlock, botType);
  // Keying the ranking by bot type mounts a new list on each change of tab, so the scroll position
  // of one board does not carry over to the other.
  return (
    <Screen testID="BotCompetitionLeaderboard">
      <BotCompetitionLeaderboardTabs onValueChange={setChosen} selectedValue={botType} />
      <View style={styles.list}>
        <Ranking botType={botType} key={botType} own={own} />
      </View>
      {own && (
        <View style={styles.pinned}>
          <RankRow isOwn row={own} testID="BotCompetitionOwnRank" />
        </View>
      )}
    </Screen>
  );
}

/**
 * `rank` is at least as wide as the medal icon, 28, so names line up under both medals and short
 * numbers. `shrink` lets a long nickname be cut before it pushes out the badge beside it.
 */
const sheet = Styles.create(({ theme: { color } }) => ({
  tabs: { alignSelf: 'flex-start', marginBottom: SPACE.l },
  list: { flex: 1 },
  captions: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingBottom: SPACE.xs,
    paddingHorizontal: SPACE.m,
  },
  row: {
    alignItems: 'center',
    borderRadius: RADIUS.m,
    flexDirection: 'row',
    gap: SPACE.m,
    minHeight: 52,
    paddingHorizontal: SPACE.m,
  },
  own: { backgroundColor: color.accentBlueA10 },
  rank: { alignItems: 'center', minWidth: 28 },
  name: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: SPACE.s },
  shrink: { flexShrink: 1 },
  loader: { alignSelf: 'center', margin: SPACE.xl },
  pinned: { paddingTop: SPACE.s },
}));

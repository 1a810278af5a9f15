/*
 * Shows the ranking of a competition: a section with the first few participants and a button to
 * the full leaderboard, built from a row that is exported for use elsewhere. The section loads the
 * standings by the competition's slug and passes each one to a row with the ticker of the first
 * market. The type of the competition decides which figures a row shows.
 */
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { PlaceIcon } from '#/features/botCompetition/components/PlaceIcon';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { useUser } from '#/shared/api/core/session/useUser';
import {
  ButtonPlainLink,
  ButtonSimple,
  Loader,
  LoadFailed,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { getTournamentType } from '../core/competitionRules';
import type {
  TradingCompetitionRecord,
  TradingCompetitionStanding,
} from '../core/tradingCompetition';
import { tradingCompetitionStandingsQuery } from '../core/tradingCompetitionApi';
import { useCompetitionTicker } from './CompetitionListItem';

const TOP_COUNT = 5;
const MEDAL_COUNT = 3;

/**
 * Places 1 to 3 get an icon, and 4 and above are written as numbers. An undefined place goes
 * through formatNumber too, while null or 0 goes to PlaceIcon. The label gives a screen reader the
 * number where there is only an icon.
 */
function PlaceItem({ place }: Pick<TradingCompetitionStanding, 'place'>) {
  const styles = useStyles(sheet);
  return (
    <View aria-label={place ? String(place) : undefined} role="img" style={styles.place}>
      {place === undefined || (place && place > MEDAL_COUNT) ? (
        <Text color="textHead" numberOfLines={1}>
          {formatNumber(place)}
        </Text>
      ) : (
        <PlaceIcon height={24} place={place} width={24} />
      )}
    </View>
  );
}

function TextItem({ isEnd, title, value }: { isEnd?: boolean; title: string; value: string }) {
  const styles = useStyles(sheet);
  return (
    <View style={isEnd && styles.end}>
      <Text variant="body-s">{title}</Text>
      <Text color="textHead" numberOfLines={1}>
        {value}
      </Text>
    </View>
  );
}

type StandingRowProps = {
  competition: TradingCompetitionRecord;
  standing: TradingCompetitionStanding;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  ticker: string | undefined;
};

/** One participant, with the figures that rank them. The user's own row is marked. */
export function StandingRow({ competition, standing, style, testID, ticker }: StandingRowProps) {
  const styles = useStyles(sheet);
  const { rpnlInPercent, type, userStanding } = competition;
  // With pnlAndVolume the rPnL stands under the name and the volume at the end. With pnl the rPnL
  // moves to the end and the volume isn't shown; any other type shows the volume alone.
  const layout = getTournamentType(type);
  // The nickname is the fallback for a competition that carries no standing of the user.
  const { data: user } = useUser();
  // Places change between two answers; the name doesn't.
  const isOwn = standing.name === (userStanding?.name ?? user?.nickname);
  // With the ticker USDT a title ends in (USDT). While the ticker is unknown the unit is left out,
  // so no empty brackets appear.
  const unit = ticker ? ` (${ticker})` : '';
  // A percentage has no currency, so the sign goes behind the value and the ticker is dropped from
  // the title. Otherwise the title carries the unit and the value is bare.
  const rpnl = {
    title: rpnlInPercent ? 'rPnL' : `rPnL${unit}`,
    value: formatNumber(standing.rpnl) + (rpnlInPercent ? ' %' : ''),
  };
  const volume = {
    title: t('competition.details.leaderboard.volume') + unit,
    value: formatNumber(standing.volume),
  };
  const nameTitle = t(`competition.details.leaderboard.${isOwn ? 'you' : 'nickname'}`);
  // Later styles win: the tint of the user's own row replaces the card's background, and the
  // caller's style comes after both. The test ID says own instead of the place, so it stays the
  // same when the user moves up or down.
  return (
    <View
      style={[styles.row, isOwn && styles.own, style]}
      testID={testID ?? `CompetitionStanding/${isOwn ? 'own' : standing.place}`}
    >
      <PlaceItem place={standing.place} />
      <View style={styles.middle}>
        <TextItem title={nameTitle} value={standing.name} />
        {layout === 'pnlAndVolume' && <TextItem {...rpnl} />}
      </View>
      <TextItem isEnd {...(layout === 'pnl' ? rpnl : volume)} />
    </View>
  );
}

type SectionProps = { children: ReactNode; end?: ReactNode; title: string };

/**
 * The title stretches, which pushes the optional end to the right edge.
 */
export function CompetitionSection({ children, end, title }: SectionProps) {
  const styles = useStyles(sheet);
  return (
    <View>
      <View style={styles.heading}>
        <Text.Heading style={styles.title} variant="body-s">
          {title}
        </Text.Heading>
        {end}
      </View>
      {children}
    </View>
  );
}

/** The first five, and the way to all the others. */
export function CompetitionUniformDistributionSection({
  competition,
}: {
  competition: TradingCompetitionRecord;
}) {
  const navigation = useNavigation();
  const styles = useStyles(sheet);
  const ticker = useCompetitionTicker(competition);
  // The query is paged; select joins the pages into one list, so the rest of the component needn't
  // know about them.
  const { data, isError, refetch } = useQueryInfinite(
    tradingCompetitionStandingsQuery(competition.slug),
    { select: pagesFlat },
  );
  // Hides the whole section, heading included, once the answer is known to be empty. While loading
  // or after a failure data is undefined, so the check doesn't hold and the card below shows the
  // state.
  if (data?.length === 0) return null;
  // The ticker travels along with the competition, as it was worked out from market data here and
  // isn't part of the record.
  const all = (
    <ButtonSimple
      Button={ButtonPlainLink}
      onPress={() => navigation.navigate('TradingCompetitionLeaderboard', { competition, ticker })}
      size="s"
      testID="CompetitionLeaderboardOpen"
      text={t('competition.details.leaderboard.all')}
    />
  );
  // The button appears only with data. The loader and the failure are likewise limited to the time
  // without data, so rows that have been loaded stay when a later request fails. Each row but the
  // first gets a divider above it.
  return (
    <CompetitionSection end={data && all} title={t('competition.details.leaderboard.title')}>
      <View style={styles.card}>
        {data?.slice(0, TOP_COUNT).map((standing, index) => (
          <StandingRow
            competition={competition}
            key={standing.place ?? standing.name}
            standing={standing}
            style={index > 0 && styles.divided}
            ticker={ticker}
          />
        ))}
        {!data && (
          <View style={styles.state}>
            {isError ? (
              <LoadFailed
                onRetry={refetch}
                size="s"
                title={t('competition.details.leaderboard.failed')}
              />
            ) : (
              <Loader size={24} />
            )}
          </View>
        )}
      </View>
    </CompetitionSection>
  );
}

/**
 * The card clips its content, because rows paint their own background and would otherwise cover
 * the rounded corners. The heading has a minimum height, so a section without a button keeps it
 * too.
 */
const sheet = Styles.create(({ theme: { color } }) => ({
  heading: { alignItems: 'center', flexDirection: 'row', minHeight: 32 },
  title: { flex: 1, textTransform: 'uppercase' },
  card: { backgroundColor: color.bgLayer1, borderRadius: RADIUS.l, overflow: 'hidden' },
  state: { alignItems: 'center', padding: SPACE.xl },
  row: {
    alignItems: 'center',
    backgroundColor: color.bgLayer1,
    flexDirection: 'row',
    gap: SPACE.m,
    padding: SPACE.m,
  },
  divided: { borderTopColor: color.bg, borderTopWidth: 1 },
  own: { backgroundColor: color.accentBlueA10 },
  place: { alignItems: 'center', minWidth: 32 },
  middle: { flex: 1, gap: SPACE.xs },
  end: { alignItems: 'flex-end' },
}));

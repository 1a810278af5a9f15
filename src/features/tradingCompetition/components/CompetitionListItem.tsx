/*
 * Draws a competition as a pressable card with its name, badges, picture and a few rows of facts.
 * The head and the facts are exported separately, so they can be placed outside the card too.
 * Everything comes from the competition record; the rules module picks the markets and adds up the
 * prize money. The ticker hook and the market text serve other components of this feature as well.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useMarketMeta } from '#/features/markets/core/market/useMarketMeta';
import { Picture } from '#/platform/Picture';
import {
  TradingCompetitionParticipantStatus,
  TradingCompetitionStatus,
} from '#/shared/api/core/enums/tradingCompetitionEnums';
import {
  CurrencyIconDefault,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
  useTheme,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { competitionMarket, competitionMarkets, prizeFund } from '../core/competitionRules';
import type { TradingCompetitionRecord } from '../core/tradingCompetition';

type CompetitionProps = { competition: TradingCompetitionRecord };

const LOGO_SIZE = 56;

/**
 * Badges name a colour by these keys, and the theme resolves the value to the actual one. That way
 * a badge follows the theme.
 */
const BADGE_COLORS = {
  blue: 'accentBlue',
  green: 'accentGreen',
  grey: 'bgLayer3',
  orange: 'accentOrange',
  red: 'accentRed',
} as const;

/**
 * Each status gives the last part of a translation key and a badge colour. The const assertion
 * keeps both as literals, which lets the compiler check the colour against BADGE_COLORS.
 */
const STATUS_LOOKS = {
  [TradingCompetitionStatus.Active]: ['active', 'green'],
  [TradingCompetitionStatus.Upcoming]: ['upcoming', 'orange'],
  [TradingCompetitionStatus.Ended]: ['ended', 'grey'],
  [TradingCompetitionStatus.Canceled]: ['canceled', 'grey'],
} as const;
/** Without a text of its own it reads as unknown. */
const UNKNOWN_LOOK = ['unknown', 'grey'] as const;

/** The currency in which a competition counts volume and profit. */
export function useCompetitionTicker(competition: TradingCompetitionRecord): string | undefined {
  // Taken from the first market alone, even if the competition runs on several. It is undefined
  // while the market's data is loading and when there is no market.
  return useMarketMeta(competitionMarket(competition)).data?.moneyTicker;
}

/**
 * Only the first underscore is replaced, since replace with a string stops after one match.
 * BTC_USDT becomes BTC/USDT, while BTC_USDT_PERP becomes BTC-USDT_PERP.
 */
export function competitionMarketText(market: string): string {
  return market.replace('_', market.endsWith('_PERP') ? '-' : '/');
}

/**
 * Grey is a background layer of the theme, so its text keeps the normal text colour; the accent
 * backgrounds take white.
 */
function CompetitionStatus({ color, title }: { color: keyof typeof BADGE_COLORS; title: string }) {
  const styles = useStyles(sheet);
  const backgroundColor = useTheme().color[BADGE_COLORS[color]];
  return (
    <View style={[styles.badge, { backgroundColor }]}>
      <Text color={color === 'grey' ? 'text' : 'accentWhite'} numberOfLines={1} variant="body-s">
        {title}
      </Text>
    </View>
  );
}

function CompetitionStatusComponent({ competition }: CompetitionProps) {
  const styles = useStyles(sheet);
  const { forVip, status, userStatus } = competition;
  // A status that the table lacks would give undefined, and destructuring that throws. The
  // fallback shows a grey badge instead.
  const [name, color] = STATUS_LOOKS[status] ?? UNKNOWN_LOOK;
  // The badges add up: an active VIP competition that the user has joined shows three of them,
  // green, blue and grey. Joined and banned exclude each other, as both depend on the same field.
  return (
    <View style={styles.badges}>
      <CompetitionStatus color={color} title={t(`competition.status.${name}`)} />
      {userStatus === TradingCompetitionParticipantStatus.Active && (
        <CompetitionStatus color="blue" title={t('competition.status.joined')} />
      )}
      {userStatus === TradingCompetitionParticipantStatus.Banned && (
        <CompetitionStatus color="red" title={t('competition.status.banned')} />
      )}
      {forVip && <CompetitionStatus color="grey" title={t('competition.status.vip')} />}
    </View>
  );
}

/** A competition's name, where it stands, and its picture. */
export function CompetitionBaseComponent({
  competition,
  isHeading,
}: CompetitionProps & { isHeading?: boolean }) {
  const styles = useStyles(sheet);
  // The name takes the space that the picture leaves. The default icon has the same size as a
  // logo, so the head keeps its layout without one.
  return (
    <View style={styles.head}>
      <View style={styles.name}>
        <Text accessibilityRole={isHeading ? 'header' : undefined} variant="h3">
          {competition.name}
        </Text>
        <CompetitionStatusComponent competition={competition} />
      </View>
      {competition.logo ? (
        <Picture source={competition.logo} style={styles.logo} />
      ) : (
        <CurrencyIconDefault size={LOGO_SIZE} />
      )}
    </View>
  );
}

/**
 * The title doesn't shrink and the value takes the rest, so a long list of markets wraps on the
 * right instead of squeezing its title.
 */
function CompetitionRow({ title, value }: { title: string; value: string }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.row}>
      <Text numberOfLines={1} style={styles.rowTitle}>
        {title}
      </Text>
      <Text color="textHead" style={styles.rowValue}>
        {value}
      </Text>
    </View>
  );
}

/** What there is to win, where, and when. */
export function CompetitionFacts({ competition }: CompetitionProps) {
  const { endAt, prizeCurrency: currency, startAt } = competition;
  const prizes = competition.prizes ?? [];
  // Only prizes that are plain amounts count here. The prizes 100, 50 and Phone 15 make a fund of
  // 150.
  const fund = prizeFund(prizes);
  const markets = competitionMarkets(competition).map(competitionMarketText).join(', ');
  // Without any money the first entry of the list stands in as the main prize: Phone 15 alone
  // gives a fund of zero and is shown as it is. With no prizes at all this is undefined and the
  // row is left out. The title below must follow the same test of the fund.
  const prize = fund.isZero() ? prizes[0]?.prize : formatMoney(fund, currency);
  return (
    <View>
      {prize && (
        <CompetitionRow
          title={t(fund.isZero() ? 'competition.row.mainPrize' : 'competition.row.prizeFund')}
          value={prize}
        />
      )}
      {markets && <CompetitionRow title={t('competition.row.markets')} value={markets} />}
      {startAt && (
        <CompetitionRow title={t('competition.row.start')} value={dateFormatSeconds(startAt)} />
      )}
      {endAt && (
        <CompetitionRow title={t('competition.row.end')} value={dateFormatSeconds(endAt)} />
      )}
    </View>
  );
}

type CompetitionListItemProps = CompetitionProps & {
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
};

export function CompetitionListItem({ competition, onPress, style }: CompetitionListItemProps) {
  const styles = useStyles(sheet);
  return (
    <Pressable
      accessibilityRole="button"
      onPress={onPress}
      style={[styles.card, style]}
      testID={`Competition/${competition.slug}`}
    >
      <CompetitionBaseComponent competition={competition} />
      <CompetitionFacts competition={competition} />
    </Pressable>
  );
}

/**
 * The logo's size comes from the constant that the default icon uses too; change them together
 * through it.
 */
const sheet = Styles.create(({ theme: { color } }) => ({
  card: { backgroundColor: color.bgLayer1, borderRadius: RADIUS.l, gap: SPACE.m, padding: SPACE.l },
  head: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
  name: { flex: 1, gap: SPACE.s },
  logo: { borderRadius: RADIUS.pill, height: LOGO_SIZE, width: LOGO_SIZE },
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: SPACE.xs },
  badge: { borderRadius: RADIUS.xs, paddingHorizontal: 6, paddingVertical: SPACE.xxs },
  row: { flexDirection: 'row', gap: SPACE.m, paddingVertical: SPACE.xs },
  rowTitle: { flexShrink: 0 },
  rowValue: { flex: 1, textAlign: 'right' },
}));

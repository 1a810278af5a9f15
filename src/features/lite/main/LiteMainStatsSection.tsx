/*
 * Draws a horizontally scrolling row of cells, one for each kind of statistic, with a figure and
 * its caption beside overlapping round pictures. The figures come from the homepage query,
 * narrowed to its stats, and the market pictures from the popular markets hook. Titles and
 * pictures are built as records keyed by kind, and the render walks the kinds to pair them up.
 * Nothing is drawn until the stats are there, while absent markets only leave the volume cell
 * without pictures.
 */
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { homepageQuery } from '#/features/home/core/homepage';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  BaseScrollView,
  ColorName,
  CurrencyIcon,
  colorByName,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { abbreviateNumber } from '#/shared/localization/abbreviateNumber';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { useLitePopularMarkets } from './LitePopularSection';

/**
 * The values also end the translation keys, as in `liteMain.stats.users`, and the order here is
 * the order of the cells.
 */
export const LiteMainStatsKind = { Users: 'users', Volume: 'volume' } as const;
export type LiteMainStatsKind = EnumValue<typeof LiteMainStatsKind>;

type LiteMainStatsCellProps = {
  /** Round pictures, the last of them cut off by the cell's edge. */
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
  text: string;
  title: string;
};

function LiteMainStatsCell({ children, style, text, title }: LiteMainStatsCellProps) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.cell, style]}>
      <View style={styles.texts}>
        <Text numberOfLines={1} variant="h3">
          {title}
        </Text>
        <Text color="textHint" numberOfLines={1} variant="body-s">
          {text}
        </Text>
      </View>
      <View aria-hidden style={styles.pictures}>
        {children}
      </View>
    </View>
  );
}

/**
 * The colors serve as React keys too, so each may stand here once.
 */
const PEOPLE = [ColorName.Violet, ColorName.Orange, ColorName.Green, ColorName.Blue];

/** How many people use the exchange, and for how much they trade in a day. */
export function LiteMainStatsSection() {
  const styles = useStyles(sheet);
  const { data: stats } = useQuery(homepageQuery(), { select: (data) => data.stats });
  // Hooks must run in the same order on every render, so this one is called before the early
  // return below.
  const markets = useLitePopularMarkets().data ?? [];
  if (!stats) return null;
  const titles = {
    [LiteMainStatsKind.Users]: formatNumber(stats.users),
    [LiteMainStatsKind.Volume]: `${abbreviateNumber(stats.volume)} ${CURRENCY_STABLE}`,
  };
  const pictures = {
    [LiteMainStatsKind.Users]: PEOPLE.map((color, index) => (
      <View
        key={color}
        style={[
          styles.picture,
          { backgroundColor: colorByName(color, '500') },
          index > 0 && styles.next,
        ]}
      />
    )),
    [LiteMainStatsKind.Volume]: markets.slice(0, 4).map(({ market, stockImage }, index) => (
      <View key={market} style={[styles.picture, index > 0 && styles.next]}>
        <CurrencyIcon size={44} url={stockImage} />
      </View>
    )),
  };
  return (
    <BaseScrollView
      contentContainerStyle={{ gap: SPACE.s }}
      horizontal
      tabIndex={0}
      testID="LiteStats"
    >
      {Object.values(LiteMainStatsKind).map((kind) => (
        <LiteMainStatsCell key={kind} text={t(`liteMain.stats.${kind}`)} title={titles[kind]}>
          {pictures[kind]}
        </LiteMainStatsCell>
      ))}
    </BaseScrollView>
  );
}

/**
 * The cell has no right padding and hides its overflow, so the negative right margin of `pictures`
 * pushes the last one past the edge. A picture is 48 wide with a border of 2 on both sides, which
 * leaves exactly 44 for the currency icon.
 */
const sheet = Styles.create(({ theme }) => ({
  cell: {
    ...theme.shadow.s,
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    flexDirection: 'row',
    gap: SPACE.m,
    overflow: 'hidden',
    padding: SPACE.l,
    paddingRight: 0,
  },
  texts: { flexGrow: 1, flexShrink: 0 },
  pictures: { flexDirection: 'row', marginRight: -SPACE.xl },
  picture: {
    backgroundColor: theme.color.bgLayer1,
    borderColor: theme.color.border,
    borderRadius: 24,
    borderWidth: 2,
    height: 48,
    width: 48,
  },
  next: { marginLeft: -SPACE.l },
}));

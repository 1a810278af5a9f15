// Two currencies that lead to buying or converting.
import ArrowRightLeft from 'lucide-react-native/icons/arrow-right-left';
import type { ReactNode } from 'react';
import { MarketIcon } from '#/features/markets/components/market/MarketIcon';
import type { CurrencyMeta } from '#/shared/currency/core/currencyMeta';
import {
  BaseBone,
  BoneText,
  Icon,
  Pressable,
  RADIUS,
  Skeleton,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';

/**
 * Just the two fields the cells draw, so a caller can pass full currency meta or a small object of
 * its own.
 */
type PairCurrency = Pick<CurrencyMeta, 'image' | 'ticker'>;
type LitePairCellProps = {
  children: ReactNode;
  from: PairCurrency;
  onPress: () => void;
  to: PairCurrency;
};

/**
 * Shared button of both pairs; the caller's children follow the icon in a row. The order of from
 * and to matters: from becomes the icon's stock image and to its money image, and the test ID
 * follows it, as in LitePair/EUR/BTC.
 */
function LitePairCell({ children, from, onPress, to }: LitePairCellProps) {
  const styles = useStyles(sheet);
  return (
    <Pressable
      accessibilityRole="button"
      onPress={onPress}
      style={styles.cell}
      testID={`LitePair/${from.ticker}/${to.ticker}`}
    >
      <MarketIcon
        market={{ isFutures: false, moneyImage: to.image, stockImage: from.image }}
        size={24}
      />
      {children}
    </Pressable>
  );
}

type LiteBuyCryptoCellProps = { crypto: PairCurrency; fiat: PairCurrency; onPress: () => void };

/**
 * The fiat is what is given, so it goes in as from and also stands first in the label: EUR and BTC
 * read EUR/BTC.
 */
export function LiteBuyCryptoCell({ crypto, fiat, onPress }: LiteBuyCryptoCellProps) {
  return (
    <LitePairCell from={fiat} onPress={onPress} to={crypto}>
      <Text color="textHead" numberOfLines={1}>{`${fiat.ticker}/${crypto.ticker}`}</Text>
    </LitePairCell>
  );
}

/**
 * Uses the real cell's style, and its icon bone is 24 high like the MarketIcon, which keeps the
 * jump small when the data arrives.
 */
export function LiteBuyCryptoCellSkeleton() {
  const styles = useStyles(sheet);
  return (
    <Skeleton style={styles.cell}>
      <BaseBone style={styles.icons} />
      <BoneText style={{ width: 72 }} />
    </Skeleton>
  );
}

/**
 * The label is made of separate children so that the arrows can stand between the tickers. They
 * are spaced by the cell's gap of 6.
 */
export function LiteConvertCell({ from, onPress, to }: Omit<LitePairCellProps, 'children'>) {
  return (
    <LitePairCell from={from} onPress={onPress} to={to}>
      <Text color="textHead">{from.ticker}</Text>
      <Icon color="textHead" Icon={ArrowRightLeft} size={12} />
      <Text color="textHead" numberOfLines={1}>
        {to.ticker}
      </Text>
    </LitePairCell>
  );
}

const sheet = Styles.create(({ theme }) => ({
  cell: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer2,
    borderRadius: RADIUS.m,
    flexDirection: 'row',
    gap: 6,
    paddingHorizontal: SPACE.s,
    paddingVertical: SPACE.m,
  },
  icons: { borderRadius: RADIUS.m, height: 24, width: 40 },
}));

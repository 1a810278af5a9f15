// One currency among the plans on offer, and what stands for it while they load.

import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewProps, type ViewStyle } from 'react-native';
import type { CurrencyMeta } from '#/shared/currency/core/currencyMeta';
import {
  BadgeInfo,
  BadgeSimple,
  BaseBone,
  BoneText,
  CurrencyIcon,
  Pressable,
  type PressableProps,
  RADIUS,
  Skeleton,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import type { EarnFilterTabs } from '../../core/EarnFilterTabs';
import { earnCapturePlanSelect } from '../../utils/earnCapture';

/** Of a row, with the gap below its card. */
const EARN_ASSET_HEIGHT = 60;
/**
 * Counted within the row's 60: the card's minimum height is 60 - 8 = 52, and the margin of 8 below
 * it makes up the rest. Changing one constant keeps the sum right.
 */
const EARN_ASSET_CARD_GAP = 8;

/**
 * Used for the real icon and for its placeholder, so the names beside it don't shift when the data
 * arrives.
 */
const ICON_SIZE = 32;
/**
 * The values serve just as React keys; the length sets how many placeholder rows are drawn.
 */
const SKELETON_ROWS = [1, 2, 3, 4, 5, 6, 7, 8];

/**
 * Of the Pressable's own props just these two pass through; `children` land at the end of the row,
 * after the names.
 */
type EarnCurrencyCellProps = Pick<PressableProps, 'onPress' | 'testID'> & {
  bonusEnabled: boolean;
  children?: ReactNode;
  currency: CurrencyMeta;
  iconSize: number;
  style?: StyleProp<ViewStyle>;
};

/**
 * The layout of a currency row without a look of its own: what isn't taken out here goes on to the
 * Pressable, and the caller's style comes last, so it can add a card or override the cell.
 */
export function EarnCurrencyCell(props: EarnCurrencyCellProps) {
  const { bonusEnabled, children, currency, iconSize, style, ...pressable } = props;
  const styles = useStyles(sheet);
  return (
    <Pressable accessibilityRole="button" {...pressable} style={[styles.cell, style]}>
      <CurrencyIcon recyclingKey={currency.ticker} size={iconSize} url={currency.image} />
      <View style={styles.names}>
        <View style={styles.ticker}>
          <Text variant="h5">{currency.ticker}</Text>
          {bonusEnabled && (
            <BadgeSimple Badge={BadgeInfo} size="s" text={t('lending.item.bonus')} />
          )}
        </View>
        <Text color="textHint" numberOfLines={1} variant="body-s">
          {currency.name}
        </Text>
      </View>
      {children}
    </Pressable>
  );
}

/**
 * `percent` goes to `formatPercent`, not to the ratio formatter that the special banner uses, so
 * it is expected in percent already.
 */
export type EarnAssetProps = {
  bonusEnabled: boolean;
  currency: CurrencyMeta;
  percent: string;
  type: EarnFilterTabs;
};

export function EarnAsset({ bonusEnabled, currency, percent, type }: EarnAssetProps) {
  const styles = useStyles(sheet);
  const navigation = useNavigation();
  const { ticker } = currency;
  return (
    <EarnCurrencyCell
      bonusEnabled={bonusEnabled}
      currency={currency}
      iconSize={ICON_SIZE}
      onPress={() => {
        // Reported as no special offer, and the navigation carries no plan id: the row stands for
        // a currency and a kind, not for one plan.
        earnCapturePlanSelect({ specialOffer: false, ticker, type });
        navigation.navigate('EarnOpen', { ticker, type });
      }}
      style={styles.card}
      testID={`Lending/available/asset/${ticker}`}
    >
      <Text color="textHead" style={styles.percent}>
        {t('lending.item.maxPercent', { value: formatPercent(percent, { symbolIsShown: false }) })}
      </Text>
    </EarnCurrencyCell>
  );
}

/**
 * Built from the same `cell`, `card` and `names` styles as the real row, so a change to those
 * reaches both and their heights stay alike.
 */
function SkeletonEarnAsset() {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.cell, styles.card]}>
      <BaseBone style={styles.iconBone} />
      <View style={styles.names}>
        <BoneText style={{ width: 48 }} />
        <BoneText size="s" style={{ width: 88 }} />
      </View>
      <BoneText style={{ width: 96 }} />
    </View>
  );
}

/**
 * The props go to the wrapper around all rows, so a caller can place or pad the list as a whole.
 */
export function AvailablePlansSkeleton(props: ViewProps) {
  return (
    <Skeleton {...props}>
      {SKELETON_ROWS.map((row) => (
        <SkeletonEarnAsset key={row} />
      ))}
    </Skeleton>
  );
}

/**
 * When room is short the percent text shrinks, while the names keep at least 112. The ticker line
 * may wrap, so the bonus badge drops below a long ticker instead of squeezing it. The card has a
 * minimum height rather than a fixed one and can grow with larger text.
 */
const sheet = Styles.create(({ theme }) => ({
  cell: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
  names: { flex: 1, minWidth: 112 },
  percent: { flexShrink: 1, textAlign: 'right' },
  ticker: { alignItems: 'center', columnGap: SPACE.s, flexDirection: 'row', flexWrap: 'wrap' },
  card: {
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.m,
    marginBottom: EARN_ASSET_CARD_GAP,
    minHeight: EARN_ASSET_HEIGHT - EARN_ASSET_CARD_GAP,
    paddingHorizontal: SPACE.m,
  },
  iconBone: { borderRadius: RADIUS.pill, height: ICON_SIZE, width: ICON_SIZE },
}));

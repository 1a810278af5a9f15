/*
 * Lists the balances of the card account under two sortable column headings. The sort state lives
 * in AssetListComponent and goes, with the shared setting for zero balances and the currency
 * rates, to kxCardAssets, which returns the rows to draw. A heading holds no state: it shows the
 * direction it is given and reports the next one on a press. The skeleton copies the heading and
 * row layout for the time before there are balances.
 */
import { useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Path } from 'react-native-svg';
import { AssetBalance } from '#/features/balance/components/asset/AssetBalance';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { balanceStore } from '#/shared/currency/balance/balanceStore';
import { currencyRatesQuery } from '#/shared/currency/core/currencyRatesQuery';
import {
  BaseBone,
  BoneText,
  type Color,
  Drawing,
  type DrawingProps,
  Icon,
  Pressable,
  ResultSimple,
  Skeleton,
  SPACE,
  Styles,
  Text,
  useStore,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { SortDirection } from '#/shared/other/core/sortDirection';
import type { KxCardBalance } from '../core/kxCardApi';
import { type KxCardAssetSort, kxCardAssets, sortDirectionNext } from '../core/kxCardRules';

/**
 * Two triangles in one drawing: `mainColor` fills the lower one, which points down, and
 * `accentColor` the upper one, which points up. Separate colours let one direction be lit alone.
 */
function SvgSort(props: DrawingProps) {
  return (
    <Drawing viewBox="0 0 16 16" {...props}>
      <Path d="M4.5 9h7L8 13.5z" fill={props.mainColor} />
      <Path d="M4.5 7h7L8 2.5z" fill={props.accentColor} />
    </Drawing>
  );
}

/**
 * `value` is undefined while the list isn't sorted by this column. `color` replaces the colour of
 * the label only, not that of the arrows.
 */
type SortControlProps = {
  color?: Color;
  label: string;
  onValueChange: (value: SortDirection | undefined) => void;
  /** What the arrows tell, in words. */
  order: string | undefined;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  value: SortDirection | undefined;
};

function SortControl({
  color,
  label,
  onValueChange,
  order,
  style,
  testID,
  value,
}: SortControlProps) {
  // Without a direction both arrows get the same neutral tone. With one, its arrow takes the link
  // colour and the opposite arrow steps back to 'bgLayer1'.
  const toneOf = (direction: SortDirection) => {
    if (value === undefined) return 'bgLayer3';
    return value === direction ? 'link' : 'bgLayer1';
  };
  // The next direction comes from sortDirectionNext, so the cycle of presses is changed there and
  // not here.
  return (
    <Pressable
      onPress={() => onValueChange(sortDirectionNext(value))}
      style={[styles.sort, style]}
      testID={testID}
    >
      <Text
        adjustsFontSizeToFit
        color={color ?? (value === undefined ? 'textHead' : 'link')}
        numberOfLines={1}
        variant="body-s"
      >
        {label}
      </Text>
      <Icon
        accessibilityLabel={order}
        color2={toneOf(SortDirection.GreatestLast)}
        Icon={SvgSort}
        color={toneOf(SortDirection.GreatestFirst)}
        size={16}
      />
    </Pressable>
  );
}

/**
 * A round logo and two columns of text in a 2 to 1 ratio, where the wider one stands beside the
 * logo.
 */
function SkeletonBalanceListItem() {
  const column = (flex: number) => (
    <View style={{ flex }}>
      <BoneText />
      <BoneText size="xs" />
    </View>
  );
  return (
    <View style={styles.boneRow}>
      <BaseBone style={styles.boneLogo} />
      {column(2)}
      {column(1)}
    </View>
  );
}

/**
 * The empty header keeps its minimum height of 36, which holds the place of the sort controls
 * above the three rows.
 */
export function AssetListSkeleton({ style }: { style?: StyleProp<ViewStyle> }) {
  return (
    <Skeleton style={style}>
      <View style={styles.header} />
      {[0, 1, 2].map((row) => (
        <SkeletonBalanceListItem key={row} />
      ))}
    </Skeleton>
  );
}

/**
 * Translation keys for each direction by column, since the same direction reads differently:
 * greatest first is Z to A for names and highest first for worth. A new column needs an entry
 * here.
 */
const ORDERS = {
  name: { [SortDirection.GreatestFirst]: 'zToA', [SortDirection.GreatestLast]: 'aToZ' },
  worth: {
    [SortDirection.GreatestFirst]: 'highestFirst',
    [SortDirection.GreatestLast]: 'lowestFirst',
  },
} as const;

type AssetListProps = { balances: KxCardBalance[]; style?: StyleProp<ViewStyle> };

/** What the card's account holds. */
export function AssetListComponent({ balances, style }: AssetListProps) {
  // Read from the shared balance store, so a change of that setting draws this list anew.
  const hideZero = useStore(balanceStore, (state) => state.hideZero);
  // Undefined until the rates have arrived; the list is drawn without waiting for them.
  const rates = useQuery(currencyRatesQuery()).data;
  // Starts on worth without a direction, so neither heading is lit at first.
  const [sort, setSort] = useState<KxCardAssetSort>({ column: 'worth' });
  const assets = kxCardAssets(balances, sort, { hideZero, rates });
  // Makes the heading for one column. As one state holds both column and direction, a press on a
  // heading replaces the sorting of the other.
  const control = (column: KxCardAssetSort['column']) => {
    // The other column gets undefined, so its first press starts the cycle from the beginning. If
    // the list is sorted by name, the worth heading shows no direction.
    const value = sort.column === column ? sort.direction : undefined;
    return (
      <SortControl
        label={t(`kxcard.main.assets.column.${column}`)}
        onValueChange={(direction) => setSort({ column, direction })}
        order={value && t(`global.sort.${ORDERS[column][value]}`)}
        testID={`KxCardSort/${column}`}
        value={value}
      />
    );
  };
  return (
    <View style={style} testID="KxCardAssets">
      <View style={styles.header}>
        {control('name')}
        {control('worth')}
      </View>
      {assets.length === 0 && <ResultSimple size="s" title={t('kxcard.main.assets.empty')} />}
      {assets.map(({ ticker, total }) => (
        <AssetBalance
          key={ticker}
          shouldHide
          style={styles.asset}
          ticker={ticker}
          value={total}
          withoutChevron
        />
      ))}
    </View>
  );
}

/**
 * The minimum height of 36 is on the header and on each control, so the whole height of the row
 * can be pressed. Asset rows drop their side padding to line up with the headings.
 */
const styles = Styles.create({
  header: { flexDirection: 'row', justifyContent: 'space-between', minHeight: 36 },
  sort: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xxs, minHeight: 36 },
  asset: { paddingHorizontal: 0 },
  boneRow: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m, height: 62 },
  boneLogo: { borderRadius: 20, height: 40, width: 40 },
});

/*
 * Draws the rows, tabs and loading placeholders of the asset list. Nothing here loads or filters:
 * the caller supplies the assets, the chosen tab and the press handler. The cell and its skeleton
 * share their styles, so the layout stays much the same when real rows take over.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import {
  BaseBone,
  BaseFlashList,
  type BaseFlashListProps,
  BoneText,
  CurrencyIcon,
  colorFromChange,
  Pressable,
  ResultNotFound,
  ResultSimple,
  Skeleton,
  SPACE,
  Styles,
  type TabContainerProps,
  TabsSimple,
  Text,
} from '#/shared/designSystem';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { type LiteAsset, LiteAssetTab, liteAssetPriceFormat } from './liteAssets';

/**
 * Shared by the real icon and its placeholder, whose corner radius is half of it, 16, which makes
 * a circle.
 */
const ICON_SIZE = 32;

/**
 * There is one tab for each value of `LiteAssetTab`, so a new value also needs its
 * `liteAssets.tab.` text. The caller's props are spread first and can't replace the titles or the
 * values.
 */
export function LiteAssetTabs(props: TabContainerProps<LiteAssetTab>) {
  return (
    <TabsSimple
      {...props}
      titleOf={(tab) => t(`liteAssets.tab.${tab}`)}
      values={Object.values(LiteAssetTab)}
    />
  );
}

type LiteAssetCellProps = {
  asset: LiteAsset;
  onPress: (asset: LiteAsset) => void;
  style?: StyleProp<ViewStyle>;
};

/**
 * The list reuses cell views for other assets, so the icon is given the currency as its recycling
 * key to tell one asset from the next. `dynamic` is made a number only to choose the colour; the
 * percentage is formatted from the value as it came.
 */
export function LiteAssetCell({ asset, onPress, style }: LiteAssetCellProps) {
  const { currency, currencyImage, currencyName, dynamic } = asset;
  return (
    <Pressable
      accessibilityRole="button"
      onPress={() => onPress(asset)}
      style={[styles.cell, style]}
      testID={`LiteAsset/${currency}`}
    >
      <CurrencyIcon recyclingKey={currency} size={ICON_SIZE} url={currencyImage} />
      <View style={styles.names}>
        <Text color="textHead" font="InterMedium" numberOfLines={1} variant="body-l">
          {currency}
        </Text>
        <Text color="textHint" numberOfLines={1} variant="body-s">
          {currencyName}
        </Text>
      </View>
      <View style={styles.figures}>
        <Text color="textHead" font="InterNumbers">
          {liteAssetPriceFormat(asset)}
        </Text>
        <Text color={colorFromChange(Number(dynamic))} font="InterNumbers" variant="body-s">
          {formatPercent(dynamic, { exact: true, prec: 2, sign: true })}
        </Text>
      </View>
    </Pressable>
  );
}

/**
 * The text column has no second line for the change, only one bone of fixed width.
 */
export function LiteAssetCellSkeleton() {
  return (
    <Skeleton style={styles.cell}>
      <BaseBone style={styles.icon} />
      <View style={styles.names}>
        <BoneText size="l" style={{ width: '30%' }} />
        <BoneText size="s" style={{ width: '40%' }} />
      </View>
      <BoneText style={{ width: 72 }} />
    </Skeleton>
  );
}

/**
 * Any list prop may be given or left out, but `onPress` is required, as every row needs it.
 */
type LiteAssetListProps = Partial<BaseFlashListProps<LiteAsset>> &
  Pick<LiteAssetCellProps, 'onPress'>;

/**
 * The caller's props come last and so win over the defaults, `data` and the empty state among
 * them. The empty state says that nothing was found, so a caller should show its own placeholders
 * until there is data, as `LiteAssetScreen` does.
 */
export function LiteAssetList({ onPress, ...props }: LiteAssetListProps) {
  return (
    <BaseFlashList
      data={undefined}
      keyExtractor={({ currency }) => currency}
      ListEmptyComponent={
        <ResultSimple
          Result={ResultNotFound}
          text={t('liteAssets.empty.text')}
          title={t('liteAssets.empty.title')}
        />
      }
      renderItem={({ item }) => <LiteAssetCell asset={item} onPress={onPress} style={styles.row} />}
      {...props}
    />
  );
}

/**
 * `row` is kept apart from `cell` so that the vertical padding applies in the list only; a cell
 * used elsewhere brings its own `style`.
 */
const styles = Styles.create({
  cell: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s, minHeight: 44 },
  row: { paddingVertical: SPACE.xs },
  icon: { borderRadius: ICON_SIZE / 2, height: ICON_SIZE, width: ICON_SIZE },
  names: { flex: 1 },
  figures: { alignItems: 'flex-end' },
});

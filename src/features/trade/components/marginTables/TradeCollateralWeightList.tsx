/*
 * Draws a virtualized list in which a row pairs an asset with its weight and its maximum
 * collateral balance, under a header of column captions. The caller supplies both the assets and
 * the currency cache, and nothing is fetched here. The list looks up a row's currency by the
 * asset's name and passes the result down, so the row itself never touches the cache. The header
 * reads the app's feature flags to decide whether the bonus text with its article link stands
 * above the captions.
 */
import { View } from 'react-native';
import { type CurrencyCache, currencyCacheGetMeta } from '#/shared/currency/core/currencyCache';
import { CURRENCY_BONUS } from '#/shared/currency/core/currencyConstants';
import type { CurrencyMeta } from '#/shared/currency/core/currencyMeta';
import {
  BaseFlashList,
  CurrencyIcon,
  ResultSimple,
  Row,
  SPACE,
  Styles,
  Text,
  TextVirtual,
  useStyles,
} from '#/shared/designSystem';
import { BaseTrans } from '#/shared/localization/BaseTrans';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatRatioAsPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { featureIsVisible } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import {
  type TradeCollateralWeightAsset,
  tradeCollateralWeightIsUnlimited,
} from '../../core/collateral/tradeCollateralWeights';
import { tradeBonusArticleOpen } from '../../utils/links/tradeArticles';

/**
 * `currencies` may be undefined: rows then still render from the asset alone, without the
 * currency's image and full name.
 */
type ListProps = { assets: TradeCollateralWeightAsset[]; currencies: CurrencyCache | undefined };

/** The currencies that count as collateral: with what weight, and up to what balance. */
export function TradeCollateralWeightList({ assets, currencies }: ListProps) {
  const styles = useStyles(sheet);
  // `renderItem` reads `currencies`, which is not part of `data`. Passing it as `extraData` makes
  // rows already on screen render again when the cache changes; otherwise they could keep their
  // fallback names and icons. Keys are asset names, so a name must occur once in `assets`.
  return (
    <BaseFlashList
      data={assets}
      extraData={currencies}
      ItemSeparatorComponent={Separator}
      keyExtractor={({ name }) => name}
      ListEmptyComponent={
        <ResultSimple style={styles.empty} title={t('trade.collateralWeight.empty')} />
      }
      ListHeaderComponent={<TradeCollateralWeightHeader />}
      renderItem={({ item }) => (
        <TradeCollateralWeightRow
          asset={item}
          currency={currencyCacheGetMeta(currencies, item.name)}
        />
      )}
      toSides
      withRefresh
    />
  );
}

function Separator() {
  return <View style={useStyles(sheet).separator} />;
}

function TradeCollateralWeightHeader() {
  const styles = useStyles(sheet);
  const { futures } = useAppFeatures();
  // Used twice, for the link's own words and for the sentence around it, so that both name the
  // same ticker.
  const values = { ticker: CURRENCY_BONUS };
  return (
    <View style={styles.header}>
      {featureIsVisible(futures) && (
        <BaseTrans
          components={{
            Link: (
              <TextVirtual accessibilityRole="link" color="link" onPress={tradeBonusArticleOpen}>
                {t('trade.collateralWeight.bonus.link', values)}
              </TextVirtual>
            ),
          }}
          i18nKey="trade.collateralWeight.bonus.text"
          values={values}
        />
      )}
      <View style={styles.captions}>
        <Text style={styles.asset} variant="body-s">
          {t('trade.collateralWeight.column.asset')}
        </Text>
        <View style={styles.end}>
          <Text variant="body-s">{t('trade.collateralWeight.column.weight')}</Text>
          <Text variant="body-s">{t('trade.collateralWeight.column.maxCollateral')}</Text>
        </View>
      </View>
    </View>
  );
}

type RowProps = { asset: TradeCollateralWeightAsset; currency: CurrencyMeta | undefined };

/**
 * Serves both as the upper limit on decimals and as the fallback when the currency is unknown.
 */
const DECIMALS_MAX = 8;

function TradeCollateralWeightRow({ asset, currency }: RowProps) {
  const styles = useStyles(sheet);
  // The unlimited case is settled first, so `maxCollateralBalance` is formatted only when it is a
  // real limit. A currency with 18 decimals is shown with min(18, 8) = 8, one with 2 keeps 2, and
  // a missing currency gets 8. Because of `??`, a currency with 0 decimals keeps 0.
  const max = tradeCollateralWeightIsUnlimited(asset)
    ? t('trade.collateralWeight.unlimited')
    : formatMoney(asset.maxCollateralBalance, asset.name, {
        prec: Math.min(currency?.decimal ?? DECIMALS_MAX, DECIMALS_MAX),
      });
  return (
    <Row style={styles.row} testID={`TradeCollateralWeight_${asset.name}`}>
      <CurrencyIcon size={32} url={currency?.image} />
      <Row.TextBlock subTitle={currency?.name ?? asset.name} title={asset.name} />
      <View style={styles.end}>
        <Row.Label>{formatRatioAsPercent(asset.weight, { prec: 2 })}</Row.Label>
        <Text numberOfLines={1} variant="body-s">
          {max}
        </Text>
      </View>
    </Row>
  );
}

/**
 * `end` is shared by the header and the rows, which keeps the captions and the figures aligned to
 * the same right edge.
 */
const sheet = Styles.create(({ theme }) => ({
  header: { gap: SPACE.l, paddingBottom: SPACE.xs },
  captions: { alignItems: 'flex-end', flexDirection: 'row' },
  asset: { flex: 1 },
  end: { alignItems: 'flex-end' },
  row: { paddingVertical: SPACE.m },
  separator: { backgroundColor: theme.color.border, height: 1 },
  empty: { marginTop: 32 },
}));

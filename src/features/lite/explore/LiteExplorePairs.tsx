// Pairs of currencies that are one press away from an order that is filled in.
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useBuyCryptoSettings } from '#/features/buyCrypto/core/api/buyCryptoSettings';
import {
  buyCryptoSettingsDefaultFiat,
  buyCryptoSettingsHasCrypto,
} from '#/features/buyCrypto/core/buyCryptoSettings';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { currencyCacheGetMeta } from '#/shared/currency/core/currencyCache';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import type { CurrencyMeta } from '#/shared/currency/core/currencyMeta';
import { SPACE, Styles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { ConvertType } from '#/shared/navigation/routeValues/ConvertType';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import type { LiteAsset } from '../assets/liteAssets';
import { LiteSection } from '../components/LiteSurfaces';
import { LiteSectionHeaderSmall } from '../components/liteSectionHeaders';
import { LiteBuyCryptoCell, LiteBuyCryptoCellSkeleton, LiteConvertCell } from './litePairCells';

/**
 * Sets the number of placeholders too, so the grid has as many cells during loading as it can have
 * afterwards.
 */
const PAIRS_SHOWN = 4;
const SKELETONS = Array.from({ length: PAIRS_SHOWN }, (_, index) => index);

type PairsProps = { children: ReactNode; title: string; type: ConvertType };

/**
 * The header opens `Convert` with the type alone, while the cells passed as children open it with
 * both currencies filled in.
 */
function Pairs({ children, title, type }: PairsProps) {
  const navigation = useNavigation();
  return (
    <LiteSection style={{ gap: SPACE.l }} testID={`LitePairs/${type}`}>
      <LiteSectionHeaderSmall
        onPress={() => navigation.navigate('Convert', { type })}
        title={title}
      />
      <View style={styles.pairs}>{children}</View>
    </LiteSection>
  );
}

/**
 * Absent `currencies` mean loading and give placeholders; an empty array gives no cells at all. An
 * `undefined` entry stands for a ticker without metadata and draws nothing, so four entries with
 * one unknown give three cells.
 */
function cellsOf(
  currencies: (CurrencyMeta | undefined)[] | undefined,
  draw: (currency: CurrencyMeta) => ReactNode,
) {
  if (!currencies) {
    return SKELETONS.map((index) => (
      <View key={index} style={styles.pair}>
        <LiteBuyCryptoCellSkeleton />
      </View>
    ));
  }
  return currencies.map(
    (currency) =>
      currency && (
        <View key={currency.ticker} style={styles.pair}>
          {draw(currency)}
        </View>
      ),
  );
}

/** `assets` are the currencies to offer, the most traded first; absent while they load. */
export function LiteExplorePairs({ assets }: { assets: LiteAsset[] | undefined }) {
  const navigation = useNavigation();
  const currencies = useQuery(currencyListQuery()).data;
  const settings = useBuyCryptoSettings();
  // If the settings can't be loaded, only the buying part goes away; converting doesn't need them.
  const canBuy = featureIsEnabled(useAppFeatures().cryptoBuy) && !settings.isError;
  const meta = (ticker: string | undefined) => currencyCacheGetMeta(currencies, ticker);

  // Absent while the settings load, and also when their default currency has no metadata. The
  // condition around the buying part tells these cases apart by `data`.
  const fiat = settings.data && meta(buyCryptoSettingsDefaultFiat(settings.data));
  const stable = meta(CURRENCY_STABLE);
  // Filtering comes before the cut. If the second of six currencies isn't offered, the result is
  // the first, third, fourth and fifth; cutting first would leave three. Absent `assets` stay
  // absent through the whole chain, which `cellsOf` takes as loading.
  const metasOf = (isOffered: (ticker: string) => boolean) =>
    assets
      ?.map(({ currency }) => currency)
      .filter(isOffered)
      .slice(0, PAIRS_SHOWN)
      .map(meta);
  const { data } = settings;
  const bought = data && metasOf((ticker) => buyCryptoSettingsHasCrypto(data, ticker));
  // While the settings load, `data` and `bought` are both absent, so the buying part shows
  // placeholders. Once they are there it needs a known `fiat` and at least one currency on offer:
  // `bought?.length` is 0 only for a loaded, empty list.
  return (
    <>
      {canBuy && !(data && !fiat) && bought?.length !== 0 && (
        <Pairs title={t('liteExplore.buy.title')} type={ConvertType.Buy}>
          {cellsOf(bought, (crypto) => {
            const pair = { from: fiat?.ticker, to: crypto.ticker, type: ConvertType.Buy };
            return (
              fiat && (
                <LiteBuyCryptoCell
                  crypto={crypto}
                  fiat={fiat}
                  onPress={() => navigation.navigate('Convert', pair)}
                />
              )
            );
          })}
        </Pairs>
      )}
      <Pairs title={t('liteExplore.convert.title')} type={ConvertType.Convert}>
        {cellsOf(stable && metasOf(() => true), (to) => {
          // These cells wait for the stable coin as well: without its metadata `cellsOf` gets
          // `undefined` and draws placeholders. Nothing is filtered out here, so a currency that
          // can't be bought may still appear.
          const pair = { from: CURRENCY_STABLE, to: to.ticker, type: ConvertType.Convert };
          return (
            stable && (
              <LiteConvertCell
                from={stable}
                onPress={() => navigation.navigate('Convert', pair)}
                to={to}
              />
            )
          );
        })}
      </Pairs>
    </>
  );
}

/**
 * Two cells of 45% fit in a row and a third doesn't, and `flexGrow` shares out the rest. With an
 * odd number, the last cell fills its row.
 */
const styles = Styles.create({
  pairs: { flexDirection: 'row', flexWrap: 'wrap', gap: SPACE.s },
  pair: { flexBasis: '45%', flexGrow: 1 },
});

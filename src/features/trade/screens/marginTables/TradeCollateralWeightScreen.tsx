/*
 * Lists the margin assets in the order that `tradeCollateralWeightSort` gives them.
 */
import { useQuery } from '#/shared/api/core/query/useQuery';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import { Screen, ScreenStateAbsent } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { TradeCollateralWeightList } from '../../components/marginTables/TradeCollateralWeightList';
import {
  tradeCollateralWeightSort,
  tradeMarginAssetsQuery,
} from '../../core/collateral/tradeCollateralWeights';

/** What counts as collateral for margin and futures trading. */
export function TradeCollateralWeightScreen() {
  const {
    data: assets,
    isError,
    refetch,
  } = useQuery(tradeMarginAssetsQuery(), { select: tradeCollateralWeightSort });
  // Not waited for: the list is drawn with `currencies` undefined until this query answers, and
  // its failure does not bring up the failed state.
  const { data: currencies } = useQuery(currencyListQuery());
  // Covers loading and failure alike. The assets query alone is handed over, so a retry fetches
  // just that.
  if (!assets) {
    return (
      <ScreenStateAbsent
        queries={[{ isError, refetch }]}
        title={t('trade.collateralWeight.failed')}
      />
    );
  }
  return (
    <Screen testID="TradeCollateralWeight">
      <Screen.ContentView>
        <TradeCollateralWeightList assets={assets} currencies={currencies} />
      </Screen.ContentView>
    </Screen>
  );
}

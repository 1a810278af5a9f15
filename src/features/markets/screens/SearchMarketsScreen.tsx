/*
 * Shows the market search as a screen of its own and opens the 'Chart' route for the market
 * picked, passing its identifier and a trade mode worked out by marketIntoTradeMode, which is
 * given TradeMode.Spot.
 */
import { Screen } from '#/shared/designSystem';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { SearchMarketsScreenContent } from '../components/list/SearchMarketsScreenContent';
import { marketIntoTradeMode } from '../core/market/marketTradeMode';
import { TradeMode } from '../core/market/TradeMode';

export function SearchMarketsScreen() {
  const navigation = useNavigation();
  return (
    <Screen testID="SearchMarkets">
      <SearchMarketsScreenContent
        onSelect={(market) =>
          navigation.navigate('Chart', {
            market: market.market,
            mode: marketIntoTradeMode(market, TradeMode.Spot),
          })
        }
      />
    </Screen>
  );
}

/*
 * Shows one of four market views, the order book, a narrow depth stack, the deal list or the depth
 * chart, for a market named in the query string. The parameters build one `market` object that is
 * handed to whichever view `part` selects.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { ScrollView, View } from 'react-native';
import { marketMetaGuess } from '#/features/markets/core/market/marketMetaGuess';
import { TradeChartDealList } from '#/features/trade/components/deals/TradeChartDealList';
import { TradeDepthChart } from '#/features/trade/components/depthChart/TradeDepthChart';
import { DepthBook } from '#/features/trade/components/orderBook/DepthBook';
import { DepthStack } from '#/features/trade/components/orderBook/DepthStack';
import { Side } from '#/features/trade/core/Side';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { ModalProvider } from '#/shared/designSystem';

/** Live: open it through the local exchange (`--server http://127.0.0.1:4000`). */
export default function Sheet() {
  const params = new URLSearchParams(window.location.search);
  // The spread comes first so that the step and tick sizes below replace whatever the guess
  // contains. For example, `market=ETH_USDT&tick=0.05` keeps the guessed fields for that pair but
  // uses a tick of 0.05.
  const market = {
    ...marketMetaGuess(params.get('market') ?? 'BTC_USDT'),
    stepSize: '0.000001',
    tickSize: params.get('tick') ?? '0.01',
  };
  // A missing `part` means the book; a value that matches none of the four leaves the padded view
  // empty.
  const part = params.get('part') ?? 'book';
  // The stack has a fixed width of 152 and the empty flexible view beside it takes up the rest of
  // the row. The chart has a fixed height because a flexible one has nothing to fill inside a
  // scroll view.
  return (
    <QueryClientProvider client={queryClient}>
      <ModalProvider>
        <View style={{ flex: 1, padding: 16 }}>
          {part === 'book' && <DepthBook market={market} style={{ flex: 1 }} />}
          {part === 'stack' && (
            <View style={{ flexDirection: 'row', gap: 12, height: 460 }}>
              <DepthStack bboSide={Side.Sell} market={market} style={{ width: 152 }} />
              <View style={{ flex: 1 }} />
            </View>
          )}
          {part === 'deals' && <TradeChartDealList market={market} style={{ flex: 1 }} />}
          {part === 'chart' && (
            <ScrollView>
              <TradeDepthChart market={market} style={{ height: 300 }} />
            </ScrollView>
          )}
        </View>
      </ModalProvider>
    </QueryClientProvider>
  );
}

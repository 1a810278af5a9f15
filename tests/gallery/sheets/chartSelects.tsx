/*
 * Shows the controls that surround the trading chart, without the chart: market figures, interval
 * and style. The figures for one market are handed to its query on import, ahead of the first
 * render. The interval lives in the sheet's state and is shared by two selects, while a chosen
 * style goes to the trade store.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { useState } from 'react';
import { View } from 'react-native';
import { marketDynamicMatchListQuery } from '#/features/markets/core/market/api/marketDynamicMatchListQuery';
import { marketMetaGuess } from '#/features/markets/core/market/marketMetaGuess';
import { ExpandIntervalSelect } from '#/features/trade/components/chart/ExpandIntervalSelect';
import { IntervalSelect } from '#/features/trade/components/chart/IntervalSelect';
import { StyleOptions } from '#/features/trade/components/chart/StyleOptions';
import { StyleSelect } from '#/features/trade/components/chart/StyleSelect';
import { TradeChartMarketInfo } from '#/features/trade/components/chart/TradeChartMarketInfo';
import { tradeStoreActions } from '#/features/trade/core/store/tradeStore';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { ModalProvider } from '#/shared/designSystem';

/**
 * The spread comes first so that the tick size given here wins over a guessed one.
 */
const market = { ...marketMetaGuess('BTC_USDT'), tickSize: '0.01' };
queryUpdate(marketDynamicMatchListQuery({ markets: ['BTC_USDT'] }), {
  BTC_USDT: {
    dynamic: '-1.24',
    market: 'BTC_USDT',
    max: '68912.4',
    min: '66010',
    price: '67384.12',
    volume: '184230112.4',
  },
});

export default function Sheet() {
  // Both selects read and set this value, so a choice in one shows in the other, though they are
  // given different markets. Inside the sheet the setter's name hides the global timer function
  // setInterval.
  const [interval, setInterval] = useState('15');
  // StyleOptions gets the store's action itself; StyleSelect gets no props, so its style has to
  // come from elsewhere than this sheet.
  return (
    <QueryClientProvider client={queryClient}>
      <ModalProvider>
        <View style={{ gap: 24, padding: 16 }}>
          <TradeChartMarketInfo market={market} />
          <View
            style={{ alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' }}
          >
            <IntervalSelect market="BTC_USDT" onSelect={setInterval} value={interval} />
            <StyleSelect />
          </View>
          <ExpandIntervalSelect interval={interval} market="BTC_PERP" onSelect={setInterval} />
          <StyleOptions onPress={tradeStoreActions().setChartStyle} />
        </View>
      </ModalProvider>
    </QueryClientProvider>
  );
}

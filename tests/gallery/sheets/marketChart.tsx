// Live prices: shoot it with `--server http://127.0.0.1:4000`, where the local exchange is.
import { NavigationContainer } from '@react-navigation/native';
import { QueryClientProvider } from '@tanstack/react-query';
import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { marketMetaGuess } from '#/features/markets/core/market/marketMetaGuess';
import { IndicatorsButton } from '#/features/trade/components/chart/IndicatorsButton';
import { IntervalSelect } from '#/features/trade/components/chart/IntervalSelect';
import { OrderSettings } from '#/features/trade/components/chart/OrderSettings';
import { StyleSelect } from '#/features/trade/components/chart/StyleSelect';
import { TVWebView } from '#/features/trade/components/chart/TVWebView';
import type { TradeChartPage } from '#/features/trade/core/chart/bridge/TradeChartPage';
import { useChartIndicators } from '#/features/trade/core/chart/study/useChartIndicators';
import { useStateIndicators } from '#/features/trade/core/chart/study/useStateIndicators';
import { TradeIndicator } from '#/features/trade/core/chart/TradeIndicator';
import { chartStoreActions } from '#/features/trade/core/store/chartStore';
import { tradeStore } from '#/features/trade/core/store/tradeStore';
import { useApiGlobalHookBeforeInit } from '#/shared/api/core/http/useApiGlobalHookBeforeInit';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { useSocketGlobalHookBeforeInit } from '#/shared/api/core/socket/useSocketGlobalHookBeforeInit';
import { ModalProvider, useStore, useTheme } from '#/shared/designSystem';
import { Stack } from '#/shared/navigation/components/stack/Stack';
import { NO_HEADER } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import { noop } from '#/shared/other/core/noop';

/**
 * The guess is made from the symbol alone, and `tickSize` comes after the spread so that it wins.
 * As a module constant the object keeps its identity, so a new interval or style doesn't look like
 * a new market.
 */
const market = { ...marketMetaGuess('BTC_USDT'), tickSize: '0.01' };

/**
 * Joins the toolbar to the chart. The interval lives here, the chart style comes from the trade
 * store, and the indicators go through a hook that shares `tvRef` with the web view.
 */
function Chart() {
  const { color } = useTheme();
  // The setter hides the global `setInterval` inside this component, so a timer can't be started
  // here under that name.
  const [interval, setInterval] = useState('15');
  // Selects a single field, so other changes in the trade store don't render the chart again.
  const chartStyle = useStore(tradeStore, (state) => state.chartStyle);
  // Null until the web view fills it, so code that reads it must allow for a chart that isn't
  // there yet.
  const tvRef = useRef<TradeChartPage>(null);
  // The hook gets the ref and not the page itself, since there's no page on the first render.
  const indicators = useChartIndicators(tvRef, useStateIndicators());
  return (
    <View style={{ backgroundColor: color.bg, flex: 1 }}>
      <View style={{ alignItems: 'center', flexDirection: 'row', gap: 12, padding: 8 }}>
        <IntervalSelect
          market="BTC_USDT"
          onSelect={setInterval}
          style={{ flex: 1 }}
          value={interval}
        />
        <IndicatorsButton market={market} />
        <StyleSelect />
        <OrderSettings />
      </View>
      <TVWebView
        chartStyle={chartStyle}
        colorConfig={{ background: color.bg, grid: color.buttonSecondary }}
        interval={interval}
        market={market}
        onEvent={(message) => {
          // Messages from the chart reach the indicators only through this call; without it the
          // hook wouldn't hear from the page.
          indicators.onEvent(message);
          // The answer is false for every message, whether or not the indicators made use of it.
          return false;
        }}
        tvRef={tvRef}
      />
    </View>
  );
}

export default function Sheet() {
  // Both hooks are called here, above the providers, so they run before any screen in the stack
  // renders.
  useApiGlobalHookBeforeInit({ onSessionChange: noop, onSessionResume: noop });
  useSocketGlobalHookBeforeInit();
  // An effect keeps the store write out of rendering. The empty dependency list makes it run on
  // mount only, so an indicator picked later isn't set back to Ema by the next render.
  useEffect(() => chartStoreActions().setMainIndicator(TradeIndicator.Ema), []);
  return (
    <QueryClientProvider client={queryClient}>
      <ModalProvider>
        <NavigationContainer>
          <Stack.Navigator>
            {stackScreen({
              name: 'Chart',
              // `Chart` is already at hand, but it's wrapped in a promise to give the same shape
              // as the two lazy screens below.
              getComponent: () => Promise.resolve(Chart),
              options: NO_HEADER,
            })}
            {stackScreen({
              name: 'Indicator',
              // The import starts only when the stack asks for the screen. `then` picks out the
              // named export, because the promise gives the whole module.
              getComponent: () =>
                import('#/features/trade/screens/chart/IndicatorScreen').then(
                  (module) => module.IndicatorScreen,
                ),
            })}
            {stackScreen({
              name: 'IndicatorSettings',
              // Loaded on demand like the screen above, so opening the chart alone doesn't wait
              // for it.
              getComponent: () =>
                import('#/features/trade/screens/chart/IndicatorSettingsScreen').then(
                  (module) => module.IndicatorSettingsScreen,
                ),
            })}
          </Stack.Navigator>
        </NavigationContainer>
      </ModalProvider>
    </QueryClientProvider>
  );
}

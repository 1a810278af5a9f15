/*
 * Hosts the form that places a grid on one market, together with the market's chart and a list of
 * grids. The route decides which market, mode and side are shown: controls report a change, the
 * change is written to the navigation parameters, and the next render derives everything from them
 * again. GridScreen settles the market and deals with the lite mode, a missing list and an unknown
 * market before the content mounts. The content owns the form handle and the focus flag, because
 * the form and the size bar share both.
 */
import { useCallback, useState } from 'react';
import { TradeAlertUsdt } from '#/features/balance/components/asset/assetNotices';
import { KycDisabledModal } from '#/features/kyc/components/KycDisabledModal';
import { marketListQuery } from '#/features/markets/core/market/api/marketListQuery';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { type MarketCache, marketCacheGetMeta } from '#/features/markets/core/market/marketCache';
import { TradeMode, tradeTabIntoMode } from '#/features/markets/core/market/TradeMode';
import { TradeTab, tradeTabIsTerminal } from '#/features/markets/core/market/TradeTab';
import { ChartMarketMissing } from '#/features/trade/components/chartScreen/ChartMarketMissing';
import { ChartPreview } from '#/features/trade/components/chartScreen/ChartPreview';
import { MemoTabs } from '#/features/trade/components/header/TradeTabs';
import { TradeMarketAlerts } from '#/features/trade/components/marketAlerts/TradeMarketAlerts';
import { TradeMarketNotActive } from '#/features/trade/components/marketAlerts/TradeMarketNotActive';
import { marketIsActive } from '#/features/trade/core/marketIsActive';
import { TradeFormSide } from '#/features/trade/core/order/TradeFormSide';
import type { TradeRoute, TradeRouteChange } from '#/features/trade/core/route/TradeRoute';
import { tradeRouteMarketDerive } from '#/features/trade/core/route/tradeRouteMarketDerive';
import { tradeRouteUpdate } from '#/features/trade/core/route/tradeRouteUpdate';
import { tradeStore } from '#/features/trade/core/store/tradeStore';
import { useTradeFormSide } from '#/features/trade/utils/orderForm/useTradeFormSide';
import { useOnChange } from '#/features/trade/utils/useOnChange';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { LiteScreenHidden } from '#/shared/appMode/LiteScreenHidden';
import { LiteAppMode } from '#/shared/appMode/liteStore';
import { useLiteAppMode } from '#/shared/appMode/useLiteAppMode';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  modalPresent,
  RemoveInsets,
  Screen,
  ScreenStateNotFound,
  SPACE,
  useTheme,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { featureIsDisabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { GridForm } from '../components/GridForm';
import { GridHeaderActions } from '../components/GridHeaderActions';
import { GridList } from '../components/GridList';
import { GridSizeBar } from '../components/gridInputs';
import { useGridForm } from '../utils/useGridForm';

/** The screen's parameters, completed from where the user traded last; that is left as it is. */
function useTradeRouteConsume(markets: MarketCache | undefined) {
  const navigation = useNavigation();
  const { params } = useRoute<'Grid'>();
  // Read once, when the screen mounts, so trading elsewhere later doesn't move this screen to
  // another market.
  const [last] = useState(() => tradeStore.getState().lastRouteV2);
  // The parameters are applied on top of the last route, and the empty object stands in when the
  // screen was opened without any.
  const merged = tradeRouteUpdate(last, params ?? {}, markets);
  // The grid offers terminal tabs only, so a last route on some other tab is turned into spot.
  const chosen = tradeTabIsTerminal(merged.mode) ? merged : { ...merged, mode: TradeTab.Spot };
  // The market is derived from the route whose mode is already settled. Deriving it from the
  // merged route could pick a market for a tab that has just been replaced by spot.
  return {
    route: { ...chosen, market: tradeRouteMarketDerive(chosen, markets) },
    // A change is merged into the chosen route, not into the returned one, so a market that was
    // merely derived is not taken for the user's choice. The merged result goes into the
    // parameters, which win over the last route on the next render.
    change: (change: TradeRouteChange) =>
      navigation.setParams(tradeRouteUpdate(chosen, change, markets)),
  };
}

/** Spreads limit orders over a range of prices. */
export function GridScreen() {
  const isLite = useLiteAppMode() === LiteAppMode.Lite;
  const { data: markets, error, refetch } = useQuery(marketListQuery());
  const { change, route } = useTradeRouteConsume(markets);
  const market = marketCacheGetMeta(markets, route.market);
  // A tab that has no trade mode counts as spot.
  const mode = tradeTabIntoMode(route.mode) ?? TradeMode.Spot;

  const features = useAppFeatures();
  // Only margin and futures can be switched off here; spot never blocks. The comparison also
  // narrows the mode to a key of the features.
  const isBlocked =
    (mode === TradeMode.Margin || mode === TradeMode.Futures) && featureIsDisabled(features[mode]);
  // The function changes only when isBlocked or mode does. It is all that useOnChange receives, so
  // an inline function would look like a change on every render.
  const handleModalBlock = useCallback(() => {
    if (isBlocked) void modalPresent(KycDisabledModal, { feature: mode });
  }, [isBlocked, mode]);
  useOnChange(handleModalBlock);

  // The early returns stand after all hooks, since React needs the same hooks called in the same
  // order on each render.
  if (isLite) return <LiteScreenHidden />;
  // Without the list no market can be resolved, so this check comes first; otherwise a load still
  // running would be reported as a market not found.
  if (!markets) return <ChartMarketMissing error={error} onRetry={refetch} testID="Grid" />;
  // The list is there but doesn't hold the market of the route.
  if (!market) {
    return (
      <ScreenStateNotFound
        text={t('trade.state.notFound.text')}
        title={t('trade.state.notFound.title')}
      />
    );
  }
  // Prices of one market mean nothing on another.
  return (
    <GridScreenContent
      key={market.market}
      market={market}
      mode={mode}
      onRouteChange={change}
      route={route}
    />
  );
}

type GridScreenContentProps = {
  market: MarketMeta;
  mode: TradeMode;
  /**
   * A change names only the fields it touches, such as the side alone; the rest of the route is
   * kept by tradeRouteUpdate.
   */
  onRouteChange: (change: TradeRouteChange) => void;
  route: TradeRoute;
};

/**
 * Being keyed by market, this mounts anew for another market, and the form and the focus flag
 * start over. A change of mode or side keeps it mounted along with what was typed.
 */
function GridScreenContent({ market, mode, onRouteChange, route }: GridScreenContentProps) {
  const side = useTradeFormSide(route.side ?? TradeFormSide.Buy, mode);
  // Called whether or not the market is active, because the size bar below needs the form in both
  // cases. GridForm gets the submit function as well.
  const grid = useGridForm({ market, mode });
  // Set by the form when its size field gains or loses focus, and read by the size bar, which is
  // not a child of the form.
  const [isSizeFocused, setIsSizeFocused] = useState(false);
  // True only where the app's stable currency is not USDT and one side of the pair is. With
  // another stable currency, LTC against USDT shows the alert and a pair without USDT doesn't.
  const isUsdtForeign =
    CURRENCY_STABLE !== 'USDT' && [market.stockTicker, market.moneyTicker].includes('USDT');
  return (
    <Screen testID="Grid">
      <Screen.Content contentContainerStyle={{ gap: SPACE.s }}>
        <MemoTabs
          isTerminalOnly
          onValueChange={(tab) => onRouteChange({ mode: tab })}
          selectedValue={route.mode}
        />
        <GridHeaderActions market={market} mode={mode} onRouteChange={onRouteChange} />
        {isUsdtForeign && <TradeAlertUsdt />}
        {marketIsActive(market) ? (
          <>
            <TradeMarketAlerts market={market} />
            <GridForm
              {...grid}
              market={market}
              mode={mode}
              onSideChange={(next) => onRouteChange({ side: next })}
              onSizeFocusChange={setIsSizeFocused}
              side={side}
            />
          </>
        ) : (
          <TradeMarketNotActive
            market={market}
            onRouteChange={onRouteChange}
            testID="GridMarketNotActive"
          />
        )}
        <GridList market={market} />
      </Screen.Content>
      <GridChartPreview market={market} />
      <GridSizeBar form={grid.form} isFocused={isSizeFocused} />
    </Screen>
  );
}

/**
 * Rendered outside the check for an active market, so the chart is there for an inactive one too.
 */
function GridChartPreview({ market }: { market: MarketMeta }) {
  const { color } = useTheme();
  return (
    <RemoveInsets noBottom noHorizontal>
      <ChartPreview isReadOnly market={market} styleHeader={{ backgroundColor: color.bgLayer2 }} />
    </RemoveInsets>
  );
}

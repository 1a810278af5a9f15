import { useState } from 'react';
import { View } from 'react-native';
import { ScreenTab, Styles, Text, useStore } from '#/shared/designSystem';
import { useTabRoute } from '#/shared/navigation/tab/useTabRoute';
import { DepthStack } from '../components/orderBook/DepthStack';
import { TradeForm } from '../components/orderForm/TradeForm';
import { useMarketMeta } from '../core/market/useMarketMeta';
import { TradeFormSide } from '../core/order/TradeFormSide';
import type { TradeRouteChange } from '../core/route/TradeRoute';
import type { Side } from '../core/Side';
import { tradeStore } from '../core/store/tradeStore';
import { TradeMode, tradeTabIntoMode } from '../core/TradeMode';

/** The trade terminal. */
export function TradeScreen() {
  const lastRoute = useStore(tradeStore, ({ lastRouteV2 }) => lastRouteV2);
  const { market: name, mode: tab } = { ...lastRoute, ...useTabRoute<TradeRouteChange>().params };
  const { data: market } = useMarketMeta(name);
  const [side, setSide] = useState<TradeFormSide>(TradeFormSide.Buy);
  const [bboSide, setBboSide] = useState<Side>();
  return (
    <ScreenTab testID="Trade">
      <ScreenTab.Content contentContainerStyle={{ gap: 16 }}>
        {market && <Text variant="h3">{`${market.stockTicker}/${market.moneyTicker}`}</Text>}
        <View style={styles.columns}>
          <TradeForm
            market={market}
            mode={(tab && tradeTabIntoMode(tab)) ?? TradeMode.Spot}
            onBboSideChange={setBboSide}
            onSideChange={setSide}
            side={side}
            style={styles.form}
          />
          {market && <DepthStack bboSide={bboSide} market={market} style={styles.book} />}
        </View>
      </ScreenTab.Content>
    </ScreenTab>
  );
}

const styles = Styles.create({
  columns: { flexDirection: 'row', gap: 12 },
  form: { flex: 1, minWidth: 0 },
  book: { width: 140 },
});

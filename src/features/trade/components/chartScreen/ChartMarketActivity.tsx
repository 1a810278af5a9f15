import { useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { Styles, TabNavigation, TabSimple } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { TradeChartDealList } from '../deals/TradeChartDealList';
import { DepthBook } from '../orderBook/DepthBook';

type Tab = 'book' | 'deals';

type ChartMarketActivityProps = { market: MarketMeta; style?: StyleProp<ViewStyle> };

/** What others offer on the market, and what they just traded. */
export function ChartMarketActivity({ market, style }: ChartMarketActivityProps) {
  const [tab, setTab] = useState<Tab>('book');
  const List = tab === 'book' ? DepthBook : TradeChartDealList;
  return (
    <View style={[styles.activity, style]}>
      <TabNavigation.Container onValueChange={setTab} selectedValue={tab} size="m">
        <TabSimple Tab={TabNavigation} title={t('chart.screen.book')} value="book" />
        <TabSimple Tab={TabNavigation} title={t('chart.screen.deals')} value="deals" />
      </TabNavigation.Container>
      <List market={market} style={styles.list} />
    </View>
  );
}

const styles = Styles.create({ activity: { gap: 8 }, list: { flex: 1 } });

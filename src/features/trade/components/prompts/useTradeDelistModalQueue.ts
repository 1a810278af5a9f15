import { useEffect } from 'react';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { marketIntoCurrencyDelistMeta } from '#/features/markets/core/market/marketCurrencies';
import { marketDelistMetaMake } from '#/features/markets/core/market/marketDelistMeta';
import { type TradeTab, tradeTabIsTerminal } from '#/features/markets/core/market/TradeTab';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import { currencyDelistModalPresentIfNeeded } from '#/shared/currency/delist/currencyDelistModalPresent';
import { TradeModalPriority } from '../../core/prompts/TradeModalPriority';
import {
  type TradePromptAdd,
  type TradePromptKeys,
  tradePromptKeyTake,
} from '../../core/prompts/TradePromptQueue';
import { marketDelistModalPresentIfNeeded } from './MarketDelistModal';

/** Announces the delisting of the market, or else of one of its currencies. */
export function useTradeDelistModalQueue(
  addToQueue: TradePromptAdd,
  keys: TradePromptKeys,
  { isReady, market, tab }: { isReady: boolean; market: MarketMeta | undefined; tab: TradeTab },
): void {
  const { data: currencies } = useQuery(currencyListQuery());
  useEffect(() => {
    if (!isReady || !market) return;
    const marketDelist = marketDelistMetaMake(market);
    const currencyDelist = tradeTabIsTerminal(tab)
      ? marketIntoCurrencyDelistMeta(market, currencies)
      : undefined;
    const present = marketDelist
      ? () => marketDelistModalPresentIfNeeded(marketDelist)
      : currencyDelist && (() => currencyDelistModalPresentIfNeeded(currencyDelist));
    if (present && tradePromptKeyTake(keys, `delist:${market.market}`)) {
      addToQueue(present, TradeModalPriority.Delist);
    }
  }, [addToQueue, currencies, isReady, keys, market, tab]);
}

/*
 * Decides whether a delisting has to be announced for the current market and puts at most one
 * announcement into the prompt queue. The effect picks the message, takes a key so that it isn't
 * queued again, and hands over a function that loads the modal's module when its turn comes.
 */
import { useEffect } from 'react';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { marketIntoCurrencyDelistMeta } from '#/features/markets/core/market/marketCurrencies';
import {
  type MarketDelistMeta,
  marketDelistMetaMake,
} from '#/features/markets/core/market/marketDelistMeta';
import { type TradeTab, tradeTabIsTerminal } from '#/features/markets/core/market/TradeTab';
import { actionStep } from '#/shared/action/actionStep';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import type { CurrencyDelistMeta } from '#/shared/currency/core/currencyMeta';
import { loadUntilThere } from '#/shared/other/core/loadUntilThere';
import { TradeModalPriority } from '../../core/prompts/TradeModalPriority';
import {
  type TradePromptAdd,
  type TradePromptKeys,
  tradePromptKeyTake,
} from '../../core/prompts/TradePromptQueue';

/**
 * The module is loaded inside actionStep, so the caller that runs the steps can stop between
 * loading and presenting.
 */
async function marketDelistTell(delist: MarketDelistMeta): Promise<void> {
  const module = await actionStep(loadUntilThere(() => import('./MarketDelistModal')));
  await module.marketDelistModalPresentIfNeeded(delist);
}

async function currencyDelistTell(delist: CurrencyDelistMeta): Promise<void> {
  const module = await actionStep(
    loadUntilThere(() => import('#/shared/currency/delist/currencyDelistModalPresent')),
  );
  await module.currencyDelistModalPresentIfNeeded(delist);
}

/** Announces the delisting of the market, or else of one of its currencies. */
export function useTradeDelistModalQueue(
  addToQueue: TradePromptAdd,
  keys: TradePromptKeys,
  { isReady, market, tab }: { isReady: boolean; market: MarketMeta | undefined; tab: TradeTab },
): void {
  const { data: currencies } = useQuery(currencyListQuery());
  useEffect(() => {
    // The market is undefined while it loads; the effect runs again once it is there.
    if (!isReady || !market) return;
    const marketDelist = marketDelistMetaMake(market);
    // A currency's delisting matters on terminal tabs alone; elsewhere this stays undefined.
    const currencyDelist = tradeTabIsTerminal(tab)
      ? marketIntoCurrencyDelistMeta(market, currencies)
      : undefined;
    // The market's own delisting wins. If neither is due, present is undefined and no key is
    // taken, so currencies that load later can still lead to an announcement.
    const present = marketDelist
      ? () => marketDelistTell(marketDelist)
      : currencyDelist && (() => currencyDelistTell(currencyDelist));
    // The key holds the market and not the tab, so switching tabs on one market doesn't repeat the
    // message.
    if (present && tradePromptKeyTake(keys, `delist:${market.market}`)) {
      addToQueue(present, TradeModalPriority.Delist);
    }
  }, [addToQueue, currencies, isReady, keys, market, tab]);
}

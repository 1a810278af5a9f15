/*
 * Queues the futures disclaimer when a futures or TradFi tab is ready, the region asks for it and
 * it wasn't shown before. The key stops repeats during one visit, while the flag in the trade
 * store outlasts the visit.
 */
import { useEffect } from 'react';
import { TradeTab } from '#/features/markets/core/market/TradeTab';
import { actionStep } from '#/shared/action/actionStep';
import { modalPresent, useStore } from '#/shared/designSystem';
import { envRegion } from '#/shared/env/utils/envRegion';
import { loadUntilThere } from '#/shared/other/core/loadUntilThere';
import { TradeModalPriority } from '../../core/prompts/TradeModalPriority';
import {
  type TradePromptAdd,
  type TradePromptKeys,
  tradePromptKeyTake,
} from '../../core/prompts/TradePromptQueue';
import { tradeStore, tradeStoreActions } from '../../core/store/tradeStore';

/**
 * The flag is read again after loading, because the check in the effect may be long past when this
 * prompt's turn comes.
 */
async function disclaimerPresent() {
  const { TradeFuturesDisclaimerModal } = await actionStep(
    loadUntilThere(() => import('./TradeFuturesDisclaimerModal')),
  );
  // It may have been queued twice.
  if (tradeStore.getState().isFuturesDisclaimerShown) return;
  // Set before presenting, so a second queued copy finds the flag even if it runs while the modal
  // is still open.
  tradeStoreActions().setFuturesDisclaimerShown();
  await modalPresent(TradeFuturesDisclaimerModal);
}

/** Comes once in the life of the app, on the first visit to the futures. */
export function useTradeFuturesDisclaimerQueue(
  addToQueue: TradePromptAdd,
  keys: TradePromptKeys,
  { isReady, tab }: { isReady: boolean; tab: TradeTab },
): void {
  const isShown = useStore(tradeStore, ({ isFuturesDisclaimerShown }) => isFuturesDisclaimerShown);
  useEffect(() => {
    const isFutures = tab === TradeTab.Futures || tab === TradeTab.TradFi;
    if (!isReady || isShown || !isFutures || !envRegion().isFuturesDisclaimerEnabled) return;
    if (tradePromptKeyTake(keys, 'futuresDisclaimer')) {
      addToQueue(disclaimerPresent, TradeModalPriority.FuturesDisclaimer);
    }
  }, [addToQueue, isReady, isShown, keys, tab]);
}

import { use, useEffect, useState } from 'react';
import { useModalQueue } from '#/shared/designSystem';
import { RootElementContext } from '#/shared/navigation/core/RootElementContext';
import type { MarketMeta } from '../../core/market/MarketMeta';
import type { TradeOnboardingHandles } from '../../core/onboarding/tradeOnboardingRun';
import type { TradePromptAdd, TradePromptKeys } from '../../core/prompts/TradePromptQueue';
import type { TradeTab } from '../../core/TradeTab';
import { useTradeOnboardingQueue } from '../onboarding/useTradeOnboardingQueue';
import { useTradeDelistModalQueue } from './useTradeDelistModalQueue';
import { useTradeDisabledModalQueue } from './useTradeDisabledModalQueue';
import { useTradeFuturesDisclaimerQueue } from './useTradeFuturesDisclaimerQueue';

type TradeModalQueueOptions = {
  isEnabled?: boolean;
  /** Nothing while it loads. */
  market: MarketMeta | undefined;
  onboarding?: TradeOnboardingHandles;
  tab: TradeTab;
};

/** What the trade screen has to say by itself, the most important first, one at a time. */
export function useTradeModalQueue({
  isEnabled = true,
  market,
  onboarding,
  tab,
}: TradeModalQueueOptions): { addToQueue: TradePromptAdd } {
  const root = use(RootElementContext);
  if (!root) throw new Error('useTradeModalQueue must be used inside RootElement');
  const { isFocused, isLaidOut } = root;
  const { addToQueue } = useModalQueue();
  const [keys] = useState<TradePromptKeys>(() => new Set());
  const isReady = isEnabled && isLaidOut && isFocused && Boolean(market?.market);

  useEffect(() => {
    if (!isFocused) keys.clear();
  }, [isFocused, keys]);

  useTradeOnboardingQueue(addToQueue, keys, { ...onboarding, isReady, tab });
  useTradeFuturesDisclaimerQueue(addToQueue, keys, { isReady, tab });
  useTradeDisabledModalQueue(addToQueue, keys, { isReady, tab });
  useTradeDelistModalQueue(addToQueue, keys, { isReady, market, tab });
  return { addToQueue };
}

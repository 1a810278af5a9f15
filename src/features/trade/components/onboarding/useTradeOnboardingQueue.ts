import { useEffect, useRef, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { type TradeTab, tradeTabIsTerminal } from '#/features/markets/core/market/TradeTab';
import { useStore } from '#/shared/designSystem';
import { TradeOnboardingPart } from '../../core/onboarding/TradeOnboardingPart';
import {
  type TradeOnboardingHandles,
  tradeOnboardingRun,
} from '../../core/onboarding/tradeOnboardingRun';
import {
  tradeOnboardingStore,
  tradeOnboardingStoreActions,
} from '../../core/onboarding/tradeOnboardingStore';
import { TradeModalPriority } from '../../core/prompts/TradeModalPriority';
import {
  type TradePromptAdd,
  type TradePromptKeys,
  tradePromptKeyTake,
} from '../../core/prompts/TradePromptQueue';

/** On lower windows the explanations would cover what they explain. */
const HEIGHT_MIN = 700;

type Options = Partial<TradeOnboardingHandles> & { isReady: boolean; tab: TradeTab };

/** Shows the tour of a tab on the first visit, and its second part after the first order there. */
export function useTradeOnboardingQueue(
  addToQueue: TradePromptAdd,
  keys: TradePromptKeys,
  { chartPreview, isReady, scrollRef, tab, tooltip }: Options,
): void {
  const { height } = useWindowDimensions();
  const [isTall] = useState(height > HEIGHT_MIN);
  const part = useStore(tradeOnboardingStore, ({ flows, pendingPart2 }) => {
    if (!flows[tab]?.part1) return TradeOnboardingPart.One;
    return pendingPart2 === tab ? TradeOnboardingPart.Two : undefined;
  });

  /** The tab that the user sees. */
  const tabShown = useRef<TradeTab>(undefined);
  useEffect(() => {
    tabShown.current = isReady ? tab : undefined;
  }, [isReady, tab]);

  useEffect(() => {
    const isPossible = isReady && isTall && tradeTabIsTerminal(tab);
    if (!isPossible || !part || !chartPreview || !scrollRef || !tooltip) return;
    const key = `onboarding:${tab}:${part}`;
    if (!tradePromptKeyTake(keys, key)) return;
    const begin = () => {
      const isHere = tabShown.current === tab;
      if (isHere) tradeOnboardingStoreActions().markPartStarted(tab, part);
      // Its turn came after the user had left the tab: it waits for the next visit.
      else keys.delete(key);
      return isHere;
    };
    addToQueue(
      () => tradeOnboardingRun({ begin, chartPreview, part, scrollRef, tooltip }),
      TradeModalPriority.Onboarding,
    );
  }, [addToQueue, chartPreview, isReady, isTall, keys, part, scrollRef, tab, tooltip]);
}

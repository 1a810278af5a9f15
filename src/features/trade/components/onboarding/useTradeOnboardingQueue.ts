import { useEffect, useState } from 'react';
import { useWindowDimensions } from 'react-native';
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
import { type TradeTab, tradeTabIsTerminal } from '../../core/TradeTab';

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

  useEffect(() => {
    const isPossible = isReady && isTall && tradeTabIsTerminal(tab);
    if (!isPossible || !part || !chartPreview || !scrollRef || !tooltip) return;
    if (!tradePromptKeyTake(keys, `onboarding:${tab}:${part}`)) return;
    addToQueue(async () => {
      tradeOnboardingStoreActions().markPartStarted(tab, part);
      await tradeOnboardingRun({ chartPreview, part, scrollRef, tooltip });
    }, TradeModalPriority.Onboarding);
  }, [addToQueue, chartPreview, isReady, isTall, keys, part, scrollRef, tab, tooltip]);
}

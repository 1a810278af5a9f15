/*
 * Gathers the prompts that the trade screen shows unasked and feeds them into one modal queue.
 * Four hooks each decide whether their prompt is due, take a key from a shared set, and add a
 * function with a priority. The wrapped addToQueue runs that function if the screen is still in
 * front when its turn comes. Leaving the screen clears the keys, so the next visit starts afresh.
 */
import { use, useEffect, useState } from 'react';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { TradeMode, tradeTabIntoMode } from '#/features/markets/core/market/TradeMode';
import type { TradeTab } from '#/features/markets/core/market/TradeTab';
import { actionStep, actionStepsRun } from '#/shared/action/actionStep';
import { useIsInFrontGet } from '#/shared/action/useAction';
import { modalPresent, useModalQueue } from '#/shared/designSystem';
import { RootElementContext } from '#/shared/navigation/core/RootElementContext';
import { loadUntilThere } from '#/shared/other/core/loadUntilThere';
import { featureIsDisabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import type { TradeOnboardingHandles } from '../../core/onboarding/tradeOnboardingRun';
import { TradeModalPriority } from '../../core/prompts/TradeModalPriority';
import {
  type TradePromptAdd,
  type TradePromptKeys,
  tradePromptKeyTake,
} from '../../core/prompts/TradePromptQueue';
import { useTradeOnboardingQueue } from '../onboarding/useTradeOnboardingQueue';
import { useTradeDelistModalQueue } from './useTradeDelistModalQueue';
import { useTradeFuturesDisclaimerQueue } from './useTradeFuturesDisclaimerQueue';

/**
 * Spot is excluded by type, since it has no disabled notice. The modal's module is loaded when the
 * prompt's turn comes.
 */
async function disabledPresent(feature: Exclude<TradeMode, typeof TradeMode.Spot>): Promise<void> {
  const { KycDisabledModal } = await actionStep(
    loadUntilThere(() => import('#/features/kyc/components/KycDisabledModal')),
  );
  await modalPresent(KycDisabledModal, { feature });
}

/** Says that the account can't trade on this tab. */
function useTradeDisabledModalQueue(
  addToQueue: TradePromptAdd,
  keys: TradePromptKeys,
  { isReady, tab }: { isReady: boolean; tab: TradeTab },
): void {
  const features = useAppFeatures();
  const feature = tradeTabIntoMode(tab);
  const isDisabled =
    feature !== undefined && feature !== TradeMode.Spot && featureIsDisabled(features[feature]);
  useEffect(() => {
    // The key holds the tab, so coming back to a disabled tab during one visit doesn't repeat the
    // notice.
    if (isReady && isDisabled && tradePromptKeyTake(keys, `disabled:${tab}`)) {
      addToQueue(() => disabledPresent(feature), TradeModalPriority.Disabled);
    }
  }, [addToQueue, feature, isDisabled, isReady, keys, tab]);
}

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
  // Focus and layout come from this context. Without it there is no telling whether prompts may
  // appear, hence the error.
  const root = use(RootElementContext);
  if (!root) throw new Error('useTradeModalQueue must be used inside RootElement');
  const { isFocused, isLaidOut } = root;
  const isInFront = useIsInFrontGet();
  const queue = useModalQueue();
  /** What comes to its turn, or has loaded, after the screen was left is due again at the next visit. */
  const addToQueue: TradePromptAdd = (modal, priority) =>
    queue.addToQueue(async () => {
      // Asked at the prompt's turn and not when it is queued, since it may have waited behind
      // others. A prompt skipped here still settles, so the queue moves on.
      if (isInFront()) await actionStepsRun(modal, {}, isInFront);
    }, priority);
  // One set for the life of the component, changed in place: taking a key causes no render, and
  // the unchanged identity doesn't set off the effects below.
  const [keys] = useState<TradePromptKeys>(() => new Set());
  // All conditions must hold, including a loaded market, before any of the four hooks may take a
  // key.
  const isReady = isEnabled && isLaidOut && isFocused && Boolean(market?.market);

  // While the screen is out of focus isReady is false too, so no key can be taken between this
  // clearing and the next visit.
  useEffect(() => {
    if (!isFocused) keys.clear();
  }, [isFocused, keys]);

  // The order of these calls doesn't set the order of the prompts; the priorities do. The effects
  // may run again for the same tab, and the keys keep that from queueing a prompt twice.
  useTradeOnboardingQueue(addToQueue, keys, { ...onboarding, isReady, tab });
  useTradeFuturesDisclaimerQueue(addToQueue, keys, { isReady, tab });
  useTradeDisabledModalQueue(addToQueue, keys, { isReady, tab });
  useTradeDelistModalQueue(addToQueue, keys, { isReady, market, tab });
  return { addToQueue };
}

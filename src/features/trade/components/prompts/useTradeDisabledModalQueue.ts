/*
 * Queues a modal saying that trading is disabled when the tab's mode is switched off among the
 * app's features. The key holds the tab, so each disabled tab gets its own message, once for as
 * long as the set of keys keeps it.
 */
import { useEffect } from 'react';
import { KycDisabledModal } from '#/features/kyc/components/KycDisabledModal';
import { modalPresent } from '#/shared/designSystem';
import { featureIsDisabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { TradeModalPriority } from '../../core/prompts/TradeModalPriority';
import {
  type TradePromptAdd,
  type TradePromptKeys,
  tradePromptKeyTake,
} from '../../core/prompts/TradePromptQueue';
import { TradeMode, tradeTabIntoMode } from '../../core/TradeMode';
import type { TradeTab } from '../../core/TradeTab';

/** Says that the account can't trade on this tab. */
export function useTradeDisabledModalQueue(
  addToQueue: TradePromptAdd,
  keys: TradePromptKeys,
  { isReady, tab }: { isReady: boolean; tab: TradeTab },
): void {
  const features = useAppFeatures();
  const feature = tradeTabIntoMode(tab);
  // Tabs without a mode and the spot mode are ruled out first, so the feature lookup sees just the
  // modes that can be disabled.
  const isDisabled =
    feature !== undefined && feature !== TradeMode.Spot && featureIsDisabled(features[feature]);
  useEffect(() => {
    if (isReady && isDisabled && tradePromptKeyTake(keys, `disabled:${tab}`)) {
      addToQueue(() => modalPresent(KycDisabledModal, { feature }), TradeModalPriority.Disabled);
    }
  }, [addToQueue, feature, isDisabled, isReady, keys, tab]);
}

/*
 * Wraps content in a tooltip that becomes active when the tour's current part includes this step
 * for the given trade mode. The running part comes from a shared store, so views across the screen
 * switch on and off together when it changes.
 */
import type { ViewProps } from 'react-native';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import { TooltipView, useStore } from '#/shared/designSystem';
import {
  type TradeOnboardingStep,
  tradeOnboardingStepCta,
  tradeOnboardingStepOrder,
  tradeOnboardingStepText,
  tradeOnboardingStepTitle,
} from '../../core/onboarding/TradeOnboardingStep';
import { tradeOnboardingStore } from '../../core/onboarding/tradeOnboardingStore';

type TradeOnboardingViewProps = ViewProps & {
  mode: TradeMode | undefined;
  step: TradeOnboardingStep;
};

/** A view that the running part of the trade screen's tour may explain. */
export function TradeOnboardingView({ mode, step, ...props }: TradeOnboardingViewProps) {
  const activePart = useStore(tradeOnboardingStore, (state) => state.activePart);
  const order = tradeOnboardingStepOrder(step, mode, activePart);
  // `order` is compared with undefined because 0 would be a valid position. The inactive case
  // still renders `TooltipView`, so the wrapped content keeps its place in the tree and isn't
  // remounted when the tour starts or ends.
  if (!mode || !activePart || order === undefined) {
    return <TooltipView {...props} active={false} name="" order={0} text="" />;
  }
  return (
    <TooltipView
      {...props}
      active
      cta={tradeOnboardingStepCta(step, mode, activePart)}
      name={tradeOnboardingStepTitle(step, mode)}
      order={order}
      text={tradeOnboardingStepText(step, mode)}
    />
  );
}

import type { RefObject } from 'react';
import { captureFeatureFlagsWaitLoaded } from '#/shared/capture/core/captureFeatureFlag';
import type { TooltipHandle } from '#/shared/designSystem';
import type { TradeOnboardingPart } from './TradeOnboardingPart';
import { tradeOnboardingStoreActions } from './tradeOnboardingStore';

/** What a tour needs of the trade screen. */
export type TradeOnboardingHandles = {
  chartPreview: RefObject<{ hide: () => void } | null>;
  scrollRef: RefObject<{ setOffset: (x: number, y: number, animated: boolean) => void } | null>;
  tooltip: RefObject<TooltipHandle | null>;
};

/** Milliseconds for the flags that vary the tour, and for the tour to begin. */
const FLAGS_WAIT = 2000;
const START_WAIT = 2000;

/** Leads the user through one part. Resolves when it has ended, or couldn't begin. */
export async function tradeOnboardingRun({
  begin,
  chartPreview,
  part,
  scrollRef,
  tooltip,
}: TradeOnboardingHandles & {
  /** Asked at the last moment; false when the part is no longer wanted. */
  begin?: () => boolean;
  part: TradeOnboardingPart;
}): Promise<void> {
  await captureFeatureFlagsWaitLoaded(FLAGS_WAIT);
  const tour = tooltip.current;
  if (!tour || begin?.() === false) return;
  const { setActivePart } = tradeOnboardingStoreActions();

  await new Promise<void>((resolve) => {
    const end = () => {
      clearTimeout(timer);
      tour.events.off('start', start);
      tour.events.off('stop', end);
      setActivePart(undefined);
      resolve();
    };
    const start = () => clearTimeout(timer);
    const timer = setTimeout(() => {
      // A tour that begins later, when what blocked it has gone, would have no steps.
      tour.stop();
      end();
    }, START_WAIT);

    // From here on the steps register themselves.
    setActivePart(part);
    tour.events.on('start', start);
    tour.events.on('stop', end);
    scrollRef.current?.setOffset(0, 0, false);
    chartPreview.current?.hide();
    tour.start();
  });
}

import { CaptureFeatureFlag } from '#/shared/capture/core/captureFeatureFlag';
import { useCaptureFeatureFlag } from '#/shared/capture/core/useCaptureFeatureFlag';
import { ScreenTab, TooltipColorScheme, TooltipProvider, useTooltip } from '#/shared/designSystem';
import { TradeScreenContent } from './terminal/TradeScreenContent';

/** The trade terminal. */
export function TradeScreen() {
  const tooltip = useTooltip();
  const isLime = useCaptureFeatureFlag(CaptureFeatureFlag.TradeOnboardingColour);
  return (
    <ScreenTab testID="Trade">
      <TooltipProvider
        colorScheme={isLime ? TooltipColorScheme.Lime : TooltipColorScheme.Default}
        ref={tooltip}
      >
        <TradeScreenContent tooltip={tooltip} />
      </TooltipProvider>
    </ScreenTab>
  );
}

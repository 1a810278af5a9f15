/*
 * Draws the trade tab from the current route, whose `mode` picks one of two layouts. Where
 * `tradeTabPage` has a page for it, that page stands under the tabs; otherwise the terminal gets
 * the route and the means to change it. Both layouts report through the same `change`, so choosing
 * a tab on a page can lead back to the terminal.
 */
import { CaptureFeatureFlag } from '#/shared/capture/core/captureFeatureFlag';
import { useCaptureFeatureFlag } from '#/shared/capture/core/useCaptureFeatureFlag';
import {
  FullWidth,
  Screen,
  ScreenTab,
  TooltipColorScheme,
  TooltipProvider,
  useTooltip,
} from '#/shared/designSystem';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { MemoTabs, tradeTabPage } from '../components/header/TradeTabs';
import { TradeScreenContent } from './terminal/TradeScreenContent';
import { useTradeRoute } from './useTradeRoute';

/** The trade terminal, or the page of a tab that another feature fills. */
export function TradeScreen() {
  // Only the terminal uses the tooltip and its colour, but hooks must run in the same order on
  // every render, so they come before the early return.
  const tooltip = useTooltip();
  const isLime = useCaptureFeatureFlag(CaptureFeatureFlag.TradeOnboardingColour);
  const { change, openings, route } = useTradeRoute();
  const Page = tradeTabPage(route.mode, useAppFeatures());
  if (Page) {
    return (
      <ScreenTab testID="Trade">
        <Screen.ContentView>
          <FullWidth.Bar>
            <MemoTabs onValueChange={(mode) => change({ mode })} selectedValue={route.mode} />
          </FullWidth.Bar>
          <Page />
        </Screen.ContentView>
      </ScreenTab>
    );
  }
  return (
    <FullWidth>
      <ScreenTab testID="Trade">
        <TooltipProvider
          colorScheme={isLime ? TooltipColorScheme.Lime : TooltipColorScheme.Default}
          ref={tooltip}
        >
          <TradeScreenContent change={change} openings={openings} route={route} tooltip={tooltip} />
        </TooltipProvider>
      </ScreenTab>
    </FullWidth>
  );
}

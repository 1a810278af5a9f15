import { ScreenStateHiddenLite } from '#/shared/designSystem';
import { eventBusEmit } from '#/shared/eventbus/eventBus';
import type { RouteTarget } from '#/shared/navigation/core/routes';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { liteAppModeSwitch } from './liteAppModeSwitch';
import { LiteCaptureAppModeSource, liteCaptureAppModeSwitching } from './liteCapture';
import { LiteAppMode } from './liteStore';
import { useLiteAppMode } from './useLiteAppMode';

/** Switches to the pro app for something that the lite one doesn't have. */
export function liteScreenLeaveToPro(): Promise<void> {
  return liteCaptureAppModeSwitching(liteAppModeSwitch(LiteAppMode.Pro), {
    modeTo: LiteAppMode.Pro,
    source: LiteCaptureAppModeSource.TabNotAvailable,
  });
}

/** Stands for a whole screen that only the pro app has: it offers to switch, and then opens it there. */
export function LiteScreenHidden() {
  const { name, params } = useRoute();
  const isLite = useLiteAppMode() === LiteAppMode.Lite;
  const switchAndOpen = async () => {
    await liteScreenLeaveToPro();
    eventBusEmit('navigate', { name, params } as RouteTarget);
  };
  return <ScreenStateHiddenLite onSwitch={isLite ? switchAndOpen : undefined} />;
}

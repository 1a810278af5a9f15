import { Screen, ScreenStateHiddenLite } from '#/shared/designSystem';
import { eventBusEmit } from '#/shared/eventbus/eventBus';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { LiteAppMode } from '../core/liteStore';
import {
  LiteCaptureAppModeSource,
  liteCaptureAppModeSwitching,
} from '../utils/analytics/liteCapture';
import { linkWithoutAppMode } from '../utils/appMode/liteAppModeFromLink';
import { liteAppModeSwitch } from '../utils/appMode/liteAppModeSwitch';

/** For links that only the pro app can follow: it offers to switch, and then follows them. */
export function LiteTabNotAvailableScreen() {
  const { deeplink = 'korvex://home' } = useRoute<'LiteTabNotAvailable'>().params ?? {};

  const switchAndFollow = async () => {
    await liteCaptureAppModeSwitching(liteAppModeSwitch(LiteAppMode.Pro), {
      modeTo: LiteAppMode.Pro,
      source: LiteCaptureAppModeSource.TabNotAvailable,
    });
    eventBusEmit('deeplink', [linkWithoutAppMode(deeplink)]);
  };
  return <ScreenStateHiddenLite Screen={Screen} onSwitch={switchAndFollow} />;
}

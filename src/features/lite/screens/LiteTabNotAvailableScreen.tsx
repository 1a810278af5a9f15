import { liteScreenLeaveToPro } from '#/shared/appMode/LiteScreenHidden';
import { ScreenStateHiddenLite } from '#/shared/designSystem';
import { eventBusEmit } from '#/shared/eventbus/eventBus';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { linkWithoutAppMode } from '../utils/appMode/liteAppModeFromLink';

/** For links that only the pro app can follow: it offers to switch, and then follows them. */
export function LiteTabNotAvailableScreen() {
  const { deeplink = 'korvex://home' } = useRoute<'LiteTabNotAvailable'>().params ?? {};

  const switchAndFollow = async () => {
    await liteScreenLeaveToPro();
    eventBusEmit('deeplink', [linkWithoutAppMode(deeplink)]);
  };
  return <ScreenStateHiddenLite onSwitch={switchAndFollow} />;
}

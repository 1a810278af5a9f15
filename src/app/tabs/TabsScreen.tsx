import { LiteAppMode } from '#/features/lite/core/liteStore';
import { useLiteAppMode } from '#/features/lite/core/useLiteAppMode';
import { isLiteMode } from '#/features/lite/utils/appMode/isLiteMode';
import { liteAppModeTabsInstall } from '#/features/lite/utils/appMode/liteAppModeSwitch';
import { stackScreenShell } from '#/shared/navigation/core/stackScreenHoc';
import { homeLoader, ProTabs } from './ProTabs';

const liteTabsLoad = () => import('./LiteTabs').then((module) => module.LiteTabs);
const LiteTabs = stackScreenShell(liteTabsLoad);

const firstTabLoad = { [LiteAppMode.Lite]: liteTabsLoad, [LiteAppMode.Pro]: homeLoader.get };
liteAppModeTabsInstall(firstTabLoad);
// On its way while the app still starts: it is what most starts show.
void firstTabLoad[isLiteMode() ? LiteAppMode.Lite : LiteAppMode.Pro]();

/** The tabs of the presentation in force. Of the other one nothing is loaded. */
export function TabsScreen() {
  return useLiteAppMode() === LiteAppMode.Lite ? <LiteTabs /> : <ProTabs />;
}

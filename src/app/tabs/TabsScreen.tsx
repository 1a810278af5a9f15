import { isLiteMode } from '#/shared/appMode/isLiteMode';
import { liteAppModeTabsInstall } from '#/shared/appMode/liteAppModeSwitch';
import { LiteAppMode } from '#/shared/appMode/liteStore';
import { useLiteAppMode } from '#/shared/appMode/useLiteAppMode';
import { type ScreenLoader, screenLoaderMake } from '#/shared/navigation/core/screenLoaderMake';
import { stackScreenShell } from '#/shared/navigation/core/stackScreenHoc';
import { homeLoader, ProTabs } from './ProTabs';

/** A switch of the presentation that failed can be tried again. */
function loadAgain(loader: ScreenLoader) {
  loader.reset();
  return loader.get();
}

const liteTabsLoader = screenLoaderMake(() =>
  import('./LiteTabs').then((module) => module.LiteTabs),
);
const LiteTabs = stackScreenShell(liteTabsLoader);

const firstTabLoad = {
  [LiteAppMode.Lite]: () => loadAgain(liteTabsLoader),
  [LiteAppMode.Pro]: () => loadAgain(homeLoader),
};
liteAppModeTabsInstall(firstTabLoad);
// On its way while the app still starts: it is what most starts show.
void firstTabLoad[isLiteMode() ? LiteAppMode.Lite : LiteAppMode.Pro]();

/** The tabs of the presentation in force. Of the other one nothing is loaded. */
export function TabsScreen() {
  return useLiteAppMode() === LiteAppMode.Lite ? <LiteTabs /> : <ProTabs />;
}

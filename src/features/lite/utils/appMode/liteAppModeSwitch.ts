import { eventBusEmit } from '#/shared/eventbus/eventBus';
import { sleep } from '#/shared/other/core/sleep';
import { LiteAppMode, liteStoreActions } from '../../core/liteStore';
import { isLiteMode } from './isLiteMode';

type TabLoaders = Record<LiteAppMode, () => unknown>;

let tabsLoad: TabLoaders | undefined;

/** The app tells how the code of each presentation's first tab is fetched. */
export function liteAppModeTabsInstall(loaders: TabLoaders): void {
  tabsLoad = loaders;
}

/** Shows the tabs of `mode`, and nothing above them. Fails, and changes nothing, if they don't load. */
export async function liteAppModeSwitch(mode: LiteAppMode, leave?: () => void): Promise<void> {
  if (isLiteMode() === (mode === LiteAppMode.Lite)) return;
  await tabsLoad?.[mode]();
  leave?.();
  liteStoreActions().setAppMode(mode);
  // Screens of the other presentation must not be found on the way back.
  eventBusEmit('navReset', 'Tabs');
  // The navigator shows the tabs with the next turn.
  await sleep(0);
}

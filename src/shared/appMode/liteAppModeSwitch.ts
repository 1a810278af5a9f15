import { eventBusEmit } from '#/shared/eventbus/eventBus';
import { noop } from '#/shared/other/core/noop';
import { sleep } from '#/shared/other/core/sleep';
import { isLiteMode } from './isLiteMode';
import { LiteAppMode, liteStoreActions } from './liteStore';

type TabLoaders = Record<LiteAppMode, () => unknown>;

let tabsLoad: TabLoaders | undefined;

/** The app tells how the code of each presentation's first tab is fetched. */
export function liteAppModeTabsInstall(loaders: TabLoaders): void {
  tabsLoad = loaders;
}

/** Begins to fetch the tabs of `mode`, for a switch that is likely to come. */
export function liteAppModeTabsPrepare(mode: LiteAppMode): void {
  Promise.resolve(tabsLoad?.[mode]()).catch(noop);
}

/** A switch that came later would tear the user away from what they have begun since. */
const LOAD_TIME_MAX = 5_000;

async function loadTimeEnd(): Promise<never> {
  await sleep(LOAD_TIME_MAX);
  throw new Error('The tabs took too long to load');
}

/**
 * Shows the tabs of `mode`, and nothing above them. Fails, and changes nothing, if they don't load in
 * time.
 */
export async function liteAppModeSwitch(mode: LiteAppMode, leave?: () => void): Promise<void> {
  if (isLiteMode() === (mode === LiteAppMode.Lite)) return;
  await Promise.race([tabsLoad?.[mode](), loadTimeEnd()]);
  leave?.();
  liteStoreActions().setAppMode(mode);
  // Screens of the other presentation must not be found on the way back.
  eventBusEmit('navReset', 'Tabs');
  // The navigator shows the tabs with the next turn.
  await sleep(0);
}

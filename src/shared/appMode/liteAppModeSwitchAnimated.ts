import { modalPresent } from '#/shared/designSystem';
import { sleep } from '#/shared/other/core/sleep';
import {
  LITE_APP_MODE_SWITCH_BACKGROUND_DELAY,
  LITE_APP_MODE_SWITCH_BACKGROUND_DURATION,
} from './appModeMotion';
import { LiteAppModeSwitchAnimationModal } from './LiteAppModeSwitchAnimationModal';
import { liteAppModeSwitch, liteAppModeTabsPrepare } from './liteAppModeSwitch';
import { type LiteCaptureAppModeSource, liteCaptureAppModeSwitching } from './liteCapture';
import type { LiteAppMode } from './liteStore';

const COVERED = LITE_APP_MODE_SWITCH_BACKGROUND_DELAY + LITE_APP_MODE_SWITCH_BACKGROUND_DURATION;

/**
 * Switches while an animation covers the screen, and ends with the later of the two. `leave` leaves the
 * screen in front where that asks before it lets go.
 */
export async function liteAppModeSwitchAnimated(
  mode: LiteAppMode,
  leave?: () => void,
): Promise<void> {
  liteAppModeTabsPrepare(mode);
  const animation = modalPresent(LiteAppModeSwitchAnimationModal, mode);
  const switching = sleep(COVERED).then(() => liteAppModeSwitch(mode, leave));
  await Promise.allSettled([animation, switching]);
  await switching;
}

/** The same, and tells how it went. */
export function liteAppModeSwitchReported(
  modeTo: LiteAppMode,
  source: LiteCaptureAppModeSource,
  leave?: () => void,
): Promise<void> {
  return liteCaptureAppModeSwitching(liteAppModeSwitchAnimated(modeTo, leave), { modeTo, source });
}

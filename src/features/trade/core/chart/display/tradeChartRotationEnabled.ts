import { deviceScreenSizeGet } from '#/platform/orientation';
import { TABLET_SCREEN_WIDTH } from '#/shared/other/core/constants/appConstants';

/** Tablets are held sideways anyway: only phones open the expanded chart when they are turned. */
export function tradeChartRotationEnabled(): boolean {
  const { width, height } = deviceScreenSizeGet();
  return Math.min(width, height) < TABLET_SCREEN_WIDTH;
}

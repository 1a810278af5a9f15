/*
 * Reads and changes the app's launcher icon through the platform module, and names the icons a
 * user may pick. A failed change is swallowed, so callers can't learn of it.
 */
import { AppIconModule } from '#/platform/appIcon';
import { EnvRegionId } from '#/shared/env/core/EnvRegion';
import { envRegion } from '#/shared/env/utils/envRegion';
import { noop } from '#/shared/other/core/noop';

export function appIconGet(): Promise<string> {
  return AppIconModule.getIcon();
}

/**
 * Returns at once, before the change is done.
 */
export function appIconChange(name: string): void {
  void AppIconModule.changeIcon(name).catch(noop);
}

/** The flag spares the user the phone's own question. */
export async function appIconResetToDefault(isWithoutModal = false): Promise<void> {
  const change = isWithoutModal ? AppIconModule.changeIconWithoutModal : AppIconModule.changeIcon;
  await change().catch(noop);
}

/**
 * When false, `concat` gets an empty array and the list ends at `neon`.
 */
const APP_ICON_SHOW_HOLIDAYS = true;
const APP_ICON_HOLIDAY = 'garland';

/** The icons on offer. */
export const APP_ICON_NAMES = ['dark', 'light', 'neon'].concat(
  APP_ICON_SHOW_HOLIDAYS ? APP_ICON_HOLIDAY : [],
);

function appIconHolidayIsDefault(): boolean {
  return envRegion().id === EnvRegionId.Global;
}

/** The icon that the default stands for. */
export function appIconDefaultName(): string {
  return appIconHolidayIsDefault() ? APP_ICON_HOLIDAY : 'dark';
}

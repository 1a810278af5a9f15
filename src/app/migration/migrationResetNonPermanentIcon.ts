import { appIconGet, appIconResetToDefault } from '#/features/account/utils/AppIconModule/appIcon';
import { modalShow } from '#/shared/designSystem';
import { envVersionLessThan } from '#/shared/env/core/envVersion';
import { loadUntilThere } from '#/shared/other/core/loadUntilThere';
import { generalStore } from '#/shared/other/store/generalStore';

/** From this version on, seasonal icons end by themselves. */
const VERSION = '3.37.0';
const ICONS_PERMANENT = ['dark', 'light', 'neon'];

function iconIsSeasonal(name: string): boolean {
  return name.toLowerCase() !== 'default' && !ICONS_PERMANENT.includes(name);
}

async function iconReset(): Promise<void> {
  const { RestartRequiredModal } = await loadUntilThere(() => import('./RestartRequiredModal'));
  // The icon changes however the notice is closed.
  await modalShow(RestartRequiredModal);
  await appIconResetToDefault(true);
  generalStore.getState().actions.setAppIcon(null);
}

/** Puts a seasonal icon back that an old version left; then remembers the version. */
export async function migrationResetNonPermanentIcon(version: string): Promise<void> {
  const { appVersion, actions } = generalStore.getState();
  try {
    const icon = await appIconGet();
    // Without a version the app is new here and has nothing to carry over.
    if (appVersion && envVersionLessThan(appVersion, VERSION) && iconIsSeasonal(icon)) {
      await iconReset();
    }
  } catch {
    // An icon is no reason to hold anything up.
  } finally {
    actions.setAppVersion(version);
  }
}

import { i18n } from '#/shared/localization/core/i18n';
import { generalStore } from '#/shared/other/store/generalStore';
import { appHeadersMake } from './appHeaders';

/** Headers that identify the app to the exchange's services, as it is now. */
export function apiAppHeaders(): Record<string, string> {
  return appHeadersMake({
    language: i18n.language,
    pushToken: generalStore.getState().fcmToken,
  });
}

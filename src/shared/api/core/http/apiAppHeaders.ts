import { deviceInfo } from '#/platform/deviceInfo';
import { envVersionGet } from '#/shared/env/core/envVersion';
import { i18n } from '#/shared/localization/core/i18n';
import { mappedLocale } from '#/shared/localization/mappedLocale';
import { generalStore } from '#/shared/other/store/generalStore';

function userAgentMake(): string {
  const { brand, model, systemName, systemVersion } = deviceInfo();
  return `${brand}, ${model}, ${systemName} ${systemVersion}`;
}

const userAgent = userAgentMake();

/** Headers that identify the app to the exchange's services. */
export function apiAppHeaders(): Record<string, string> {
  const version = envVersionGet();
  const { fcmToken } = generalStore.getState();

  return {
    'Mobile-Os': 'android',
    'Mobile-Version': version,
    'User-Agent': userAgent,
    'X-Rn-Version': version,
    ...(i18n.language && { 'X-App-Locale': mappedLocale(i18n.language) }),
    ...(fcmToken && { 'Notification-Token': fcmToken }),
  };
}

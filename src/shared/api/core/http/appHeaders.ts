/*
 * Builds the identifying headers of a request. The device part is put together once, when the
 * module loads, while the language and the push token come from the caller each time.
 */
import { deviceInfo } from '#/platform/deviceInfo';
import { BUILD_VERSION } from '#/shared/env/core/buildInfo';
import { mappedLocale } from '#/shared/localization/mappedLocale';

function userAgentMake(): string {
  const { brand, model, systemName, systemVersion } = deviceInfo();
  return `${brand}, ${model}, ${systemName} ${systemVersion}`;
}

const userAgent = userAgentMake();

type Facts = { language?: string; pushToken?: string };

/** Headers that identify the app to the exchange's services. */
export function appHeadersMake({ language, pushToken }: Facts): Record<string, string> {
  // An unset or empty language or token spreads nothing, so its header is absent rather than
  // blank.
  return {
    'Mobile-Os': 'android',
    'Mobile-Version': BUILD_VERSION,
    'User-Agent': userAgent,
    'X-Rn-Version': BUILD_VERSION,
    ...(language && { 'X-App-Locale': mappedLocale(language) }),
    ...(pushToken && { 'Notification-Token': pushToken }),
  };
}

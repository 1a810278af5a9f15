import { supportCallModule } from '#/platform/supportCall';
import { getThemeType } from '#/shared/designSystem';
import {
  envZendeskChatKey,
  envZendeskScript,
  envZendeskTalkConfig,
} from '#/shared/env/utils/envServices';
import { t } from '#/shared/localization/t';

/** Whether this installation has a line to call. */
export function supportCallIsAvailable(): boolean {
  return Boolean(envZendeskChatKey() && envZendeskTalkConfig().digitalLine);
}

/** Opens a voice call to support, and tells whether it came. */
export async function supportCall(): Promise<boolean> {
  try {
    const config = envZendeskTalkConfig();
    await supportCallModule.callInitialize({
      ...config,
      script: envZendeskScript(),
      channelKey: envZendeskChatKey(),
      title: t('kyc.call.title'),
      colorScheme: getThemeType(),
    });
    await supportCallModule.callStart(config.digitalLine);
    return true;
  } catch {
    return false;
  }
}

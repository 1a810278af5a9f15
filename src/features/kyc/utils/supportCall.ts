import { supportCallModule } from '#/platform/supportCall';
import { envZendeskTalkConfig } from '#/shared/env/utils/envServices';

/** Starts a voice call to support. Whether it came about is not known to the app. */
export async function supportCall(): Promise<void> {
  try {
    const config = envZendeskTalkConfig();
    await supportCallModule.callInitialize(config);
    await supportCallModule.callStart(config.digitalLine);
  } catch {
    // The screen never claims that a call runs, so there is nothing to take back.
  }
}

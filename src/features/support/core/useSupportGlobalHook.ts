import { useEffect } from 'react';
import { SupportModule } from '#/platform/SupportModule';
import { supportChatOpenFromPush } from './supportChat';

/** Opens the support chat when one of its pushes is tapped. */
export function useSupportGlobalHook(): void {
  useEffect(() => SupportModule.chatSetPushTapHandler(supportChatOpenFromPush), []);
}

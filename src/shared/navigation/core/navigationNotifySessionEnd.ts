import type { ApiSessionNotice } from '#/shared/api/core/session/apiSessionTypes';

import { eventBusEmit } from '#/shared/eventbus/eventBus';

/** After a sign-out the app stands on its first tab. */
export function navigationNotifySessionEnd({ isSwitch }: ApiSessionNotice): void {
  if (!isSwitch) eventBusEmit('navReplace', 'Tabs');
}

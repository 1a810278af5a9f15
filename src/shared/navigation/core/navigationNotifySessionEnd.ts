import type { ApiSessionNotice } from '#/shared/api/core/session/apiSessionTypes';
import { modalDismissAll } from '#/shared/designSystem/store/modal/modalStore';
import { eventBusEmit } from '#/shared/eventbus/eventBus';

/** After a sign-out the app stands on its first tab, with nothing of the former user's over it. */
export function navigationNotifySessionEnd({ isSwitch }: ApiSessionNotice): void {
  if (isSwitch) return;
  modalDismissAll();
  eventBusEmit('navReplace', 'Tabs');
}

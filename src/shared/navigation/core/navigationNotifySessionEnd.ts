import { modalDismissAll } from '#/shared/designSystem/store/modal/modalStore';
import { eventBusEmit } from '#/shared/eventbus/eventBus';

/**
 * Afterwards the app stands on its first tab, with nothing of the former account over or beneath it: what
 * was typed and confirmed there would spend the next one's money.
 */
export function navigationNotifySessionEnd(): void {
  modalDismissAll();
  eventBusEmit('navReplace', 'Tabs');
}

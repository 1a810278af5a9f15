import { useEffect, useRef } from 'react';
import { modalPresent } from '#/shared/designSystem/store/modal/modalPresent';
import { loadUntilThere } from '#/shared/other/core/loadUntilThere';
import type { UpdateAppEvents } from './UpdateAppModal';
import { useAccountForceUpdateRequired } from './useAccountForceUpdateRequired';

const modalLoad = () => loadUntilThere(() => import('./UpdateAppModal'));

/** Asks the user of a version that is too old to update, once while the app runs. */
export function useForceUpdateModal(events: UpdateAppEvents): void {
  const isRequired = useAccountForceUpdateRequired();
  const wasPresented = useRef(false);

  useEffect(() => {
    if (!isRequired || wasPresented.current) return;
    wasPresented.current = true;
    void modalLoad().then(({ UpdateAppModal }) => modalPresent(UpdateAppModal, events));
  }, [events, isRequired]);
}

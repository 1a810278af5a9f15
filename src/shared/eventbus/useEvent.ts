import { useEffect } from 'react';
import { useTrackingRef } from '#/shared/other/core/useTrackingRef';
import { type AppEventHandler, type AppEventName, eventBusSubscribe } from './eventBus';

/** Keeps the handler subscribed while the calling component is mounted. */
export function useEvent<Name extends AppEventName>(name: Name, handler: AppEventHandler<Name>) {
  const latest = useTrackingRef(handler);
  useEffect(() => eventBusSubscribe(name, (payload) => latest.current(payload)), [name, latest]);
}

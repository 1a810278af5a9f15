import { useEffect } from 'react';
import { appStateSubscribe } from '#/platform/appState';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { timeDeviationQuery } from '#/shared/api/core/session/timeDeviationQuery';
import { eventBusEmit } from '#/shared/eventbus/eventBus';

const timeZoneName = () => new Intl.DateTimeFormat().resolvedOptions().timeZone;

/** Keeps what is drawn in the phone's time zone, and the exchange's clock offset current. */
export function useTimeGlobalHook(): void {
  useEffect(() => {
    let timeZone = timeZoneName();
    return appStateSubscribe((state) => {
      if (state !== 'active') return;
      void queryInvalidate(timeDeviationQuery());
      if (timeZone === timeZoneName()) return;
      // The user has travelled: what is drawn tells times of the place that they have left.
      timeZone = timeZoneName();
      eventBusEmit('localizationReload');
    });
  }, []);
}

import { useEffect } from 'react';
import { appStateSubscribe } from '#/platform/appState';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { timeDeviationQuery } from '#/shared/api/core/session/timeDeviationQuery';
import { useTranslation } from '#/shared/localization/useTranslation';
import { calendarDateConfig } from '#/shared/time/calendarDateConfig';
import { dateNamesSet } from './dateNamesSet';

/** Keeps the names of days and months and the exchange's clock offset current. */
export function useTimeGlobalHook(): void {
  const { t } = useTranslation();

  useEffect(() => {
    const names = calendarDateConfig(t);
    dateNamesSet(() => names);
  }, [t]);

  useEffect(
    () =>
      appStateSubscribe((state) => {
        if (state === 'active') void queryInvalidate(timeDeviationQuery());
      }),
    [],
  );
}

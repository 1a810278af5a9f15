import { useEffect } from 'react';
import { appStateSubscribe } from '#/platform/appState';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { timeDeviationQuery } from '#/shared/api/core/session/timeDeviationQuery';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { useTranslation } from '#/shared/localization/useTranslation';
import { calendarDateConfig } from '#/shared/time/calendarDateConfig';
import { type DateNames, dateNamesSet } from './dateNamesSet';

/** Keeps the names of days and months and the exchange's clock offset current. */
export function useTimeGlobalHook(): void {
  const { t } = useTranslation();

  useEffect(() => {
    const names = calendarDateConfig(t);
    dateNamesSet(() => names);
    // Without a connection the calendar speaks English until the next start.
    calendarNamesSet(names).catch(captureException);
  }, [t]);

  useEffect(
    () =>
      appStateSubscribe((state) => {
        if (state === 'active') void queryInvalidate(timeDeviationQuery());
      }),
    [],
  );
}

/** The calendar has one slot for names, "en", whatever the language. It isn't part of the start. */
async function calendarNamesSet(names: DateNames): Promise<void> {
  const { default: calendarDate } = await import('xdate');
  calendarDate.locales.en = { ...calendarDate.locales.en, ...names };
  calendarDate.defaultLocale = 'en';
}

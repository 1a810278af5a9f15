import { calendarDateConfig } from '#/shared/time/calendarDateConfig';
import { dateNamesSet } from '#/shared/time/dateNames';

/** Gives the date formatter the day and month names of the current language. */
export function localizationDateUpdate(): void {
  dateNamesSet(() => calendarDateConfig());
}

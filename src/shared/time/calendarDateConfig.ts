/*
 * Translates the names of days and months, full and short, on each call, so they aren't fixed when
 * the module loads.
 */
import { t } from '#/shared/localization/t';
import type { DateNames } from './dateNames';

/**
 * Parts of translation keys, not shown texts. Their order, Sunday first, carries over to the
 * result.
 */
const days = ['sunday', 'monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday'];
const months = [
  'January',
  'February',
  'March',
  'April',
  'May',
  'June',
  'July',
  'August',
  'September',
  'October',
  'November',
  'December',
];

/** The names of days and months in the translator's language. */
export function calendarDateConfig(): DateNames {
  return {
    dayNames: days.map((day) => t(`calandar.day.full.${day}`)),
    dayNamesShort: days.map((day) => t(`calandar.day.${day}`)),
    monthNames: months.map((month) => t(`calandar.month.${month}`)),
    monthNamesShort: months.map((month) => t(`calandar.month.short.${month}`)),
  };
}

import dayjs from 'dayjs';

/** Sunday and January come first. */
export type DateNames = {
  dayNames: string[];
  dayNamesShort: string[];
  monthNames: string[];
  monthNamesShort: string[];
};

/** Makes these the day and month names of every formatted date. */
export function dateNamesSet(names: DateNames): void {
  dayjs.locale({
    ...dayjs.Ls.en!,
    name: 'app',
    weekdays: names.dayNames,
    weekdaysShort: names.dayNamesShort,
    months: names.monthNames,
    monthsShort: names.monthNamesShort,
  });
}

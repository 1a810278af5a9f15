import dayjs from 'dayjs';

/** Sunday and January come first. */
export type DateNames = {
  dayNames: string[];
  dayNamesShort: string[];
  monthNames: string[];
  monthNamesShort: string[];
};

/** Makes these the day and month names of every formatted date. They are read with the first one. */
export function dateNamesSet(namesGet: () => DateNames): void {
  let known: DateNames | undefined;
  const names = () => {
    known ??= namesGet();
    return known;
  };
  dayjs.locale({
    ...dayjs.Ls.en!,
    name: 'app',
    get weekdays() {
      return names().dayNames;
    },
    get weekdaysShort() {
      return names().dayNamesShort;
    },
    get months() {
      return names().monthNames;
    },
    get monthsShort() {
      return names().monthNamesShort;
    },
  });
}

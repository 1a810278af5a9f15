/*
 * Shows a date range as a field that opens a lazily loaded range picker when pressed. The field
 * keeps no range itself: a picked one goes to `onSelect`, and the owner passes it back as `value`.
 * A rejected modal ends in `noop`, so the range stays as it was.
 */
import { FieldDropList, type FieldSize, modalLazy, modalPresent } from '#/shared/designSystem';
import { noop } from '#/shared/other/core/noop';
import { type DateRange, dateRangeFormat } from '#/shared/time/dateRange';
import type { Duration } from '#/shared/time/duration';
import { TimeZone } from '#/shared/time/TimeZone';

const DateRangeSelectModal = modalLazy(() =>
  import('#/shared/time/DateRangeSelectModal').then((m) => m.DateRangeSelectModal),
);

type CognaraPeriodFieldProps = {
  value: DateRange | undefined;
  onSelect: (range: DateRange) => void;
  emptyText: string;
  label?: string;
  size?: FieldSize;
  dateMin?: Date;
  durationMax?: Duration;
};

/** Shows and picks a range of days in UTC. */
export function CognaraPeriodField({
  dateMin,
  durationMax,
  emptyText,
  onSelect,
  value,
  ...field
}: CognaraPeriodFieldProps) {
  // The picker and the shown text must share this zone: midnight UTC formatted in New York would
  // name the day before.
  const timeZone = TimeZone.Utc;
  return (
    <FieldDropList
      {...field}
      onPress={() =>
        modalPresent(DateRangeSelectModal, { dateMin, durationMax, timeZone, value }).then(
          onSelect,
          noop,
        )
      }
      placeholder={emptyText}
      testID="CognaraPeriodField"
      value={value && dateRangeFormat(value, { timeZone })}
      willNeverError
    />
  );
}

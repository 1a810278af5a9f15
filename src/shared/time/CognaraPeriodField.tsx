/*
 * Shows a chosen range of days in a field and opens the range picker when pressed. The range lives
 * with the caller: `value` comes in, a pick goes out through `onSelect`, and nothing is kept here.
 * One time zone serves both the picker and the shown text, so the days read the same in both.
 */
import X from 'lucide-react-native/icons/x';
import { View } from 'react-native';
import {
  ButtonIcon,
  ButtonPlainSecondary,
  FieldDropList,
  type FieldSize,
  SPACE,
  Styles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { type DateRange, dateRangeFormat } from '#/shared/time/dateRange';
import { dateRangeAsk } from '#/shared/time/dateRangeAsk';
import type { Duration } from '#/shared/time/duration';
import { TimeZone } from '#/shared/time/TimeZone';

type HistoryPeriodFieldProps = {
  value: DateRange | undefined;
  onSelect: (range: DateRange) => void;
  /** Offers the way back to all of it. */
  onClear?: () => void;
  /**
   * Shown as the placeholder while `value` is undefined.
   */
  emptyText: string;
  label?: string;
  size?: FieldSize;
  dateMin?: Date;
  durationMax?: Duration;
  timeZone?: TimeZone;
  testID?: string;
};

/** Shows and picks a range of days. */
export function HistoryPeriodField({
  dateMin,
  durationMax,
  emptyText,
  onClear,
  onSelect,
  timeZone,
  value,
  ...field
}: HistoryPeriodFieldProps) {
  // `testID` stands before the spread, so a caller's own replaces it, while the props after the
  // spread can't be overridden. The clear button needs both a value and `onClear`.
  return (
    <View style={styles.row}>
      <FieldDropList
        testID="HistoryPeriodField"
        {...field}
        onPress={() => dateRangeAsk({ dateMin, durationMax, timeZone, value }).then(onSelect)}
        placeholder={emptyText}
        style={styles.field}
        value={value && dateRangeFormat(value, { timeZone })}
        willNeverError
      />
      {value && onClear && (
        <ButtonIcon
          accessibilityLabel={t('filter.clear')}
          Button={ButtonPlainSecondary}
          Icon={X}
          onPress={onClear}
          style={styles.clear}
          testID="HistoryPeriodClear"
        />
      )}
    </View>
  );
}

/** The same in UTC, by which the assistant counts its days. */
export function CognaraPeriodField(props: Omit<HistoryPeriodFieldProps, 'timeZone'>) {
  // `timeZone` comes after the spread and so always wins.
  return <HistoryPeriodField testID="CognaraPeriodField" {...props} timeZone={TimeZone.Utc} />;
}

const styles = Styles.create({
  row: { alignItems: 'flex-end', flexDirection: 'row', gap: SPACE.s },
  field: { flex: 1 },
  clear: { height: 48, justifyContent: 'center' },
});

import { lazy, Suspense, useState } from 'react';
import { View } from 'react-native';
import { loadUntilThere } from '#/shared/other/core/loadUntilThere';
import { calendarDateConfig } from '#/shared/time/calendarDateConfig';
import { dateNow } from '#/shared/time/dateNow';
import type { DateRange } from '#/shared/time/dateRange';
import type { TimeZone } from '#/shared/time/TimeZone';
import { hapticPlayPress } from '../../core/haptic/haptic';
import { Styles } from '../../core/style/Styles';
import { Loader } from '../loader/Loader';
import { Text } from '../text/Text';
import { CalendarRangeContext } from './CalendarRangeContext';
import { calendarDateFormat } from './calendarDateFormat';
import { dateRangeAfterPress } from './dateRangeAfterPress';

type DateRangeListProps = {
  value: DateRange | undefined;
  onValueChange: (range: DateRange | undefined) => void;
  /** The phone's own when absent. */
  timeZone?: TimeZone;
  /** The first and the last instant that may be chosen. */
  dateMin?: Date;
  dateMax?: Date;
};

// The calendar is a library of its own, which nobody waits for who doesn't pick a date.
const CalendarMonths = lazy(async () => {
  const { CalendarMonths: calendar } = await loadUntilThere(() => import('./CalendarMonths'));
  return { default: calendar };
});

const PAST_MONTHS = 60;
const FUTURE_MONTHS = 12;

function monthsBetween(from: Date, to: Date): number {
  return (to.getFullYear() - from.getFullYear()) * 12 + to.getMonth() - from.getMonth();
}

/** The months to scroll through. They stay, since the bounds change while a range is chosen. */
function monthsMake({ value, dateMax }: DateRangeListProps) {
  const now = dateNow();
  const current = value?.to ?? (dateMax && dateMax < now ? dateMax : now);
  const future = dateMax ? Math.max(0, monthsBetween(now, dateMax)) : FUTURE_MONTHS;
  return {
    current: calendarDateFormat(current),
    pastCount: PAST_MONTHS,
    futureCount: Math.max(0, future + monthsBetween(current, now)),
  };
}

/** Months to scroll through, whose days are pressed to choose a range. */
export function DateRangeList(props: DateRangeListProps) {
  const { value, onValueChange, timeZone, dateMin, dateMax } = props;
  const [months] = useState(() => monthsMake(props));
  const dayOf = (date: Date | undefined) => date && calendarDateFormat(date, { timeZone });

  const handleDayPress = (day: string) => {
    hapticPlayPress();
    const range = dateRangeAfterPress(value, day, { timeZone, dateMin, dateMax });
    if (range !== value) onValueChange(range);
  };
  const calendar = {
    from: dayOf(value?.from),
    to: dayOf(value?.to),
    min: dayOf(dateMin),
    max: dayOf(dateMax),
    today: calendarDateFormat(dateNow(), { timeZone }),
    onDayPress: handleDayPress,
  };

  return (
    <View style={styles.list}>
      <Weekdays />
      <CalendarRangeContext value={calendar}>
        <Suspense fallback={<Loader size={32} style={styles.loader} />}>
          <CalendarMonths {...months} />
        </Suspense>
      </CalendarRangeContext>
    </View>
  );
}

/** The names of the days, Monday first, above all months. */
function Weekdays() {
  const [sunday = '', ...others] = calendarDateConfig().dayNamesShort;
  return (
    <View aria-hidden style={styles.weekdays}>
      {[...others, sunday].map((name) => (
        <Text color="textHint" key={name} numberOfLines={1} style={styles.weekday} variant="body-s">
          {name}
        </Text>
      ))}
    </View>
  );
}

const styles = Styles.create({
  loader: { alignSelf: 'center', marginTop: 120 },
  list: { flexShrink: 1, height: 420 },
  weekdays: { flexDirection: 'row', paddingBottom: 4 },
  weekday: { flex: 1, textAlign: 'center' },
});

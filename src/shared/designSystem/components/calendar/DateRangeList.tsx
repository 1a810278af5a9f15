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
/** On either side of the one in view. */
const MONTHS_DRAWN = 3;

function monthsBetween(from: Date, to: Date): number {
  return (to.getFullYear() - from.getFullYear()) * 12 + to.getMonth() - from.getMonth();
}

/** The day to begin with: the one that is chosen, or else today. */
function beginningOf({ value, dateMax }: DateRangeListProps): Date {
  const now = dateNow();
  return value?.to ?? (dateMax && dateMax < now ? dateMax : now);
}

/** The months to scroll through. They stay, since the bounds change while a range is chosen. */
function monthsMake(props: DateRangeListProps) {
  const { dateMax } = props;
  const now = dateNow();
  const current = beginningOf(props);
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
  const [focused, setFocused] = useState(() =>
    calendarDateFormat(beginningOf(props), { timeZone }),
  );
  const dayOf = (date: Date | undefined) => date && calendarDateFormat(date, { timeZone });

  const handleDayPress = (day: string) => {
    hapticPlayPress();
    // Safari gives no button the focus by a click.
    setFocused(day);
    const range = dateRangeAfterPress(value, day, { timeZone, dateMin, dateMax });
    if (range !== value) onValueChange(range);
  };
  const calendar = {
    from: dayOf(value?.from),
    to: dayOf(value?.to),
    min: dayOf(dateMin),
    max: dayOf(dateMax),
    today: calendarDateFormat(dateNow(), { timeZone }),
    focused,
    onDayFocus: setFocused,
    onDayPress: handleDayPress,
  };

  /** Whoever has scrolled further than days are drawn goes on from there. */
  const handleMonthChange = (day: string) => {
    const { min = day, max = day } = calendar;
    const distance = monthsBetween(new Date(focused), new Date(day));
    if (Math.abs(distance) > MONTHS_DRAWN) setFocused(day < min ? min : day > max ? max : day);
  };

  return (
    <View style={styles.list}>
      <Weekdays />
      <CalendarRangeContext value={calendar}>
        <Suspense fallback={<Loader size={32} style={styles.loader} />}>
          <CalendarMonths {...months} onMonthChange={handleMonthChange} />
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

import { View } from 'react-native';
import CalendarList from 'react-native-calendars/src/calendar-list';
import { dateFormatWithMask } from '#/shared/time/dateFormat';
import { Text } from '../text/Text';
import { CALENDAR_DAY_HEIGHT, CalendarDay } from './CalendarDay';

const TITLE_HEIGHT = 52;
const WEEKS_MAX = 6;

// The calendar's own frames step back; days and titles are drawn here.
const frames = {
  calendarBackground: 'transparent',
  dayTextColor: 'transparent',
  weekVerticalMargin: 0,
  'stylesheet.calendar.main': {
    container: { paddingLeft: 0, paddingRight: 0 },
    dayContainer: { flex: 1 },
  },
  'stylesheet.calendar-list.main': {
    calendar: { paddingLeft: 0, paddingRight: 0 },
    // Until a month is near it is a text such as "2024-03-01", which isn't for reading.
    placeholderText: { visibility: 'hidden' },
  },
};

/** The calendar's own title would be a slider to screen readers. */
function MonthTitle({ month }: { month?: { getMonth: () => number; getFullYear: () => number } }) {
  if (!month) return null;
  return (
    <View
      style={{
        height: TITLE_HEIGHT,
        justifyContent: 'flex-end',
        paddingBottom: 8,
        paddingLeft: 12,
      }}
    >
      <Text.Heading color="textHead" font="InterSemiBold" variant="body-l">
        {dateFormatWithMask(new Date(month.getFullYear(), month.getMonth()), { mask: 'MMMM YYYY' })}
      </Text.Heading>
    </View>
  );
}

type CalendarMonthsProps = {
  /** The month in view at first, as the text of one of its days. */
  current: string;
  /** How many months can be scrolled to on either side. */
  pastCount: number;
  futureCount: number;
  /** Tells of another month in view, as the text of one of its days. */
  onMonthChange: (day: string) => void;
};

export function CalendarMonths({
  current,
  pastCount,
  futureCount,
  onMonthChange,
}: CalendarMonthsProps) {
  return (
    <CalendarList
      calendarHeight={TITLE_HEIGHT + WEEKS_MAX * CALENDAR_DAY_HEIGHT}
      calendarStyle={{ width: '100%' }}
      current={current}
      customHeader={MonthTitle}
      dayComponent={CalendarDay}
      firstDay={1}
      futureScrollRange={futureCount}
      onMonthChange={({ dateString }) => onMonthChange(dateString)}
      pastScrollRange={pastCount}
      testID="Calendar"
      theme={frames}
    />
  );
}

/*
 * Draws one cell of the range calendar. The range, its limits and the callbacks come from
 * CalendarRangeContext, so the calendar need only hand over the date. Dates are compared as text,
 * and from that follow the disc, the band, and whether the day can be pressed.
 */
import { use } from 'react';
import { View } from 'react-native';
import { dayMark } from '#/platform/dayKeys';
import { dateFormatWithMask } from '#/shared/time/dateFormat';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import { Pressable } from '../pressable/Pressable';
import { Text } from '../text/Text';
import { CalendarRangeContext } from './CalendarRangeContext';

/**
 * CalendarMonths reckons the height of a month from this, so the cell must really be this high.
 */
export const CALENDAR_DAY_HEIGHT = 44;
/**
 * Height of disc and band alike. In a cell of 44 it leaves 2 above and below, so the bands of
 * neighbouring rows stay 4 apart.
 */
const CIRCLE = 40;

type CalendarDate = { dateString: string; year: number; month: number; day: number };

/** Whether the day is the first and the last of its row, where the band ends round. */
function rowEnds({ year, month, day }: CalendarDate): [isFirst: boolean, isLast: boolean] {
  // `month` counts from 1 and Date's months from 0. Weekday 0 is Sunday and rows start on Monday,
  // which must agree with `firstDay` in CalendarMonths.
  const weekday = new Date(year, month - 1, day).getDay();
  // A day past the month's end rolls over to the 1st: for 31 March, day 32 is 1 April, so this is
  // true.
  const isMonthEnd = new Date(year, month - 1, day + 1).getDate() === 1;
  // Friday 1 March 2024 gives [true, false], since the month starts there in mid-row; Sunday 31
  // March gives [false, true].
  return [weekday === 1 || day === 1, weekday === 0 || isMonthEnd];
}

/** A day of the range calendar: a disc at the ends of the range, a band between them. */
export function CalendarDay({ date }: { date?: CalendarDate }) {
  const styles = useStyles(sheet);
  const range = use(CalendarRangeContext);
  if (!date || !range) return null;
  const { dateString, day, month, year } = date;
  const { from = '', to = '', min = '', max = '9999', today } = range;
  const { focused, onDayFocus, onDayPress } = range;
  // Year-first, zero-padded text sorts as dates do: '2024-03-09' comes before '2024-03-10'. Both
  // limits can themselves be chosen.
  const isDisabled = dateString < min || dateString > max;
  const isInRange = dateString >= from && dateString <= to;
  const isEnd = isInRange && (dateString === from || dateString === to);
  const [isRowStart, isRowEnd] = rowEnds(date);
  // Just the focused day can be reached by focus, and a day that gains focus reports it. The band
  // comes before the disc so that it lies beneath, and a range of one day has no band.
  return (
    <Pressable
      {...dayMark(dateString)}
      accessibilityLabel={dateFormatWithMask(new Date(year, month - 1, day), {
        mask: 'ddd, D MMM YYYY',
      })}
      aria-current={dateString === today ? 'date' : undefined}
      aria-pressed={isInRange}
      disabled={isDisabled}
      focusable={dateString === focused}
      onFocus={() => onDayFocus(dateString)}
      onPress={() => onDayPress(dateString)}
      pressIndication={null}
      style={styles.cell}
      testID={`Day/${dateString}`}
    >
      {isInRange && from !== to && (
        <View
          style={[
            styles.band,
            isRowStart && styles.rowStart,
            isRowEnd && styles.rowEnd,
            dateString === from && styles.bandStart,
            dateString === to && styles.bandEnd,
          ]}
        />
      )}
      <View style={[styles.disc, dateString === today && styles.today, isEnd && styles.end]}>
        <Text
          color={isEnd ? 'textHeadInvert' : isDisabled ? 'textHint' : 'textHead'}
          font={isEnd ? 'InterSemiBold' : 'InterMedium'}
          style={[styles.text, isDisabled && styles.disabled]}
        >
          {day}
        </Text>
      </View>
    </Pressable>
  );
}

/**
 * The band runs across the cell, but at the ends of the range it starts or stops at the middle,
 * under the disc. `end` has to follow `today` in the disc's style list, since its zero border
 * removes today's outline.
 */
const sheet = Styles.create(({ theme }) => ({
  cell: { alignItems: 'center', height: CALENDAR_DAY_HEIGHT, justifyContent: 'center' },
  band: {
    backgroundColor: theme.color.bgLayer3,
    height: CIRCLE,
    left: 0,
    position: 'absolute',
    right: 0,
  },
  rowStart: { borderBottomLeftRadius: CIRCLE / 2, borderTopLeftRadius: CIRCLE / 2 },
  rowEnd: { borderBottomRightRadius: CIRCLE / 2, borderTopRightRadius: CIRCLE / 2 },
  bandStart: { left: '50%' },
  bandEnd: { right: '50%' },
  disc: {
    alignItems: 'center',
    borderRadius: CIRCLE / 2,
    height: CIRCLE,
    justifyContent: 'center',
    width: CIRCLE,
  },
  today: { borderColor: theme.color.border, borderWidth: 1 },
  end: { backgroundColor: theme.color.accentBlackInvert, borderWidth: 0 },
  text: { fontVariant: ['tabular-nums'] },
  disabled: { opacity: 0.6 },
}));

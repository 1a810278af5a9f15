/*
 * Lets the user pick the period that the analytics cover. The choice is held by the caller: a
 * preset is reported at once, while the custom period first goes through the calendar and is
 * reported together with its dates. The line of days is derived from the current choice and opens
 * the same calendar.
 */
import CalendarDays from 'lucide-react-native/icons/calendar-days';
import { View } from 'react-native';
import { Icon, Pressable, SPACE, Styles, TabsSimple, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { noop } from '#/shared/other/core/noop';
import { dateNow } from '#/shared/time/dateNow';
import { dateRangeFormat } from '#/shared/time/dateRange';
import { dateRangeAsk } from '#/shared/time/dateRangeAsk';
import { TimeZone } from '#/shared/time/TimeZone';
import {
  type AnalyticsPeriodChoice,
  AnalyticsTimePeriod,
  analyticsTimePeriodToDateRange,
} from '../core/analyticsPeriods';

const { Custom } = AnalyticsTimePeriod;
/**
 * Shared by the calendar and the printed range, so the days shown are the days picked; the `(UTC)`
 * label below has to change along with it.
 */
const timeZone = TimeZone.Utc;

type Props = { value: AnalyticsPeriodChoice; onChange: (choice: AnalyticsPeriodChoice) => void };

/** The five periods, and below them the days that the chosen one covers, which open the calendar. */
export function AnalyticsTimePeriodFilter({ value, onChange }: Props) {
  // Either end may be missing. Without `from` the line of days is left out; without `to` the range
  // is printed up to now.
  const { from, to } = analyticsTimePeriodToDateRange(value);
  const color = value.timePeriod === Custom ? 'link' : 'textHint';

  // The calendar is given a range only when both ends are known. If the ask is rejected, `noop`
  // swallows it and the earlier choice stands.
  const rangeChoose = () =>
    dateRangeAsk({ timeZone, value: from && to && { from, to } }).then(
      (dateRange) => onChange({ timePeriod: Custom, dateRange }),
      noop,
    );

  // Pressing the custom tab does not select it yet: `selectedValue` follows the caller's value,
  // which changes only after dates have come back.
  return (
    <View style={styles.filter}>
      <TabsSimple
        onValueChange={(timePeriod) =>
          timePeriod === Custom ? void rangeChoose() : onChange({ timePeriod })
        }
        selectedValue={value.timePeriod}
        shouldStretchHorizontal
        testID="AnalyticsPeriod"
        titleOf={(period) => t(`analytics.period.${period}`)}
        values={Object.values(AnalyticsTimePeriod)}
      />
      {from && (
        <Pressable onPress={rangeChoose} style={styles.days} testID="AnalyticsPeriod/days">
          <Icon color={color} Icon={CalendarDays} size={14} />
          <Text color={color} variant="body-s">
            {dateRangeFormat({ from, to: to ?? dateNow() }, { timeZone })} (UTC)
          </Text>
        </Pressable>
      )}
    </View>
  );
}

const styles = Styles.create({
  filter: { gap: SPACE.s },
  days: { alignItems: 'center', alignSelf: 'flex-start', flexDirection: 'row', gap: SPACE.xs },
});

// The fields in which both kinds of plans are given their day and time.

import CalendarClock from 'lucide-react-native/icons/calendar-clock';
import { View } from 'react-native';
import {
  FieldDropList,
  type FieldDropListProps,
  Icon,
  modalPresent,
  SPACE,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { dateFormatWithMask } from '#/shared/time/dateFormat';
import { useExchangeTime } from '#/shared/time/useExchangeTime';
import type { DayOfWeek } from '../../core/autoInvestEnums';
import {
  DAY_OF_MONTH_MAX,
  daysOfWeek,
  type Schedule,
  scheduleStartDate,
} from '../../core/autoInvestSchedule';
import type { PickerOption } from './AutoInvestTimePicker';
import { AutoInvestCreateSelectModal, AutoInvestCreateSelectTimeModal } from './selectModals';

/**
 * The props are spread after size, so a caller that passes its own size overrides "l".
 */
export function AutoInvestFieldDropList(props: FieldDropListProps) {
  return <FieldDropList size="l" {...props} />;
}

/**
 * What the schedule fields share: the type that comes in as value goes back out through onChange,
 * while style passes untouched to the drop list.
 */
type ScheduleFieldProps<Value> = Pick<FieldDropListProps, 'style'> & {
  /**
   * Doubles as the title of the sheet that a press opens.
   */
  label: string;
  onChange: (value: Value) => void;
  value: Value;
};

type OptionFieldProps = ScheduleFieldProps<string> & {
  options: PickerOption[];
  testID: string;
  /** What the field shows, if that isn't the option's own label. */
  text?: string;
};

/**
 * A press opens the select sheet, and onChange runs once its promise resolves with the applied
 * option's value, so dismissing the sheet leaves the value as it was. Without text, the field
 * shows the label of the option that equals value, or no value if none does. A caller whose value
 * may lie outside the options therefore has to pass text.
 */
export function ScheduleOptionField({
  onChange,
  options,
  text,
  value,
  ...field
}: OptionFieldProps) {
  return (
    <AutoInvestFieldDropList
      {...field}
      onPress={() =>
        modalPresent(AutoInvestCreateSelectModal, { options, title: field.label, value }).then(
          onChange,
        )
      }
      value={text ?? options.find((option) => option.value === value)?.label}
      willNeverError
    />
  );
}

/**
 * The wheel works with strings and the schedule with numbers, so the day is converted both ways:
 * Sunday is offered as "0", and applying it calls onChange with 0.
 */
export function ScheduleDayOfWeekField({
  onChange,
  value,
  ...field
}: ScheduleFieldProps<DayOfWeek>) {
  return (
    <ScheduleOptionField
      {...field}
      onChange={(day) => onChange(Number(day) as DayOfWeek)}
      options={daysOfWeek.map((day) => ({
        label: t(`autoInvest.create.${day}.day`),
        value: String(day),
      }))}
      testID="Schedule/dayOfWeek"
      value={String(value)}
    />
  );
}

/**
 * Shows the plan's real day even where the wheel can't offer it. With a maximum of 28, a saved
 * "31" still reads as day 31 while the wheel opens on "28". Dismissing the sheet keeps "31", and
 * applying it unturned hands "28" to onChange, which reaches ScheduleOptionField through the
 * spread.
 */
export function ScheduleDayOfMonthField({ value, ...field }: ScheduleFieldProps<string>) {
  // Labels the options and the field alike, so a day beyond the last option is worded in the same
  // way.
  const dayText = (day: number) => t('autoInvest.create.dayOfMonth', { value: day });
  const options = Array.from({ length: DAY_OF_MONTH_MAX }, (_, index) => ({
    label: dayText(index + 1),
    value: String(index + 1),
  }));
  const day = Number(value);
  return (
    <ScheduleOptionField
      {...field}
      options={options}
      testID="Schedule/dayOfMonth"
      text={dayText(day)}
      // Of a plan's later day, the wheel shows the nearest that can be chosen.
      value={String(Math.min(day, DAY_OF_MONTH_MAX))}
    />
  );
}

/**
 * Just the hour and minute of value count here. The Date that comes back from the sheet has a
 * fixed day of the year, so callers must not read a calendar day from it.
 */
export function ScheduleTimeField({ onChange, value, ...field }: ScheduleFieldProps<Date>) {
  return (
    <AutoInvestFieldDropList
      {...field}
      onPress={() =>
        modalPresent(AutoInvestCreateSelectTimeModal, { title: field.label, value }).then(onChange)
      }
      testID="Schedule/time"
      value={dateFormatWithMask(value, { mask: 'HH:mm' })}
      willNeverError
    />
  );
}

/** Of a plan that is edited. */
export type SavedSchedule<Kept = Schedule> = { isPaused: boolean; schedule: Kept };

/** Names the moment at which the schedule would buy if it were confirmed now. */
export function ScheduleStart({ saved, schedule }: { saved?: SavedSchedule; schedule: Schedule }) {
  const now = useExchangeTime({ anchor: 0 });
  // For a new plan there is no saved schedule, and undefined is passed. The date is worked out for
  // a paused plan too, but that plan's text doesn't take it.
  const start = scheduleStartDate(schedule, new Date(now), saved?.schedule);
  const date = dateFormatWithMask(start, { mask: 'ddd, D MMM YYYY, HH:mm' });
  return (
    <View style={{ alignItems: 'center', flexDirection: 'row', gap: SPACE.s }}>
      <Icon color="iconSecondary" Icon={CalendarClock} size={16} />
      <Text style={{ flex: 1 }} testID="Schedule/start" variant="body-s">
        {saved?.isPaused
          ? t('autoInvest.schedule.paused')
          : t(saved ? 'autoInvest.schedule.next' : 'autoInvest.schedule.first', { date })}
      </Text>
    </View>
  );
}

// The second step of creating and of editing a plan.

import { useState } from 'react';
import { View } from 'react-native';
import {
  type SavedSchedule,
  ScheduleDayOfMonthField,
  ScheduleDayOfWeekField,
  ScheduleStart,
  ScheduleTimeField,
} from '#/features/autoInvest/components/schedule/scheduleFields';
import { type Schedule, scheduleOfNewPlan } from '#/features/autoInvest/core/autoInvestSchedule';
import type { ActionHandle } from '#/shared/action/useAction';
import {
  ButtonSimple,
  Pressable,
  RADIUS,
  Screen,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useFlowTyped } from '#/shared/navigation/core/useFlowTyped';
import { useRoute } from '#/shared/navigation/core/useRoute';
import {
  BUNDLE_INTERVALS_OFFERED,
  BundleInterval,
  type BundleIntervalOffered,
} from '../../core/bundlesEnums';
import { bundlesFormatInterval } from '../../utils/bundlesFormat';
import { useBundlesStepHeader } from './useBundlesStepHeader';

/**
 * The interval is narrowed to day, week or month, so a schedule from this step can't hold an
 * hourly one.
 */
export type BundleSchedule = Schedule<BundleIntervalOffered>;

type BundlesIntervalSelectProps = {
  onChange: (interval: BundleIntervalOffered) => void;
  value: BundleIntervalOffered;
};

/**
 * Keeps no state: the checked option is whichever equals `value`. A press on the option that is
 * already checked is reported too.
 */
function BundlesIntervalSelect({ onChange, value }: BundlesIntervalSelectProps) {
  const styles = useStyles(sheet);
  return (
    <View role="radiogroup" style={styles.options}>
      {BUNDLE_INTERVALS_OFFERED.map((interval) => (
        <Pressable
          accessibilityRole="radio"
          aria-checked={interval === value}
          key={interval}
          onPress={() => onChange(interval)}
          style={[styles.option, interval === value && styles.selected]}
          testID={`BundlesInterval/${interval}`}
        >
          <Text color="textHead">{bundlesFormatInterval(interval)}</Text>
        </Pressable>
      ))}
    </View>
  );
}

type BundlesScheduleStepProps = {
  /**
   * Its `run` receives the whole schedule, not just what was changed, and its pending state drives
   * the button's loading state.
   */
  action: ActionHandle<[BundleSchedule]>;
  /**
   * Amount, currency and title only fill the sentence under the heading; they aren't passed to
   * `action`.
   */
  amount: string;
  currency: string;
  presetTitle: string;
  /** Of the plan that is edited. */
  saved?: SavedSchedule<BundleSchedule>;
};

/**
 * The schedule is put together from two layers: the saved plan's, or that of a new plan, and on
 * top of it the fields the user has chosen. Only the chosen ones are held in state. `saved` also
 * decides whether the button saves or creates.
 */
export function BundlesScheduleStep(props: BundlesScheduleStepProps) {
  const { action, amount, currency, presetTitle, saved } = props;
  const { name } = useRoute();
  // The function is passed uncalled, so React runs it once on mount. Calling it on each render
  // could move the proposed start while the user is still choosing.
  const [initial] = useState(scheduleOfNewPlan);
  // Starts empty. `kept` holds choices handed to `keep` earlier in the flow, so they can be there
  // again when this step is mounted anew.
  const [kept, keep] = useFlowTyped<Partial<BundleSchedule>>({});
  // `kept` only seeds this state. After mounting, `chosen` is what the screen goes by, and
  // `change` writes to both.
  const [chosen, setChosen] = useState(kept);
  // What the user leaves alone follows the plan, which another phone may change, or the present.
  const schedule = { ...(saved?.schedule ?? initial), ...chosen };
  // Merges one field into the earlier choices. With `{ dayOfMonth: 15 }` chosen, a switch to
  // weekly gives the interval beside the 15, so going back to monthly shows 15 again. A field that
  // was never touched must stay absent here, since its presence would cover the value of the plan.
  const change = (changed: Partial<BundleSchedule>) => {
    const next = { ...chosen, ...changed };
    setChosen(next);
    keep(next);
  };

  useBundlesStepHeader(2);

  // Only the day field that suits the interval is shown, though `action.run` gets the full
  // schedule. The field for the day of the month works with strings, so 15 goes in as '15' and
  // comes back through `Number`.
  return (
    <Screen testID={name}>
      <Screen.Content contentContainerStyle={{ gap: SPACE.l, paddingTop: SPACE.l }}>
        <View style={{ gap: SPACE.m }}>
          <Text.Heading>{t('bundles.create.step2.title')}</Text.Heading>
          <Text>
            {t('bundles.create.step2.text', {
              amount: formatMoney(amount, currency),
              title: presetTitle,
            })}
          </Text>
        </View>
        <BundlesIntervalSelect
          onChange={(interval) => change({ interval })}
          value={schedule.interval}
        />
        {schedule.interval === BundleInterval.Week && (
          <ScheduleDayOfWeekField
            label={t('bundles.create.step2.repeatOn')}
            onChange={(dayOfWeek) => change({ dayOfWeek })}
            value={schedule.dayOfWeek}
          />
        )}
        {schedule.interval === BundleInterval.Month && (
          <ScheduleDayOfMonthField
            label={t('bundles.create.step2.repeatOn')}
            onChange={(day) => change({ dayOfMonth: Number(day) })}
            value={String(schedule.dayOfMonth)}
          />
        )}
        <ScheduleTimeField
          label={t('bundles.create.step2.purchaseTime')}
          onChange={(time) => change({ time })}
          value={schedule.time}
        />
        <ScheduleStart saved={saved} schedule={schedule} />
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          loading={action.isPending}
          onPress={() => action.run(schedule)}
          testID={saved ? 'Save' : 'Create'}
          text={t(saved ? 'global.action.save' : 'autoInvest.create.button.create')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/**
 * The equal `flex` gives the options the same width. `selected` only replaces colours and
 * therefore has to come after `option` in the style array, where the later border colour wins.
 */
const sheet = Styles.create(({ theme }) => ({
  options: { flexDirection: 'row', gap: SPACE.s },
  option: {
    alignItems: 'center',
    borderColor: theme.color.border,
    borderRadius: RADIUS.m,
    borderWidth: 1,
    flex: 1,
    justifyContent: 'center',
    minHeight: 48,
  },
  selected: { backgroundColor: theme.color.accentBlueA10, borderColor: theme.color.link },
}));

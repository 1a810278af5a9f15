// The fields of the form that creates and edits a plan.

import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { type ScrollView, View } from 'react-native';
import { useConvertRates } from '#/features/convert/core/useConvertEstimate';
import { ConvertDirection } from '#/shared/api/core/enums/marketEnums';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { BalanceGapAlert } from '#/shared/currency/balance/BalanceGapAlert';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  Divider,
  Field,
  FormFieldInputSimple,
  Icon,
  Pressable,
  Screen,
  SPACE,
  Styles,
  TabFilter,
  TabSimple,
  Text,
  useFormValue,
} from '#/shared/designSystem';
import { formFieldErrorsClear } from '#/shared/designSystem/components/formHeadless/formSubmitErrors';
import { t } from '#/shared/localization/t';
import { autoInvestExcludedCurrenciesQuery } from '../../core/api/autoInvestOffer';
import { AutoInvestBalance, AutoInvestInterval } from '../../core/autoInvestEnums';
import { autoInvestCost, autoInvestFormSchedule } from '../../core/autoInvestForm';
import {
  type SavedSchedule,
  ScheduleDayOfMonthField,
  ScheduleDayOfWeekField,
  ScheduleOptionField,
  ScheduleStart,
  ScheduleTimeField,
} from '../schedule/scheduleFields';
import {
  AutoInvestCreateAmountSizeGive,
  AutoInvestCreateAmountSizeReceive,
  AutoInvestCreateBalance,
  AutoInvestCreateFiatToFiatAlert,
  type AutoInvestFormProps,
} from './currencyFields';

/**
 * Limits what can be typed into the name field of MoreSettings.
 */
const NAME_LENGTH_MAX = 40;

/** The amount fixes what each purchase pays, or what it buys. */
const AMOUNT_MODES = [
  ['Total', ConvertDirection.From],
  ['Amount', ConvertDirection.To],
] as const;

/**
 * Shows the schedule that autoInvestFormSchedule derives from the form's values and writes each
 * choice back to its own form value. A change of interval writes the interval alone, so a day
 * picked for weekly purchases is still in the form after a detour to monthly ones.
 */
function AutoInvestCreateRepeatForm({
  form,
  saved,
}: AutoInvestFormProps & { saved?: SavedSchedule }) {
  // The fields below and ScheduleStart read this one result, so the start that is shown belongs to
  // the interval, time and day on the screen.
  const schedule = useFormValue(form, ({ values }) => autoInvestFormSchedule(values));
  return (
    <View style={styles.section}>
      <View style={styles.row}>
        <ScheduleOptionField
          label={t('autoInvest.create.confirm.repeat')}
          onChange={(interval) => form.setFieldValue('interval', interval as AutoInvestInterval)}
          options={Object.values(AutoInvestInterval).map((value) => ({
            label: t(`autoInvest.interval.modal.${value}`),
            value,
          }))}
          style={styles.wide}
          testID="Schedule/interval"
          text={t(`autoInvest.interval.modal.${schedule.interval}`)}
          value={schedule.interval}
        />
        <ScheduleTimeField
          label={t('autoInvest.create.confirm.activationTime')}
          onChange={(time) => form.setFieldValue('time', time)}
          style={styles.time}
          value={schedule.time}
        />
      </View>
      {schedule.interval === AutoInvestInterval.Week && (
        <ScheduleDayOfWeekField
          label={t('autoInvest.create.confirm.dayOfWeek')}
          onChange={(day) => form.setFieldValue('dayOfWeek', day)}
          value={schedule.dayOfWeek}
        />
      )}
      {schedule.interval === AutoInvestInterval.Month && (
        <ScheduleDayOfMonthField
          label={t('autoInvest.create.confirm.repeatsDateOfMonth')}
          onChange={(day) => form.setFieldValue('dayOfMonth', day)}
          value={String(schedule.dayOfMonth)}
        />
      )}
      <ScheduleStart saved={saved} schedule={schedule} />
    </View>
  );
}

/**
 * The fields that sit inside the fold. Both the opening state and the error test of MoreSettings
 * run over this list, so a field that is added to the fold has to be named here too, or its error
 * could stay hidden behind a closed fold.
 */
const FOLDED = ['lowerPrice', 'upperPrice', 'iterations', 'name'] as const;

/** Folded at first unless something in it is set, and never while something in it is wrong. */
function MoreSettings({ form, onError }: AutoInvestFormProps & { onError: () => void }) {
  // The form is read once, when the component mounts. A plan with iterations of 12 starts open and
  // one with all four values empty starts folded; a value that is set later does not open it.
  const [isOpen, setIsOpen] = useState(() => FOLDED.some((name) => form.getFieldValue(name)));
  // A field may have no meta yet, which counts as having no error.
  const { giveCurrency, hasError, receiveCurrency } = useFormValue(
    form,
    ({ fieldMeta, values }) => ({
      giveCurrency: values.giveCurrency,
      receiveCurrency: values.receiveCurrency,
      hasError: FOLDED.some((name) => fieldMeta[name]?.errors.length),
    }),
  );
  // State is set during rendering, so React renders again with the open fold before anything is
  // shown. The check of isOpen stops this from looping. While an error stands, a press that folds
  // the section is undone in the same way.
  if (hasError && !isOpen) setIsOpen(true);

  // The parent passes a new onError with each of its renders. The effect event calls the latest
  // one without making it a dependency.
  const errorShow = useEffectEvent(onError);
  // Runs after the render that opened the fold, so the parent scrolls with the fields already
  // shown. It fires when the first error appears, not again for a second error while the first
  // still stands.
  useEffect(() => {
    if (hasError) errorShow();
  }, [hasError]);

  // Both limits are prices in the currency that is paid with, hence the unit after the input. That
  // ties them to the pair, and CurrencyField hands both names to formUnitChange whenever either
  // currency changes.
  const priceField = (name: 'lowerPrice' | 'upperPrice') => (
    <FormFieldInputSimple
      filter="decimal"
      form={form}
      inputMode="decimal"
      label={t(`autoInvest.create.confirm.${name}`)}
      name={name}
      placeholder={t('autoInvest.create.noLimit')}
      reportsRefused
      size="l"
      testID={`AutoInvest/${name}`}
    >
      <Field.Text>{giveCurrency}</Field.Text>
    </FormFieldInputSimple>
  );

  // Folding hides the fields with a style and keeps them mounted, so they hold on to their state
  // while they are out of sight.
  return (
    <View>
      <Divider />
      <Pressable
        accessibilityRole="button"
        aria-expanded={isOpen}
        onPress={() => setIsOpen(!isOpen)}
        style={styles.fold}
        testID="AutoInvest/more"
      >
        <Text variant="h5">{t('autoInvest.create.more')}</Text>
        <Icon color="iconPrimary" Icon={isOpen ? ChevronUp : ChevronDown} size={20} />
      </Pressable>
      <View style={!isOpen && styles.folded}>
        <Text style={styles.hint} variant="body-s">
          {t('autoInvest.create.limitsHint', { ticker: receiveCurrency })}
        </Text>
        {priceField('lowerPrice')}
        {priceField('upperPrice')}
        <FormFieldInputSimple
          filter="count"
          form={form}
          inputMode="numeric"
          label={t('autoInvest.create.confirm.iterations')}
          maxLength={6}
          name="iterations"
          placeholder={t('autoInvest.create.noLimit')}
          size="l"
          testID="AutoInvest/iterations"
        />
        <FormFieldInputSimple
          form={form}
          label={t('autoInvest.create.name')}
          maxLength={NAME_LENGTH_MAX}
          name="name"
          placeholder={t('autoInvest.plans.unnamed', { ticker: receiveCurrency })}
          size="l"
          testID="AutoInvest/name"
        />
      </View>
    </View>
  );
}

/**
 * Without a source the plan pays from the spot balance.
 */
type GapProps = AutoInvestFormProps & { direction: ConvertDirection; source?: AutoInvestBalance };

/**
 * Works out what one purchase costs in giveCurrency and holds that against the balance. Paying 100
 * EUR needs no rate, as the amount is in the paying currency already; buying 2 BTC with EUR has to
 * be converted first, so its cost is an estimate.
 */
function AutoInvestGap({ direction, form, source = AutoInvestBalance.Spot }: GapProps) {
  const { isPending, values } = useFormValue(form, (state) => ({
    isPending: state.isSubmitting,
    values: state.values,
  }));
  // A hook can't be skipped, so an empty pair is passed when the amount needs no conversion.
  const { amount, giveCurrency, receiveCurrency } = values;
  // The form's check reads them, too.
  const { data: rates } = useConvertRates(
    direction === ConvertDirection.To ? { from: giveCurrency, to: receiveCurrency } : {},
  );
  // The cost is in giveCurrency in both modes, whatever unit the amount field shows. Once the
  // balance covers it, errors on the amount are cleared, so that a complaint about funds does not
  // outlive its cause.
  return (
    <BalanceGapAlert
      amount={autoInvestCost(amount, direction, rates)}
      balance={source}
      isEstimate={direction === ConvertDirection.To}
      isPending={isPending}
      onCovered={() => formFieldErrorsClear(form, 'amount')}
      style={styles.gap}
      ticker={giveCurrency}
    />
  );
}

/**
 * One form serves two cases: saved marks a plan that is being edited and locks its currencies,
 * while onDirectionChange brings in the tabs for the mode.
 */
type Props = AutoInvestFormProps & {
  /**
   * From means that the amount is in giveCurrency, To that it is in receiveCurrency. It is not
   * among the form's values, so the parent has to keep it.
   */
  direction: ConvertDirection;
  /** Left out for a plan that exists: it keeps its mode. */
  onDirectionChange?: (direction: ConvertDirection) => void;
  /** Of the plan that is edited. */
  saved?: SavedSchedule & { source?: AutoInvestBalance };
};

/**
 * Lays out the currencies, the amount, the schedule and the folded settings around one form
 * handle. The sections exchange nothing directly: each one reads and writes the shared form, and
 * the direction comes in from the parent.
 */
export function AutoInvestForm({ direction, form, onDirectionChange, saved }: Props) {
  const isLoggedIn = useIsLoggedIn();
  const excluded = useQuery(autoInvestExcludedCurrenciesQuery()).data;
  // Lets MoreSettings, the last section, bring its fields into view when one of them has an error.
  const content = useRef<ScrollView>(null);
  const isBought = direction === ConvertDirection.To;
  // With To and a pair of EUR and BTC this is receiveCurrency, so the unit is BTC, the decimals
  // are those of BTC and the label speaks of buying. With From all three follow EUR.
  const amountName = isBought ? 'receiveCurrency' : 'giveCurrency';
  const unit = useFormValue(form, ({ values }) => values[amountName]);
  // Undefined until the currency's details are there.
  const precision = useCurrencyMeta(unit).data?.decimal;
  // Both currency fields get the same props. They need amountName to tell whether a new currency
  // changes the unit of the amount.
  const currencyField = {
    amountName,
    excluded,
    form,
    isEdit: !!saved,
    style: styles.wide,
  } as const;

  const modeChange = (mode: ConvertDirection) => {
    // 100 of the one currency must not become 100 of the other.
    form.setFieldValue('amount', '');
    // The new mode comes back as the direction prop, and unit, decimals and label follow from it.
    onDirectionChange?.(mode);
  };

  // A new plan has no saved source. The balance line and the gap alert then both fall back to
  // spot, so they speak of the same balance.
  return (
    <Screen.Content contentContainerStyle={styles.form} ref={content}>
      <View style={styles.section}>
        <View style={styles.row}>
          <AutoInvestCreateAmountSizeGive
            {...currencyField}
            label={t('autoInvest.create.payWith')}
          />
          <AutoInvestCreateAmountSizeReceive
            {...currencyField}
            label={t('autoInvest.create.buy')}
          />
        </View>
        {isLoggedIn && <AutoInvestCreateBalance form={form} source={saved?.source} />}
        <AutoInvestCreateFiatToFiatAlert form={form} />
      </View>
      <View style={[styles.section, styles.amount]}>
        {onDirectionChange && (
          <TabFilter.Container onValueChange={modeChange} selectedValue={direction} size="s">
            {AMOUNT_MODES.map(([mode, value]) => (
              <TabSimple
                key={mode}
                Tab={TabFilter}
                testID={`AutoInvest/mode/${mode}`}
                title={t(`autoInvest.create.mode.${mode}`)}
                value={value}
              />
            ))}
          </TabFilter.Container>
        )}
        <FormFieldInputSimple
          filter="decimal"
          form={form}
          inputMode="decimal"
          label={t(isBought ? 'autoInvest.create.confirm.buy' : 'autoInvest.create.confirm.spend')}
          maxPrec={precision}
          name="amount"
          placeholder="0"
          size="l"
          testID="AutoInvest/amount"
        >
          <Field.Text testID="AutoInvest/unit">{unit}</Field.Text>
        </FormFieldInputSimple>
        <AutoInvestGap direction={direction} form={form} source={saved?.source} />
      </View>
      <AutoInvestCreateRepeatForm form={form} saved={saved} />
      <MoreSettings form={form} onError={() => content.current?.scrollToEnd()} />
    </Screen.Content>
  );
}

/**
 * The negative margin of amount pulls the next section up over the space kept for the error line.
 * The bottom margin of gap has the same size and gives that space back when the alert is shown, so
 * the two have to change together.
 */
const styles = Styles.create({
  form: { gap: SPACE.xl, paddingTop: SPACE.s },
  section: { gap: SPACE.m },
  // The line for the field's error is part of the distance below it.
  amount: { marginBottom: -SPACE.l },
  gap: { marginBottom: SPACE.l, marginTop: -SPACE.s },
  row: { flexDirection: 'row', gap: SPACE.m },
  wide: { flex: 1 },
  time: { width: 120 },
  fold: {
    alignItems: 'center',
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingVertical: SPACE.l,
  },
  folded: { display: 'none' },
  hint: { marginBottom: SPACE.m },
});

/*
 * Keeps an indicator's form, the chart store and the caller in step. The stored settings, or the
 * defaults, fill the form; each change is then told to onChange with fresh studies, and goes to
 * the store if the schema accepts it. A change of the stored record, such as a reset, comes back
 * through useFormSync.
 */
import { useEffect, useEffectEvent } from 'react';
import type { FieldValues } from 'react-hook-form';
import type { z } from 'zod';
import { useFormSync, useStore, useZodForm } from '#/shared/designSystem';
import type { TradeChartStudy } from '../../../core/chart/bridge/TradeChartStudy';
import { defaultIndicatorSettings } from '../../../core/chart/defaultIndicatorSettings';
import type { TradeIndicator } from '../../../core/chart/TradeIndicator';
import type { TradeIndicatorSettings } from '../../../core/chart/TradeIndicatorSettings';
import { chartStore, chartStoreActions } from '../../../core/store/chartStore';

export type IndicatorFormChange = (values: object, studies: TradeChartStudy[]) => void;

type Options<Indicator extends TradeIndicator> = {
  indicator: Indicator;
  /** Hears of the values at first and after every change, be they valid or not. */
  onChange: IndicatorFormChange;
  schema: z.ZodType<TradeIndicatorSettings[Indicator], TradeIndicatorSettings[Indicator]>;
};

/** A form over an indicator's settings. What is valid is kept at once. */
export function useIndicatorForm<Indicator extends TradeIndicator>(
  { indicator, onChange, schema }: Options<Indicator>,
  factory: (settings: TradeIndicatorSettings[Indicator]) => TradeChartStudy[],
) {
  type Settings = TradeIndicatorSettings[Indicator] & FieldValues;
  const record = useStore(
    chartStore,
    (state) => state.indicatorSettings[indicator] ?? defaultIndicatorSettings[indicator],
  ) as Settings;
  const { form } = useZodForm(schema as z.ZodType<Settings, Settings>, {
    defaultValues: record as never,
    mode: 'onChange',
  });
  useFormSync(form, record);

  // An effect event sees the latest record and onChange, so the subscription below need not be
  // renewed when they change.
  const changeTell = useEffectEvent(() => {
    // The form goes on changing its own records.
    const text = JSON.stringify(form.getValues());
    const values = JSON.parse(text) as Settings;
    onChange(values, factory(values));
    // Without this check the first call would store untouched defaults, and a reset would be
    // written straight back as settings.
    const isNew = text !== JSON.stringify(record);
    if (isNew && schema.safeParse(values).success) {
      chartStoreActions().setSettings(indicator, values);
    }
  });
  // Told once by hand, as watch reports later changes only.
  useEffect(() => {
    changeTell();
    const subscription = form.watch(() => changeTell());
    return () => subscription.unsubscribe();
  }, [form]);
  return form;
}

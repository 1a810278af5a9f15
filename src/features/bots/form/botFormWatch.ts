// Following a form while the user types.
import { useEffect, useState } from 'react';
import { BotReinvestType } from '#/shared/api/core/enums/botEnums';
import { useThrottled } from '#/shared/designSystem';
import { useTrackingRef } from '#/shared/other/core/useTrackingRef';
import type { BotForm, BotFormField, BotFormValues } from './botForm';

/** Milliseconds without an edit that count as a pause. */
export const TYPING_PAUSE = 500;

type Watch = {
  delay?: number;
  fieldsToWatch: readonly BotFormField[];
  form: BotForm;
  isFormReady?: (values: BotFormValues) => boolean;
  /** `changed` is in the order of the first edits, and empty while a field shows an error. */
  onDebouncedChange: (values: BotFormValues, changed: BotFormField[]) => unknown;
};

export function useDebouncedFormWatch({ delay = TYPING_PAUSE, form, ...options }: Watch): void {
  const latest = useTrackingRef(options);
  useEffect(() => {
    const changed = new Set<BotFormField>();
    let timer: ReturnType<typeof setTimeout> | undefined;
    const pause = () => {
      const { fieldsToWatch, isFormReady, onDebouncedChange } = latest.current;
      const hasError = fieldsToWatch.some((name) => form.getFieldState(name).invalid);
      const names = hasError ? [] : [...changed];
      const values = form.getValues();
      changed.clear();
      if (!isFormReady || isFormReady(values)) onDebouncedChange(values, names);
    };
    const watch = form.watch((_, { name }) => {
      if (!name || !latest.current.fieldsToWatch.includes(name)) return;
      form.clearErrors(name);
      changed.add(name);
      clearTimeout(timer);
      timer = setTimeout(pause, delay);
    });
    return () => {
      watch.unsubscribe();
      clearTimeout(timer);
    };
  }, [delay, form, latest]);
}

/** Whether one of the fields is filled or profit is reinvested; false until the first change. */
export function useFormHasAnyValue(form: BotForm, names: readonly BotFormField[]): boolean {
  const [hasAnyValue, setHasAnyValue] = useState(false);
  useEffect(() => {
    const watch = form.watch((values) =>
      setHasAnyValue(
        (values.reinvestType ?? BotReinvestType.Off) !== BotReinvestType.Off ||
          names.some((name) => values[name]),
      ),
    );
    return watch.unsubscribe;
  }, [form, names]);
  return hasAnyValue;
}

export function useThrottledValue<Value>(value: Value, interval: number): Value {
  const [throttled, set] = useThrottled(value, interval);
  useEffect(() => set(value), [set, value]);
  return throttled;
}

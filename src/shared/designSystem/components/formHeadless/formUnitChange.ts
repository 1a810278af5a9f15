import { objectEntries } from '#/shared/other/core/objectEntries';
import { formSubmitErrorsReplace } from './formSubmitErrors';
import type { FormFieldName, FormFieldValue, FormHandle } from './formTypes';

/**
 * Chooses the currency or the market that numbers of the form are in. Another one empties them, since
 * 500 DOGE aren't 500 USDT; the same one again keeps them, and so does the first one.
 */
export function formUnitChange<Values>(
  form: FormHandle<Values>,
  units: Partial<Values>,
  numbers: FormFieldName<Values>[],
): void {
  const { values } = form.state;
  const changed = objectEntries(units).filter(([name, unit]) => unit !== values[name]);
  if (changed.length === 0) return;
  const fieldSet = (name: unknown, value: unknown) =>
    form.setFieldValue(
      name as FormFieldName<Values>,
      value as FormFieldValue<Values, FormFieldName<Values>>,
    );
  for (const [name, unit] of changed) fieldSet(name, unit);
  if (changed.every(([name]) => !values[name])) return;
  for (const name of numbers) fieldSet(name, '');
  formSubmitErrorsReplace(form, {});
}

import type { FormFieldName, FormHandle } from './formTypes';

export type FormFieldUpdaters<Values> = { [Name in FormFieldName<Values>]?: () => void };

export type FormFieldSyncOptions<Values> = {
  /** Taken as edited last before the user edits any. */
  initialLastField?: FormFieldName<Values>;
  onLastFieldChange?: (name: FormFieldName<Values>) => void;
  /** Further fields whose change recomputes the derived ones. */
  alsoUpdateAfter?: FormFieldName<Values>[];
};

/** Keeps derived fields in step with the one that was edited last. */
export function useFormFieldSync<Values>(
  _form: FormHandle<Values>,
  _updaters: FormFieldUpdaters<Values>,
  _options?: FormFieldSyncOptions<Values>,
): void {
  throw new Error('not built yet');
}

import type {
  DeepKeys,
  DeepValue,
  FormAsyncValidateOrFn,
  FormValidateOrFn,
  ReactFormExtendedApi,
} from '@tanstack/react-form';

type Sync<Values> = FormValidateOrFn<Values> | undefined;
type Async<Values> = FormAsyncValidateOrFn<Values> | undefined;

// biome-ignore lint/suspicious/noExplicitAny: inputs take forms whatever their attempts are told.
export type FormSubmitMeta = any;

/** What `useForm` gives: the form as all that hold it reach it. */
export type FormHandle<Values, SubmitMeta = FormSubmitMeta> = ReactFormExtendedApi<
  Values,
  Sync<Values>,
  Sync<Values>,
  Async<Values>,
  Sync<Values>,
  Async<Values>,
  Sync<Values>,
  Async<Values>,
  Sync<Values>,
  Async<Values>,
  Async<Values>,
  SubmitMeta
>;

export type FormHandleOptions<Values, SubmitMeta = FormSubmitMeta> = FormHandle<
  Values,
  SubmitMeta
>['options'];

export type FormHandleState<Values> = FormHandle<Values>['state'];

/** A key of the values, or a path of keys: "address.city", "names[0]". */
export type FormFieldName<Values> = DeepKeys<Values>;
export type FormFieldValue<Values, Name extends FormFieldName<Values>> = DeepValue<Values, Name>;

/** How a bound input is told its field. */
export type FormFieldProps<Values, Name extends FormFieldName<Values> = FormFieldName<Values>> = {
  form: FormHandle<Values>;
  name: Name;
};

/** One error of a field: a text, a record that carries one, or an empty position. */
export type FormError = string | { message?: string } | null | undefined | false;

/** The form's state before and after a change. */
export type FormStoreEvent<Values> = {
  previous: FormHandleState<Values>;
  current: FormHandleState<Values>;
};

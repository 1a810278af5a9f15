import type { FieldValues } from 'react-hook-form';
import { actionRun } from '#/shared/action/actionRun';
import { isApiError } from '#/shared/api/core/error/apiError';
import { hapticPlayError, toastErrorShow, toastSuccessShow } from '#/shared/designSystem';
import { setErrors } from '#/shared/designSystem/components/formSchema/setErrors';
import type { SchemaForm } from '#/shared/designSystem/components/formSchema/useZodForm';
import { t } from '#/shared/localization/t';

type SubmitPlace = {
  /** From `useIsInFrontGet`. */
  isInFront: () => boolean;
  /** Leads on after a success, unless the user has left meanwhile. */
  onDone: () => void;
  /** Leads on after an unknown outcome. Without it the form stays as it was filled in. */
  onUnknown?: () => void;
  /** Says what has been done, where it isn't an order that was placed. */
  doneText?: string;
};

/** The forms whose attempt is under way, by their control, which outlasts renders. */
const running = new WeakSet<object>();

function refusalShow<Values extends FieldValues>(
  form: SchemaForm<Values>,
  error: unknown,
): boolean {
  if (!isApiError(error)) return false;
  form.clearErrors();
  const [first] = Object.entries(error.data.errors ?? {});
  const text = first?.[1][0];
  if (!text) return false;
  // An error on a field that the form lacks would never be cleared.
  if (Object.hasOwn(form.getValues(), first[0])) setErrors(form, [first]);
  toastErrorShow(text);
  return true;
}

/**
 * The press that validates a form, sends its order and tells the user what became of it. It takes
 * the bare `form` of `useZodForm`, whose own `handleSubmit` would tell it a second time.
 */
export function tradeFormHandleSubmit<Values extends FieldValues, Side>(
  form: SchemaForm<Values>,
  submit: (values: Values, side: Side) => Promise<unknown>,
  { doneText, isInFront, onDone, onUnknown }: SubmitPlace,
): (side: Side) => Promise<void> {
  const attempt = (values: Values, side: Side) =>
    actionRun(
      async () => {
        await submit(values, side);
        toastSuccessShow(doneText ?? t('trade.form.toast.success'));
      },
      {
        unknownTitle: t('trade.form.toast.unknown.title'),
        whereToLook: t('trade.form.toast.unknown.text'),
        onDone,
        onUnknown,
      },
      { isInFront, refusalShow: (error) => refusalShow(form, error) },
    );
  return async (side) => {
    // A screen that leaves after its order can be pressed until it is gone.
    if (running.has(form.control) || !isInFront()) return;
    running.add(form.control);
    try {
      await form.handleSubmit(
        (values) => attempt(values, side),
        () => hapticPlayError(),
      )();
    } finally {
      running.delete(form.control);
    }
  };
}

export function tradeFormHandleSubmitWithoutSide<Values extends FieldValues>(
  form: SchemaForm<Values>,
  submit: (values: Values) => Promise<unknown>,
  place: SubmitPlace,
): () => Promise<void> {
  const press = tradeFormHandleSubmit(form, (values) => submit(values), place);
  return () => press(undefined);
}

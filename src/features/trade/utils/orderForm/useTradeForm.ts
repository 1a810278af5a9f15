import { actionErrorMarkShown } from '#/shared/action/actionErrorReport';
import type { Action } from '#/shared/action/actionRun';
import {
  apiErrorGetMessage,
  apiOutcomeIsUnknown,
  isApiError,
} from '#/shared/api/core/error/apiError';
import { HttpError } from '#/shared/api/core/error/HttpError';
import {
  type FormError,
  type FormHandle,
  type FormSubmit,
  formErrorForField,
  formHandleSubmitError,
  ModalClosedError,
  toastErrorShow,
  useForm,
} from '#/shared/designSystem';
import { requiredKey } from '#/shared/designSystem/components/formHeadless/formRequired';
import { formInputIsShown } from '#/shared/designSystem/components/formHeadless/formSubmitErrors';
import { t, translationExists } from '#/shared/localization/t';
import { TradeFormLocation } from '../analytics/tradeCaptureSources';
import { type TradeOrderGap, tradeOrderPlacedShow } from './tradeOrderShortfall';

/** Says why an order wasn't placed, and throws the error on. */
function failureShow<Values>(
  submit: FormSubmit<Values>,
  error: unknown,
  location: TradeFormLocation,
): never {
  if (error instanceof ModalClosedError || apiOutcomeIsUnknown(error)) throw error;
  // Why it wasn't sent is told as for any other action.
  if (error instanceof HttpError && error.tag === 'unsent') throw error;
  const isHandled = formHandleSubmitError(submit, error);
  if (location === TradeFormLocation.Chart) {
    const reason = isApiError(error) ? apiErrorGetMessage(error) : undefined;
    toastErrorShow(reason ?? t('chart.order.notPlaced.text'), {
      shouldPlayHaptic: !isHandled,
      title: t('chart.order.notPlaced.title'),
    });
  } else if (isApiError(error)) {
    const [first] = Object.values(error.data.errors ?? {});
    if (first) toastErrorShow(first[0] ?? '');
  }
  if (isHandled || location === TradeFormLocation.Chart) actionErrorMarkShown(error);
  throw error;
}

/** Names the first field that is wrong. Of an amount and its total, a form may show only one. */
function invalidShow<Values>(form: FormHandle<Values>, isByTotal: boolean): void {
  const fields = Object.entries(form.getAllErrors().fields) as [string, { errors: FormError[] }][];
  const shown = fields.find(([name]) => formInputIsShown(form, name));
  const [name, field] = shown ?? fields[0] ?? [];
  const message = formErrorForField(field?.errors ?? []);
  const label = `trade.form.field.${name === 'amount' && isByTotal ? 'total' : name}`;
  if (message === requiredKey && translationExists(label)) {
    // The field may be empty, or show a paste that can't be read: it says which.
    toastErrorShow(t('trade.form.toast.check', { field: t(label) }), { shouldPlayHaptic: false });
  } else if (message) {
    toastErrorShow(translationExists(message) ? t(message) : message, { shouldPlayHaptic: false });
  }
}

/** The same order isn't placed again by another press, when it was placed and when it may have been. */
function amountClear(submit: unknown, location: TradeFormLocation): void {
  if (location === TradeFormLocation.Chart) return;
  (submit as FormSubmit<{ amount: string }>).formApi.setFieldValue('amount', '');
}

type TradeFormOptions<Values, Order> = {
  action?: Pick<Action, 'isLive' | 'whereToLook'>;
  /** What keeps an order from being sent, by field. */
  check?: (order: Order) => Record<string, string[]> | undefined;
  defaultValues: Values;
  /** Whether the order's amount is money to spend, which its field calls the total. */
  isByTotal?: (order: Order) => boolean;
  /** Resolves with what the order has left undone, if it has. */
  onSubmit: (order: Order) => Promise<TradeOrderGap | undefined>;
  /** In place of a toast that names the first field that is wrong. */
  onSubmitInvalid?: () => void;
};

/**
 * The form of an order: it tells the user what became of each submission. It is submitted with the order
 * that the pressed button showed: its own values may be others by then.
 */
export function useTradeForm<Values, Order>(
  {
    action,
    isByTotal = () => false,
    onSubmit,
    onSubmitInvalid,
    ...options
  }: TradeFormOptions<Values, Order>,
  location: TradeFormLocation = TradeFormLocation.Form,
): FormHandle<Values, Order> {
  return useForm<Values, Order>({
    ...options,
    onSubmit: async (submit) => {
      const placing = (async () => onSubmit(submit.meta))();
      const gap = await placing.catch((error) => {
        if (apiOutcomeIsUnknown(error)) amountClear(submit, location);
        return failureShow(submit as unknown as FormSubmit<Values>, error, location);
      });
      amountClear(submit, location);
      tradeOrderPlacedShow(gap);
    },
    action: {
      unknownTitle: t('trade.form.toast.unknown.title'),
      whereToLook: t('trade.form.toast.unknown.text'),
      isLive: true,
      ...action,
    },
    onSubmitInvalid: (submit) => {
      if (onSubmitInvalid) onSubmitInvalid();
      else invalidShow(submit.formApi as FormHandle<Values>, isByTotal(submit.meta));
    },
  });
}

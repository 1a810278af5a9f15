import { apiErrorGetMessage, isApiError } from '#/shared/api/core/error/apiError';
import {
  type FormError,
  type FormHandle,
  type FormHandleOptions,
  type FormSubmit,
  type FormSubmitMeta,
  formErrorForField,
  formErrorMarkShown,
  formHandleSubmitError,
  ModalClosedError,
  toastErrorShow,
  toastSuccessShow,
  useForm,
} from '#/shared/designSystem';
import { t, translationExists } from '#/shared/localization/t';
import { tradeOrderOutcomeIsUnknown } from '../../core/order/placement/tradeOrderOutcomeIsUnknown';
import { TradeFormLocation } from '../analytics/tradeCaptureSources';

/** Tells the user that an order may or may not have been placed. */
function tradeOrderUnknownShow(): void {
  toastErrorShow(t('trade.form.toast.unknown.text'), {
    title: t('trade.form.toast.unknown.title'),
  });
}

/** Says why an order wasn't placed. What isn't a refusal of the exchange is thrown on. */
function failureShow<Values>(
  submit: FormSubmit<Values>,
  error: unknown,
  location: TradeFormLocation,
): void {
  if (error instanceof ModalClosedError) throw error;
  if (tradeOrderOutcomeIsUnknown(error)) {
    tradeOrderUnknownShow();
    formErrorMarkShown(error);
    if (isApiError(error)) return;
    throw error;
  }
  const isHandled = formHandleSubmitError(submit, error);
  if (location === TradeFormLocation.Chart) {
    const reason = isApiError(error) ? apiErrorGetMessage(error) : undefined;
    toastErrorShow(reason ?? t('chart.order.notPlaced.text'), {
      shouldPlayHaptic: !isHandled,
      title: t('chart.order.notPlaced.title'),
    });
    formErrorMarkShown(error);
  } else if (isApiError(error)) {
    const [first] = Object.values(error.data.errors ?? {});
    if (first) toastErrorShow(first[0] ?? '');
  }
  if (!isHandled) throw error;
}

function invalidShow<Values>(form: FormHandle<Values>): void {
  const fields = Object.values(form.getAllErrors().fields) as { errors: FormError[] }[];
  const message = formErrorForField(fields[0]?.errors ?? []);
  if (message) {
    toastErrorShow(translationExists(message) ? t(message) : message, { shouldPlayHaptic: false });
  }
}

/** The form of an order: it tells the user what became of each submission. */
export function useTradeForm<Values, SubmitMeta = FormSubmitMeta>(
  { onSubmit, onSubmitInvalid, ...options }: FormHandleOptions<Values, SubmitMeta>,
  location: TradeFormLocation = TradeFormLocation.Form,
): FormHandle<Values, SubmitMeta> {
  return useForm<Values, SubmitMeta>({
    ...options,
    onSubmit: async (submit) => {
      try {
        await onSubmit?.(submit);
      } catch (error) {
        failureShow(submit as unknown as FormSubmit<Values>, error, location);
        return;
      }
      toastSuccessShow(t('trade.form.toast.success'));
    },
    onSubmitInvalid: (submit) => {
      if (onSubmitInvalid) onSubmitInvalid(submit);
      else invalidShow(submit.formApi as FormHandle<Values>);
    },
  });
}

/*
 * Shapes convert and dust conversion events and hands them to `captureEvent`. Nothing is stored
 * between calls: a form's flow and source are settled by `convertCaptureMake`, and the result can
 * go straight into the history event. The sending functions each have one fixed event name, and
 * their parameter types say which fields a caller must supply.
 */
import type { CaptureErrorRecord } from '#/shared/capture/core/captureErrorMake';
import { captureEvent } from '#/shared/capture/core/captureRuntime';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { ConvertFlow } from '../../core/ConvertFlow';
import { type ConvertTopUpMethod, ConvertTopUpSource } from '../../core/ConvertTopUpSource';

/** Why a convert form was opened, and from where. */
export type ConvertCapture = { flow: ConvertFlow; source: ConvertTopUpSource };

const CONVERT_CAPTURE_DEFAULT: ConvertCapture = {
  flow: ConvertFlow.Convert,
  source: ConvertTopUpSource.Convert,
};

/**
 * Each field falls back on its own: a flow of `TopUp` with no source gives `TopUp` together with
 * the `Convert` source.
 */
export function convertCaptureMake(
  flow?: ConvertFlow,
  source?: ConvertTopUpSource,
): ConvertCapture {
  return {
    flow: flow ?? CONVERT_CAPTURE_DEFAULT.flow,
    source: source ?? CONVERT_CAPTURE_DEFAULT.source,
  };
}

export const ConvertCaptureTopUpBalanceAction = { Click: 'click' } as const;
export type ConvertCaptureTopUpBalanceAction = EnumValue<typeof ConvertCaptureTopUpBalanceAction>;

export function convertCaptureTopUpBalanceClick(params: {
  action: ConvertCaptureTopUpBalanceAction;
  currency: string | undefined;
  source: ConvertTopUpSource;
}) {
  // The default turns an undefined currency into an explicit null, so the event keeps the key.
  // Fields are picked by name here: one added to the parameters must be added to the call below
  // too.
  const { action, currency = null, source } = params;
  captureEvent('mobile_convert_top_up_balance_click', { action, currency, source });
}

export function convertCaptureTopUpMethodClick(params: {
  currency: string;
  entryPoint: string | undefined;
  method: ConvertTopUpMethod;
  source: ConvertTopUpSource;
}) {
  // Unlike the balance click, the remaining fields pass through `rest`, so a field added to the
  // parameters is sent without another change here.
  const { entryPoint = null, ...rest } = params;
  captureEvent('mobile_convert_top_up_method_click', { ...rest, entryPoint });
}

export function convertCaptureHistoryClick(capture: ConvertCapture) {
  captureEvent('mobile_convert_history_click', capture);
}

export function convertCaptureOfferClick(params: { product: 'auto_invest' }) {
  captureEvent('mobile_convert_offer_click', params);
}

export const ConvertDustCaptureAction = { Entry: 'entry' } as const;
export type ConvertDustCaptureAction = EnumValue<typeof ConvertDustCaptureAction>;

export const ConvertDustCaptureFlow = { OneTime: 'one_time', Weekly: 'weekly' } as const;
export type ConvertDustCaptureFlow = EnumValue<typeof ConvertDustCaptureFlow>;

/**
 * Undefined counts as off. The inferred type, 'on' or 'off', is also what
 * `convertDustCaptureConfirm` accepts, so a new value here widens that event as well.
 */
export function convertDustCaptureAutoConvertValue(isEnabled: boolean | undefined) {
  return isEnabled ? 'on' : 'off';
}

export function convertDustCaptureClick(params: {
  action: ConvertDustCaptureAction;
  /**
   * Null has to be passed when there is no error; the key can't be left out.
   */
  error: CaptureErrorRecord | null;
  source: ConvertDustCaptureFlow | null;
}) {
  captureEvent('mobile_convert_dust_click', params);
}

export function convertDustCaptureConfirm(params: {
  amount: string;
  autoConvert: ReturnType<typeof convertDustCaptureAutoConvertValue>;
  currencyTo: string;
  error: CaptureErrorRecord | null;
  source: ConvertDustCaptureFlow;
  type: ConvertDustCaptureFlow;
}) {
  captureEvent('mobile_convert_dust_confirm', params);
}

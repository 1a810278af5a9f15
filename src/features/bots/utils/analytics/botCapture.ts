/*
 * Sends the analytics events for bots, with one function for each user action so that the event
 * names stay in one place. Plain clicks pass their properties straight on, while actions that can
 * fail go through a helper that converts the thrown value first. A request can be wrapped so that
 * its end is reported without changing what the caller receives.
 */
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import { captureEvent } from '#/shared/capture/core/captureRuntime';

/**
 * Taken from the signature of `captureEvent`, so it follows changes there; without null and
 * undefined, callers have to pass properties.
 */
type Props = NonNullable<Parameters<typeof captureEvent>[1]>;

/** `error` is what was thrown, or null after a success. */
type Outcome = Record<string, unknown> & { error: unknown };

/**
 * The raw error is split off so that only its converted form is sent. The `error` key is set after
 * a success too, made from null.
 */
function outcomeCapture(name: string, { error, ...props }: Outcome): void {
  captureEvent(name, { ...props, error: captureErrorMake(error) });
}

/** Reports how a request ended, and passes on its answer or its failure. */
export async function botCaptureOutcome<Result>(
  request: Promise<Result>,
  report: (error: unknown) => void,
): Promise<Result> {
  // The rethrow keeps the failure visible to the caller and also skips the success report below.
  // That report stands outside the handler, so an exception from it isn't reported as a failed
  // request.
  const result = await request.catch((error: unknown) => {
    report(error);
    throw error;
  });
  report(null);
  return result;
}

/**
 * The source is fixed, so a call from any other place would be counted under `my_bots` as well.
 */
export function botCaptureNewClick() {
  captureEvent('mobile_trade_bots_new_click', { sourceType: 'my_bots' });
}

export function botCaptureTemplateClick(props: Props) {
  captureEvent('mobile_trade_bots_template_click', props);
}

export function botCaptureStrategySelect(props: Props) {
  captureEvent('mobile_trade_bots_strategy_select', props);
}

export function botCaptureTermsDecline(props: Props) {
  captureEvent('mobile_trade_bots_terms_decline', props);
}

export function botCaptureCreateConfirm(props: Props) {
  captureEvent('mobile_trade_bots_create_confirm', props);
}

export function botCaptureDetailsClick(props: Props) {
  captureEvent('mobile_trade_bots_details_click', props);
}

export function botCaptureShareClick(props: Props) {
  captureEvent('mobile_trade_bots_share_click', props);
}

export function botCaptureHistoryClick(props: Props) {
  captureEvent('mobile_trade_bots_history_click', props);
}

/**
 * Serves two sets of tabs: the list of bots sends only `tab`, the details screen adds the market,
 * the id and the type.
 */
export function botCaptureTabsClick(props: Props) {
  captureEvent('mobile_trade_bots_tab_click', props);
}

export function botCapturePreviewClick(props: Outcome) {
  outcomeCapture('mobile_trade_bots_preview_click', props);
}

export function botCaptureCreateClick(props: Outcome) {
  outcomeCapture('mobile_trade_bots_create_click', props);
}

export function botCaptureReplicateClick(props: Outcome) {
  outcomeCapture('mobile_trade_bots_replicate_click', props);
}

export function botCaptureStopConfirm(props: Outcome) {
  outcomeCapture('mobile_trade_bots_stop_confirm', props);
}

export function botCaptureWithdrawConfirm(props: Outcome) {
  outcomeCapture('mobile_trade_bots_withdraw_confirm', props);
}

export function botCaptureIncreaseConfirm(props: Outcome) {
  outcomeCapture('mobile_trade_bots_increase_confirm', props);
}

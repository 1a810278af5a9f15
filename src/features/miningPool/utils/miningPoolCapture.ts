// No event carries a link's id or a payout address.
import { captureEvent } from '#/shared/capture/core/captureRuntime';

/**
 * Returns a function, so the event is sent when that is called and not when the module loads.
 * Arguments are dropped, which lets it serve directly as a press handler.
 */
const bare = (name: string) => () => captureEvent(`mobile_mining_pool_${name}`);

/**
 * The event's name is the common prefix plus this string: 'mobile_mining_pool_account_create'. It
 * can differ in wording from the constant.
 */
export const miningPoolCaptureAccountCreated = bare('account_create');
export const miningPoolCaptureChangeCurrency = bare('currency_change');
export const miningPoolCaptureDashboardAccount = bare('dashboard_account_click');
export const miningPoolCaptureDestinationUpdate = bare('destination_update');
export const miningPoolCaptureManageAccountDeleted = bare('account_delete');
export const miningPoolCaptureManageAccountOpen = bare('account_manage_click');
export const miningPoolCaptureOverviewFAQ = bare('overview_faq_click');
export const miningPoolCaptureSwitchAccounts = bare('account_switch');
export const miningPoolCaptureWatcherLinkEdited = bare('watcher_link_edit');
export const miningPoolCaptureWatcherLinkLimitReached = bare('watcher_link_limit');

/**
 * Sends the number of workers, not their names.
 */
export function miningPoolCaptureConnectWorkers(fields: {
  rewardScheme: string;
  workers: number;
}): void {
  captureEvent('mobile_mining_pool_connect_workers_click', fields);
}

/**
 * The level is a string and is sent apart from its unit.
 */
export function miningPoolCaptureSetAlertLimit(fields: {
  allWorkers: boolean;
  limitLevel: string;
  unit: string;
}): void {
  captureEvent('mobile_mining_pool_alert_set', fields);
}

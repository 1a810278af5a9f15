/*
 * Reports how support is used. The type says whose support is on screen and is worked out from the
 * loaded info and the chosen tab; the action says what was pressed. Both go into one widget event,
 * while help asked about a transaction has an event of its own.
 */
import { captureEvent } from '#/shared/capture/core/captureRuntime';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import {
  type SupportInfo,
  supportInfoHasManager,
  supportInfoHasMultipleManagers,
} from '../core/api/support';
import { SupportManagerTab, SupportTransactionType } from '../core/supportEnums';
import type { SupportTransaction } from '../core/supportTransaction';

/** Whose support the user is talking to. */
export const SupportCaptureType = {
  Affiliate: 'personal_affiliate_program',
  Regular: 'global_zendesk',
  Vip: 'personal_vip_program',
} as const;
export type SupportCaptureType = EnumValue<typeof SupportCaptureType>;

/**
 * The values are sent as they are in the event's `action`, so a changed string splits the figures
 * for that action.
 */
export const SupportCaptureAction = {
  Calendly: 'book_calendly',
  EmailClick: 'email_click',
  EmailCopy: 'email_copy',
  HelpCenter: 'help_center',
  Open: 'open',
  PhoneCall: 'phone_call',
  PhoneCopy: 'phone_copy',
  SwitchType: 'switch_support_type',
  Telegram: 'telegram',
  TicketCreate: 'new_ticket',
  TicketList: 'ticket_list',
  WhatsApp: 'whatsapp',
  Zendesk: 'instant_chat',
} as const;
export type SupportCaptureAction = EnumValue<typeof SupportCaptureAction>;

export function supportCaptureTypeMake(
  tab: SupportManagerTab | undefined,
  info: SupportInfo | undefined,
): SupportCaptureType {
  // Covers both info that hasn't loaded and a user without a manager.
  if (!info || !supportInfoHasManager(info)) return SupportCaptureType.Regular;
  // The tab matters only with several managers; otherwise the one that exists decides. A lone
  // affiliate manager gives `Affiliate` even when the tab is `Vip`, and several managers with an
  // undefined tab give `Vip`.
  const isAffiliate = supportInfoHasMultipleManagers(info)
    ? tab === SupportManagerTab.Affiliate
    : !info.vipManager;
  return isAffiliate ? SupportCaptureType.Affiliate : SupportCaptureType.Vip;
}

export function supportCaptureAction(type: SupportCaptureType, action: SupportCaptureAction): void {
  captureEvent('mobile_support_widget_click', { action, type });
}

export function supportCaptureTransactionHelpClick({ id, type }: SupportTransaction): void {
  const source = type === SupportTransactionType.ZephraCard ? 'zephra' : 'history';
  // An empty id is sent as null.
  captureEvent('mobile_support_transaction_help_click', { source, txId: id || null, type });
}

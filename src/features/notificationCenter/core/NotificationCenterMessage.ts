import type { EnumValue } from '#/shared/other/core/EnumValue';
/** The tabs of the notification centre, in the order in which they are shown. */
export const NotificationCenterTabs = {
  All: 'all',
  Activity: 'activity',
  Transactions: 'transactions',
  Security: 'security',
  Trade: 'trade',
  System: 'system',
  Cards: 'cards',
  MiningPool: 'miningPool',
} as const;
export type NotificationCenterTabs = EnumValue<typeof NotificationCenterTabs>;

/** A message that the exchange has sent to the user. */
export type NotificationCenterMessage = {
  id: string;
  tab: Exclude<NotificationCenterTabs, typeof NotificationCenterTabs.All>;
  title: string;
  text: string;
  date: Date;
  isReaded?: boolean;
  /** The link to what it tells of, as its push has it. */
  route?: string;
};

/** The messages of one tab, in their order. */
export function notificationCenterTabMessages(
  messages: NotificationCenterMessage[],
  tab: NotificationCenterTabs,
): NotificationCenterMessage[] {
  return tab === NotificationCenterTabs.All
    ? messages
    : messages.filter((message) => message.tab === tab);
}

export function notificationCenterUnreadCount(
  messages: NotificationCenterMessage[],
  tab: NotificationCenterTabs,
): number {
  return notificationCenterTabMessages(messages, tab).filter(({ isReaded }) => !isReaded).length;
}

import { createStore } from 'zustand/vanilla';
import type { EnumValue } from '#/shared/other/core/EnumValue';

export const NotificationCenterDisplay = {
  All: 'all',
  Unread: 'unread',
} as const;
export type NotificationCenterDisplay = EnumValue<typeof NotificationCenterDisplay>;

/** How the notification centre shows its messages, for as long as the app runs. */
export const notificationCenterStore = createStore<{ display: NotificationCenterDisplay }>(() => ({
  display: NotificationCenterDisplay.All,
}));

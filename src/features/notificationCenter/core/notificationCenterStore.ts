import { createStore } from 'zustand/vanilla';

export enum NotificationCenterDisplay {
  All = 'all',
  Unread = 'unread',
}

/** How the notification centre shows its messages, for as long as the app runs. */
export const notificationCenterStore = createStore(() => ({
  display: NotificationCenterDisplay.All,
}));

/*
 * Remembers the marketing topic of this phone, with null for none. Deleting the push token sets it
 * back to null, because the token's topics end with it.
 */
import { storeCreate } from '#/shared/other/core/store/storeCreate';

type NotificationsState = {
  /** The topic that this phone is subscribed to. */
  marketingTopic: string | null;
  actions: { setMarketingTopic: (topic: string | null) => void };
};

export const notificationsStore = storeCreate<NotificationsState>(
  (set) => ({
    marketingTopic: null,
    actions: { setMarketingTopic: (marketingTopic) => set({ marketingTopic }) },
  }),
  { name: 'notificationsStore' },
);

export function notificationsStoreActions(): NotificationsState['actions'] {
  return notificationsStore.getState().actions;
}

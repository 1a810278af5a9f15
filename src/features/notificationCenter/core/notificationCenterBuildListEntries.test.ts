/*
 * Checks the list entries and the unread counts on one shared set of messages, ordered newest
 * first as the entry builder needs.
 */
import {
  type NotificationCenterMessage,
  NotificationCenterTabs,
  notificationCenterUnreadCount,
} from './NotificationCenterMessage';
import { notificationCenterBuildListEntries } from './notificationCenterBuildListEntries';

/**
 * The cast allows a message without title and text, which neither function reads.
 */
const message = (id: string, date: Date, fields: Partial<NotificationCenterMessage> = {}) =>
  ({ id, date, tab: 'trade', ...fields }) as NotificationCenterMessage;

/**
 * Month 2 is March. By the clock b and c are only two hours apart but on different days, while a
 * and b are 22 hours apart on the same day, so grouping must go by calendar day.
 */
const messages = [
  message('a', new Date(2025, 2, 17, 23)),
  message('b', new Date(2025, 2, 17, 1), { isReaded: true }),
  message('c', new Date(2025, 2, 16, 23), { tab: NotificationCenterTabs.Cards }),
];

test('each day’s label stands above its messages', () => {
  const entries = notificationCenterBuildListEntries(messages);
  expect(entries.map((entry) => ('label' in entry ? entry.label : entry.message.id))).toEqual([
    '17\u00a0Mar\u00a02025',
    'a',
    'b',
    '16\u00a0Mar\u00a02025',
    'c',
  ]);
});

test('unread messages are counted by tab', () => {
  const { All, Trade, System } = NotificationCenterTabs;
  const counts = [All, Trade, System].map((tab) => notificationCenterUnreadCount(messages, tab));
  // All counts a and c, as b is read; Trade is left with a, and System has no messages.
  expect(counts).toEqual([2, 1, 0]);
});

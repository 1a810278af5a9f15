/*
 * Flattens ordered messages into one list in which a label opens each day. A day is told by its
 * formatted label, so two messages belong together when their labels are equal.
 */
import { dateFormat } from '#/shared/time/dateFormat';
import { TimeUnit } from '#/shared/time/TimeUnit';
import type { NotificationCenterMessage } from './NotificationCenterMessage';

export type NotificationCenterEntry =
  | { type: 'separator'; id: string; label: string }
  | { type: 'message'; message: NotificationCenterMessage };

/** Puts a day's label above its messages, which must be ordered by date. */
export function notificationCenterBuildListEntries(
  messages: NotificationCenterMessage[],
): NotificationCenterEntry[] {
  const entries: NotificationCenterEntry[] = [];
  let lastLabel = '';
  // Only the previous label is compared: messages of 17, 17 and 16 March give label, message,
  // message, label, message. Were a day split up, its label would appear twice with the same id,
  // which the list uses as a key.
  for (const message of messages) {
    const label = dateFormat(message.date, { unit: TimeUnit.Day });
    if (label !== lastLabel) {
      entries.push({ type: 'separator', id: `separator-${label}`, label });
      lastLabel = label;
    }
    entries.push({ type: 'message', message });
  }
  return entries;
}

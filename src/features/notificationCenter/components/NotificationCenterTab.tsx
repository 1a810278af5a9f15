/*
 * Draws one tab's filter with its title and, when there is something to count, a counter.
 */
import { TabFilter } from '#/shared/designSystem';
import type { NotificationCenterTabs } from '../core/NotificationCenterMessage';

type NotificationCenterTabProps = { title: string; count: number; value: NotificationCenterTabs };

/**
 * The comparison gives false for a zero count, where a bare count would hand React a 0 to render.
 */
export function NotificationCenterTab({ title, count, value }: NotificationCenterTabProps) {
  return (
    <TabFilter value={value}>
      <TabFilter.Title>{title}</TabFilter.Title>
      {count > 0 && <TabFilter.Counter count={count} maxDigits={2} />}
    </TabFilter>
  );
}

/*
 * Reads the notification settings from the exchange and arranges them as titled groups for the
 * screen. The toggle mutation edits this same cached list of groups, so both depend on its shape.
 */
import { httpReadRecords } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { DURATION_ZERO } from '#/shared/time/duration';

/** One kind of notification that the user can have or not. */
export type NotificationSetting = {
  /**
   * The toggle finds a setting by this name; if two share it, only the first one found is
   * switched.
   */
  name: string;
  active: boolean;
  title?: string;
  description?: string;
  group_title: string;
  /** The highest comes first. */
  group_priority: number;
};

export type NotificationSettingsGroup = [title: string, settings: NotificationSetting[]];

export function notificationsQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(notificationsQuery),
    queryFn: async (context) => {
      const data = await httpReadRecords<NotificationSetting>(context, '/v2/notifications', [
        'active',
        'group_title',
        'name',
      ]);
      return notificationsGroup(data);
    },
    staleTime: DURATION_ZERO,
  });
}

function notificationsGroup(settings: NotificationSetting[]): NotificationSettingsGroup[] {
  const groups = new Map<string, NotificationSetting[]>();
  // Sorts a copy, as sort changes its array. A Map keeps the order of insertion, so a group stands
  // where its highest setting puts it, and equal priorities keep the order they came in.
  for (const setting of [...settings].sort((a, b) => b.group_priority - a.group_priority)) {
    const { group_title: title } = setting;
    groups.set(title, [...(groups.get(title) ?? []), setting]);
  }
  return [...groups];
}

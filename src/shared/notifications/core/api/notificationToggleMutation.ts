import { httpPost } from '#/shared/api/core/http/httpPost';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { type NotificationSettingsGroup, notificationsQuery } from './notificationsQuery';

type NotificationToggle = { notifications: { name: string; active: boolean }[] };

/** Switches kinds of notifications: at once on the screen, and back when the exchange refuses. */
export function notificationToggleMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(notificationToggleMutation),
    mutationFn: async (toggle: NotificationToggle) => {
      const config = notificationsQuery();
      // An answer on its way would bring the old switches back.
      await queryClient.cancelQueries({ queryKey: config.queryKey });
      const before = queryGet(config);
      queryUpdate(config, (groups) => notificationsApply(groups, toggle));
      try {
        await httpPost('/v2/notifications', toggle);
      } catch (error) {
        queryUpdate(config, (groups) =>
          notificationsApply(groups, toggleUndo(toggle, before ?? [], groups)),
        );
        throw error;
      }
    },
    changes: [notificationsQuery],
  });
}

/** The settings with the asked-for kinds switched. What doesn't change stays the same record. */
function notificationsApply(
  groups: NotificationSettingsGroup[],
  { notifications }: NotificationToggle,
): NotificationSettingsGroup[] {
  const result = [...groups];
  for (const { name, active } of notifications) {
    const index = result.findIndex(([, settings]) => settings.some((one) => one.name === name));
    const group = result[index];
    if (group) {
      const [title, settings] = group;
      const first = settings.find((setting) => setting.name === name);
      result[index] = [title, settings.map((one) => (one === first ? { ...one, active } : one))];
    }
  }
  return result;
}

/** Takes back only this toggle's own switches, and only where no later toggle moved them. */
function toggleUndo(
  { notifications }: NotificationToggle,
  before: NotificationSettingsGroup[],
  now: NotificationSettingsGroup[],
): NotificationToggle {
  return {
    notifications: notifications.flatMap(({ name, active }) => {
      const previous = settingFind(before, name)?.active;
      const isOurs = settingFind(now, name)?.active === active;
      return previous !== undefined && isOurs ? [{ name, active: previous }] : [];
    }),
  };
}

function settingFind(groups: NotificationSettingsGroup[], name: string) {
  return groups.flatMap(([, settings]) => settings).find((setting) => setting.name === name);
}

/*
 * Shows the notification settings as titled groups of toggles and sends each change as soon as a
 * toggle is moved. The groups come from a query as pairs of a title and its settings. A toggle
 * takes its position from that data and not from local state, so it follows what the query holds.
 */
import { Fragment, useState } from 'react';
import { NotificationCenterPhoneSettings } from '#/features/notificationCenter/components/NotificationCenterPhoneSettings';
import { actionErrorReport } from '#/shared/action/actionErrorReport';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonPrimary,
  ButtonRetry,
  Row,
  RowToggle,
  Screen,
  ScreenStateLoading,
  ScreenStateNotAuthorized,
  ScreenStateNotFound,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import {
  type NotificationSetting,
  notificationsQuery,
} from '#/shared/notifications/core/api/notificationsQuery';
import { notificationToggleMutation } from '#/shared/notifications/core/api/notificationToggleMutation';
import { useNotificationsHasPermission } from '#/shared/notifications/useNotificationsHasPermission';

/** Chooses what the exchange notifies the user about. */
export function NotificationsScreen() {
  const isLoggedIn = useIsLoggedIn();
  // Closing the notice is remembered only while the screen is mounted.
  const [isNoticeClosed, setIsNoticeClosed] = useState(false);
  const { data: hasPermission } = useNotificationsHasPermission();
  const { data: groups, isError, refetch } = useQuery(notificationsQuery());
  // Stands below the hooks, which must run on every render, and above the data checks, so a user
  // who is logged out is not shown an error or a loader.
  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  // The error state with its retry button is for a first load that failed; groups already loaded
  // stay on screen when a later refetch fails.
  if (!groups) {
    return isError ? (
      <ScreenStateNotFound
        text={t('global.checkConnection')}
        title={t('notifications.error.title')}
      >
        <ButtonRetry Button={ButtonPrimary} onPress={refetch} />
      </ScreenStateNotFound>
    ) : (
      <ScreenStateLoading />
    );
  }
  // The notice needs an exact false, so an unknown permission does not show it. The heading's
  // margin of -12 takes back half of the container's gap of 24, which leaves 12 between a title
  // and its rows; this works because the Fragment adds no view of its own around them.
  return (
    <Screen testID="NotificationsScreen">
      <Screen.Content withRefresh contentContainerStyle={{ gap: 24 }}>
        {hasPermission === false && !isNoticeClosed && (
          <NotificationCenterPhoneSettings onClose={() => setIsNoticeClosed(true)} />
        )}
        {groups.length === 0 && <Text variant="body-l">{t('notifications.empty.title')}</Text>}
        {groups.map(([title, settings]) => (
          <Fragment key={title}>
            <Text.Heading variant="h4" style={{ marginBottom: -12 }}>
              {title}
            </Text.Heading>
            <Row.Container backgroundColor="bgLayer1">
              {settings.map((setting) => (
                <SettingRow key={setting.name} setting={setting} />
              ))}
            </Row.Container>
          </Fragment>
        ))}
      </Screen.Content>
    </Screen>
  );
}

/**
 * The name stands in for a missing title, and it is also what identifies the setting in the
 * mutation.
 */
function SettingRow({ setting: { name, title, active } }: { setting: NotificationSetting }) {
  return (
    <RowToggle
      onValueChange={(value) => settingSwitch(name, value)}
      testID={`Notifications/${name}`}
      title={title ?? name}
      value={active}
    />
  );
}

/**
 * Catches its own failure, because the toggle's handler does not wait for the promise and a
 * refusal would otherwise go unhandled.
 */
async function settingSwitch(name: string, active: boolean): Promise<void> {
  try {
    await mutationExecute(notificationToggleMutation(), { notifications: [{ name, active }] });
  } catch (error) {
    actionErrorReport(error);
  }
}

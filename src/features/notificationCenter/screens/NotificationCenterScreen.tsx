// Not used yet: for the group of this feature, which has no screen so far.
import { useState } from 'react';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  BaseTab,
  Screen,
  ScreenStateLoading,
  ScreenStateNotAuthorized,
  TabFilter,
  TabPager,
  useStore,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { NavigationErrorState } from '#/shared/navigation/components/NavigationErrorState';
import { systemHeaderPart } from '#/shared/navigation/core/systemHeaderPart';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useNotificationsHasPermission } from '#/shared/notifications/useNotificationsHasPermission';
import { NotificationCenterHeaderButtons } from '../components/NotificationCenterHeaderButtons';
import { NotificationCenterList } from '../components/NotificationCenterList';
import { NotificationCenterPhoneSettings } from '../components/NotificationCenterPhoneSettings';
import { NotificationCenterTab } from '../components/NotificationCenterTab';
import { notificationCenterMessagesQuery } from '../core/api/notificationCenterMessagesQuery';
import {
  NotificationCenterTabs,
  notificationCenterUnreadCount,
} from '../core/NotificationCenterMessage';
import {
  NotificationCenterDisplay,
  notificationCenterStore,
} from '../core/notificationCenterStore';

/**
 * The filters and the pages are both built from this list, so they share one order.
 */
const tabs = Object.values(NotificationCenterTabs);

/** What the exchange has written to the user. */
export function NotificationCenterScreen() {
  const navigation = useNavigation();
  // One state drives both the filter bar and the pager, and both report to it, so a change in one
  // moves the other.
  const [tab, setTab] = useState(NotificationCenterTabs.All);
  // Lasts as long as the screen is mounted; when it is opened anew, the notice can show again.
  const [isNoticeClosed, setIsNoticeClosed] = useState(false);
  // May still be undefined while the permission is being read. The notice is therefore tied to an
  // exact false, so that it does not flash up before the answer is known.
  const { data: hasPermission } = useNotificationsHasPermission();
  const isLoggedIn = useIsLoggedIn();
  const { data: messages, isError, refetch } = useQuery(notificationCenterMessagesQuery());
  const { display } = useStore(notificationCenterStore);

  // This and the hooks above must stay before the early returns, because React needs the same
  // hooks in the same order on every render.
  useNavigationOptions(navigation, {
    headerTitle: t('notificationCenter.title'),
    headerRight: systemHeaderPart(<NotificationCenterHeaderButtons />),
  });

  // Tested first, so a user who is logged out sees neither messages loaded earlier nor a loading
  // error.
  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  // Loaded messages win over an error: a failed refetch leaves the list in place, and the error
  // state appears only when there is nothing to show.
  if (!messages) {
    return isError ? (
      <NavigationErrorState Screen={Screen} onRetry={refetch} />
    ) : (
      <ScreenStateLoading />
    );
  }
  // Narrows the lists but not the input of the counters, which count unread messages in either
  // case. With five messages, two of them unread, the All tab lists five or two, and its counter
  // says 2 both times.
  const shown =
    display === NotificationCenterDisplay.Unread
      ? messages.filter(({ isReaded }) => !isReaded)
      : messages;

  // Each page gets the same messages and filters them by its own tab.
  return (
    <Screen style={{ gap: 12 }} testID="NotificationCenterScreen">
      {hasPermission === false && !isNoticeClosed && (
        <NotificationCenterPhoneSettings onClose={() => setIsNoticeClosed(true)} />
      )}
      <TabFilter.Container onValueChange={(value) => setTab(value)} selectedValue={tab} size="m">
        {tabs.map((value) => (
          <NotificationCenterTab
            count={notificationCenterUnreadCount(messages, value)}
            key={value}
            title={t(`notificationCenter.tab.${value}`)}
            value={value}
          />
        ))}
      </TabFilter.Container>
      <TabPager selectedValue={tab} onValueChange={setTab}>
        {tabs.map((value) => (
          <BaseTab key={value} tab={value}>
            <NotificationCenterList messages={shown} tab={value} />
          </BaseTab>
        ))}
      </TabPager>
    </Screen>
  );
}

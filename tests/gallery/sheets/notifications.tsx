/*
 * Shows the notification settings, the notification center and the date range modal inside a
 * working navigator, with data written straight into the query cache. `prepare` sets a session and
 * fills two queries while `Sheet` renders for the first time, so the screens find their data when
 * they mount. `Start` then leads to the two routes by name and opens the modal through
 * `modalPresent`, which is why the stack sits inside `ModalProvider`.
 */
import { NavigationContainer } from '@react-navigation/native';
import { useState } from 'react';
import { ApiContext } from '#/app/context/ApiContext';
import { notificationCenterMessagesQuery } from '#/features/notificationCenter/core/api/notificationCenterMessagesQuery';
import {
  type NotificationCenterMessage,
  NotificationCenterTabs,
} from '#/features/notificationCenter/core/NotificationCenterMessage';
import { NotificationCenterScreen } from '#/features/notificationCenter/screens/NotificationCenterScreen';
import { notificationsGroup } from '#/features/notifications/notificationsGroup';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { apiStoreActions } from '#/shared/api/core/session/apiStore';
import { captureInit } from '#/shared/capture/core/captureRuntime';
import { ButtonPrimary, ButtonSimple, ModalProvider, Screen } from '#/shared/designSystem';
import { modalPresent } from '#/shared/designSystem/store/modal/modalPresent';
import { t } from '#/shared/localization/t';
import { Stack } from '#/shared/navigation/components/stack/Stack';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationDefaultOptions } from '#/shared/navigation/core/useNavigationDefaultOptions';
import { notificationsQuery } from '#/shared/notifications/core/api/notificationsQuery';
import { noop } from '#/shared/other/core/noop';
import { DateRangeSelectModal } from '#/shared/time/DateRangeSelectModal';
import { madeUpRoute } from '../../madeUpRoute';

/**
 * Builds a message dated `hours` before 12:00 UTC on 17 March 2025. `Date.UTC` accepts hours below
 * zero and rolls back a day: 2 gives 10:00 on the 17th, while 26 gives hour -14, which is 10:00 on
 * the 16th. Fixed dates keep the data the same on each run. The cast skips the check for fields
 * that are not filled in here.
 */
const message = (id: string, hours: number, title: string, text: string, isReaded = false) =>
  ({
    id,
    tab: NotificationCenterTabs.Trade,
    title,
    text,
    isReaded,
    date: new Date(Date.UTC(2025, 2, 17, 12 - hours)),
  }) as NotificationCenterMessage;

const setting = (name: string, title: string, active: boolean) => ({
  name,
  title,
  active,
  group_title: '',
  group_priority: 1,
});

/**
 * Must run before the screens mount, since it writes the cache entries they are meant to show. It
 * returns nothing and works by its effects on shared stores.
 */
function prepare() {
  captureInit({ onEvent: noop, onException: () => 'id', onLog: noop });
  apiStoreActions().setSession({ externalId: 'ada', mainAccountExternalId: null, type: 'main' });
  queryUpdate(notificationCenterMessagesQuery(), [
    message('1', 0, 'Order filled', 'You bought 0.25 BTC for 15,120.50 USDT.'),
    message('2', 2, 'Deposit received', '500 USDT arrived in your main balance.', true),
    message(
      '3',
      26,
      'New sign-in',
      'Chrome on Android, Kyiv. Wasn’t that you? Change your password.',
    ),
  ]);
  // The value is a list of pairs, a group heading followed by its settings, and not an object
  // keyed by heading. Both groups mix at least two rows, and one setting is off so that both
  // toggle states appear.
  queryUpdate(notificationsQuery(), [
    [
      'Account',
      [setting('login', 'New logins', true), setting('security', 'Security changes', true)],
    ],
    ['Trading', [setting('order', 'Filled orders', false), setting('call', 'Margin calls', true)]],
  ]);
}

function Start() {
  const navigation = useNavigation();
  // One string serves as route name, test id and label, so it has to match a registered route
  // exactly.
  const open = (name: string) => (
    <ButtonSimple
      Button={ButtonPrimary}
      onPress={() => navigation.navigate(madeUpRoute(name))}
      testID={name}
      text={name}
    />
  );
  return (
    <Screen>
      <Screen.Content contentContainerStyle={{ gap: 12 }}>
        {open('Notifications')}
        {open('NotificationCenter')}
        <ButtonSimple
          Button={ButtonPrimary}
          onPress={() => modalPresent(DateRangeSelectModal, {}).catch(noop)}
          testID="Dates"
          text="Dates"
        />
      </Screen.Content>
    </Screen>
  );
}

export default function Sheet() {
  // The lazy initializer of `useState` runs `prepare` synchronously during the first render,
  // before any child renders, and not again on later renders. An effect would come too late for
  // the children's first render. The state value itself is undefined and ignored.
  useState(prepare);
  // `useNavigationDefaultOptions` is called by `Sheet` itself, although it is written inside the
  // tree, so it cannot read context from the providers opened here.
  return (
    <ApiContext>
      <NavigationContainer>
        <ModalProvider>
          <Stack.Navigator screenOptions={useNavigationDefaultOptions()}>
            {stackScreen({ name: madeUpRoute('Start'), getComponent: () => Start })}
            {notificationsGroup({ features: {}, t })}
            {stackScreen({
              name: madeUpRoute('NotificationCenter'),
              getComponent: () => NotificationCenterScreen,
            })}
          </Stack.Navigator>
        </ModalProvider>
      </NavigationContainer>
    </ApiContext>
  );
}

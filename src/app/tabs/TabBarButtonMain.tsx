/*
 * Draws the Home tab's button and, for a signed-in user, opens the sub-account menu from it on a
 * long press. Ordinary presses go through the props handed in by the tab bar. The button's ref is
 * what the popover is placed against, so it has to stay on the Pressable itself.
 */
import { type RefObject, useRef } from 'react';
import type { View } from 'react-native';
import { subAccountListQuery } from '#/features/account/core/api/subAccount/subAccountListQuery';
import { apiErrorShowToast } from '#/shared/api/core/error/apiErrorShowToast';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { ModalClosedError, Pressable, popoverPresent, toastErrorShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { TabBarButtonProps } from '#/shared/navigation/tab/TabScreenOptions';
import { TAB_BAR_ICON_SIZE } from '#/shared/navigation/tab/tabBarConstants';
import { TabBarIconHome } from './icons/TabBarIconHome';

const LONG_PRESS_DELAY = 250;

/**
 * A list already in the cache is used as it is; otherwise it is fetched once, without retries, so
 * that a held button gets a quick answer. The popover opens only when both the code and the list
 * are there.
 */
async function menuOpen(button: RefObject<View | null>): Promise<void> {
  try {
    // The menu's code comes while the list does.
    const [{ TabBarSubAccountMenu }] = await Promise.all([
      import('./TabBarSubAccountMenu'),
      queryGet(subAccountListQuery()) ?? queryFetch(subAccountListQuery(), { retry: false }),
    ]);
    await popoverPresent(TabBarSubAccountMenu, {}, { from: button, arrowColor: 'bgLayer2' });
  } catch (error) {
    // A closed menu is no failure, and an error that already got its own toast must not get a
    // second one.
    if (error instanceof ModalClosedError || apiErrorShowToast(error)) return;
    toastErrorShow(t('tabs.accounts.failed'));
  }
}

/** The Home tab's button. Held down, it offers the user's sub-accounts. */
export function TabBarButtonMain({ children, ...props }: TabBarButtonProps) {
  const isLoggedIn = useIsLoggedIn();
  const button = useRef<View>(null);

  return (
    <Pressable
      {...props}
      ref={button}
      delayLongPress={LONG_PRESS_DELAY}
      onLongPress={isLoggedIn ? () => menuOpen(button) : undefined}
    >
      <TabBarIconHome size={TAB_BAR_ICON_SIZE} />
      {children}
    </Pressable>
  );
}

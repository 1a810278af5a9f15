import { useEffect } from 'react';
import { isLoggedIn } from '#/shared/api/core/session/apiSession';
import { toastInfoShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

/** Closes the calling screen when a link has opened it for somebody who is logged in. */
export function useGuestsOnly(): void {
  const navigation = useNavigation();
  // biome-ignore lint/correctness/useExhaustiveDependencies: who logs in on this screen is led on by the sign-in.
  useEffect(() => {
    if (!isLoggedIn()) return;
    navigation.goBack();
    toastInfoShow(t('auth.landing.loggedIn'));
  }, []);
}

import { useFocusEffect } from '@react-navigation/native';
import { backButtonListen } from '#/platform/backButton';
import { always } from '#/shared/other/core/always';

const backButtonDisable = () => backButtonListen(always);

// Not used yet: for screens that the back button must not leave.
/** The phone's back button does nothing while the calling screen is in front. */
export function useDisableBack(): void {
  useFocusEffect(backButtonDisable);
}

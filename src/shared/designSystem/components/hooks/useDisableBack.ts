import { useFocusEffect } from '@react-navigation/native';
import { backButtonListen } from '#/platform/backButton';
import { always } from '#/shared/other/core/always';

const backButtonDisable = () => backButtonListen(always);

/** The phone's back button does nothing while the calling screen is in front. */
export function useDisableBack(): void {
  useFocusEffect(backButtonDisable);
}

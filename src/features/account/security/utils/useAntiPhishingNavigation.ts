import { useStore } from '#/shared/designSystem';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { antiPhishingStore } from '../core/antiPhishingStore';

/** Gives what opens the anti-phishing code: the first time with its introduction. */
export function useAntiPhishingNavigation(): () => void {
  const navigation = useNavigation();
  const { wasLandingScreenShown } = useStore(antiPhishingStore);
  return () =>
    wasLandingScreenShown
      ? navigation.navigate('AntiPhishingMain')
      : navigation.navigate('AntiPhishingLanding', { hideActionButton: false });
}

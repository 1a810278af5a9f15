import { useEffect, useState } from 'react';
import { type Live, liveMake } from '#/shared/other/core/live';
import { useNavigation } from './useNavigation';

/** Milliseconds after which a screen counts as arrived, whatever the navigator tells. */
const TRANSITION_MAX = 1000;

/** True once the screen's opening transition has ended. */
export function useNavigationIsTransitioned(): Live<boolean> {
  const navigation = useNavigation();
  // Pages of a tab bar don't move.
  const [isInTabs] = useState(() => (navigation.getState()?.type as string) === 'tab');
  const [isTransitioned] = useState(() => liveMake(isInTabs));

  useEffect(() => {
    if (isInTabs) return undefined;
    const arrive = () => isTransitioned.set(navigation.isFocused());
    const timer = setTimeout(arrive, TRANSITION_MAX);
    const stopStart = navigation.addListener('transitionStart', () => isTransitioned.set(false));
    const stopEnd = navigation.addListener('transitionEnd', arrive);
    return () => {
      clearTimeout(timer);
      stopStart();
      stopEnd();
    };
  }, [isInTabs, isTransitioned, navigation]);

  return isTransitioned;
}

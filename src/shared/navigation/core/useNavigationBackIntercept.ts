import { usePreventRemove } from '@react-navigation/native';
import { type RefObject, useEffect, useRef } from 'react';
import { navigationSetOptions } from './navigationSetOptions';
import { useNavigation } from './useNavigation';

const BACK_ACTIONS = ['GO_BACK', 'POP'];

function passRun(isPassing: RefObject<boolean>, action: () => unknown): void {
  isPassing.current = true;
  try {
    action();
  } finally {
    isPassing.current = false;
  }
}

/**
 * While active, `onBack` runs in place of leaving the screen by any way back; a reset or another
 * screen in its place goes through. Returns, and hands to `onBack`, the way to leave without asking.
 */
export function useNavigationBackIntercept(
  isActive: boolean,
  onBack: (leave: () => void) => unknown,
  gestureEnabled = true,
): () => void {
  const navigation = useNavigation();
  const isPassing = useRef(false);

  const pass = (action: () => unknown) => passRun(isPassing, action);

  const leave = () => pass(() => navigation.goBack());

  useEffect(() => {
    if (!isActive) return undefined;
    navigationSetOptions(navigation, { gestureEnabled: false });
    return () => navigationSetOptions(navigation, { gestureEnabled });
  }, [isActive, gestureEnabled, navigation]);

  usePreventRemove(isActive, ({ data: { action } }) => {
    if (BACK_ACTIONS.includes(action.type) && !isPassing.current) {
      pass(() => onBack(leave));
    } else {
      // The very same action: the navigator knows by it whom it has asked already.
      navigation.dispatch(action);
    }
  });

  return leave;
}

import { type ReactNode, useEffect, useMemo, useState } from 'react';
import { LazyProvider } from './LazyProvider';
import { RootElementContext } from './RootElementContext';
import { useNavigation } from './useNavigation';

/** Milliseconds after which a screen counts as laid out, whatever the navigator tells. */
const LAYOUT_MAX = 1000;
/** Milliseconds that a screen has for its layout after it has arrived. */
const LAYOUT_TIME = 100;

function useIsFocused(): boolean {
  const navigation = useNavigation();
  const [isFocused, setIsFocused] = useState(() => navigation.isFocused());
  useEffect(() => {
    // It may have changed between the first drawing and now.
    setIsFocused(navigation.isFocused());
    const stopFocus = navigation.addListener('focus', () => setIsFocused(true));
    const stopBlur = navigation.addListener('blur', () => setIsFocused(false));
    return () => {
      stopFocus();
      stopBlur();
    };
  }, [navigation]);
  return isFocused;
}

function useIsLaidOut(): boolean {
  const navigation = useNavigation();
  const [isLaidOut, setIsLaidOut] = useState(false);
  useEffect(() => {
    const finish = () => setIsLaidOut(true);
    const timers = [setTimeout(finish, LAYOUT_MAX)];
    const stop = navigation.addListener('transitionEnd', () => {
      timers.push(setTimeout(finish, LAYOUT_TIME));
    });
    return () => {
      stop();
      timers.forEach(clearTimeout);
    };
  }, [navigation]);
  return isLaidOut;
}

/** Tells a screen's content whether it is in front and ready; out of sight, it rests. */
export function ScreenRootElementProvider({ children }: { children: ReactNode }) {
  const isFocused = useIsFocused();
  const isLaidOut = useIsLaidOut();
  const value = useMemo(() => ({ isFocused, isLaidOut }), [isFocused, isLaidOut]);
  return (
    <RootElementContext value={value}>
      <LazyProvider value={!isFocused}>{children}</LazyProvider>
    </RootElementContext>
  );
}

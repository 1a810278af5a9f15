import { useEffect, useState } from 'react';
import { ScreenStateLoading } from '#/shared/designSystem/components/screen/ScreenStateLoading';

/** A loader that shows sooner would only flicker. */
const LOADER_DELAY = 400;

/** Stands for a screen whose part of the app is on its way. */
export function ScreenPlaceholder() {
  const [isSlow, setIsSlow] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsSlow(true), LOADER_DELAY);
    return () => clearTimeout(timer);
  }, []);
  return isSlow ? <ScreenStateLoading /> : null;
}

import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { useStackHeaderHeight } from './StackHeader';

/** Milliseconds within which a second tap belongs to the first. */
const DOUBLE_TAP_TIME = 350;

/**
 * Covers the header for a moment after a screen has left: the second half of a double tap on its
 * arrow would meet the arrow of the screen beneath.
 */
export function StackTapShield({ screenCount }: { screenCount: number }) {
  const height = useStackHeaderHeight();
  const [seen, setSeen] = useState({ screenCount, isUp: false });
  if (seen.screenCount !== screenCount) {
    setSeen({ screenCount, isUp: screenCount < seen.screenCount });
  }

  useEffect(() => {
    if (!seen.isUp) return undefined;
    const timer = setTimeout(() => setSeen({ ...seen, isUp: false }), DOUBLE_TAP_TIME);
    return () => clearTimeout(timer);
  }, [seen]);

  return seen.isUp && <View style={{ height, left: 0, position: 'absolute', right: 0, top: 0 }} />;
}

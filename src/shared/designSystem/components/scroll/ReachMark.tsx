import { useEffect, useEffectEvent, useRef } from 'react';
import { View } from 'react-native';
import { nearViewListen } from '#/platform/scrollPlace';

type ReachMarkProps = {
  onReach: () => void;
  /** How near is near, as a share of the scroll view's height. */
  share: number;
};

/** An unseen mark in scrolled content that tells when it comes near the view. */
export function ReachMark({ onReach, share }: ReachMarkProps) {
  const mark = useRef<View>(null);
  const reach = useEffectEvent(onReach);
  useEffect(() => nearViewListen(mark.current, share, reach), [share]);
  return <View ref={mark} style={{ height: 1, marginTop: -1 }} />;
}

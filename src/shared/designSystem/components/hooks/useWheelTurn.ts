import { useEffect, useEffectEvent, useRef } from 'react';
import type { View } from 'react-native';
import { wheelTurnListen } from '#/platform/wheelTurn';

/** The ref for a view whose pages a trackpad turns, one to the left or to the right for each swipe. */
export function useWheelTurn(onTurn: (step: -1 | 1) => void) {
  const view = useRef<View>(null);
  const turn = useEffectEvent(onTurn);
  useEffect(() => wheelTurnListen(view.current, (step) => turn(step)), []);
  return view;
}

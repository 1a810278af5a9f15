import { useEffect, useEffectEvent, useRef } from 'react';
import type { View } from 'react-native';
import { pointerSlideListen, type SlideHandlers, type SlidePoint } from '#/platform/pointerSlide';

/** The ref for a view that a finger slides over or taps: a slider's track, or a whole surface. */
export function useSlide(handlers: SlideHandlers, { disabled = false, isSurface = false } = {}) {
  const view = useRef<View>(null);
  const move = useEffectEvent((point: SlidePoint) => handlers.onMove(point));
  const end = useEffectEvent((point: SlidePoint) => handlers.onEnd?.(point));
  const tap = useEffectEvent((point: SlidePoint, duration: number) =>
    handlers.onTap?.(point, duration),
  );
  useEffect(() => {
    if (disabled) return;
    const own = { onMove: move, onEnd: end, onTap: tap };
    return pointerSlideListen(view.current, own, { isSurface });
  }, [disabled, isSurface]);
  return view;
}

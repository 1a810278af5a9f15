import { type RefObject, useEffect, useEffectEvent } from 'react';
import { pointerDragListen } from '#/platform/pointerDrag';
import type { liveMake } from '#/shared/other/core/live';

/** Keeps `drag` at the distance that a finger has moved a handle, null while none does. */
export function useHandleDrag(
  handle: RefObject<unknown>,
  drag: ReturnType<typeof liveMake<number | null>>,
  onDrop: (distance: number) => void,
  options?: { isSideways: boolean },
): void {
  const drop = useEffectEvent(onDrop);
  const isSideways = options?.isSideways ?? false;
  useEffect(() => {
    let distance = 0;
    return pointerDragListen(
      handle.current,
      {
        onStart: () => {
          distance = 0;
        },
        onMove: (moved) => {
          distance = moved;
          drag.set(moved);
        },
        onEnd: (isDropped) => {
          drag.set(null);
          if (isDropped) drop(distance);
        },
      },
      { isSideways },
    );
  }, [handle, drag, isSideways]);
}

/*
 * Turns the pointer drag on a handle into a live distance, and reports the distance once when it
 * is dropped.
 */
import { type RefObject, useEffect, useEffectEvent } from 'react';
import { pointerDragListen } from '#/platform/pointerDrag';
import type { liveMake } from '#/shared/other/core/live';
import { noop } from '#/shared/other/core/noop';

/** Keeps `drag` at the distance that a finger has moved a handle, null while none does. */
export function useHandleDrag(
  handle: RefObject<unknown>,
  drag: ReturnType<typeof liveMake<number | null>>,
  onDrop: (distance: number) => void,
  options?: { isSideways: boolean },
): void {
  // Calls the newest `onDrop` without being a dependency, so a new callback doesn't make the
  // effect listen anew.
  const drop = useEffectEvent(onDrop);
  const isSideways = options?.isSideways ?? false;
  useEffect(
    () =>
      pointerDragListen(
        handle.current,
        {
          onStart: noop,
          onMove: (distance) => drag.set(distance),
          onEnd: (isDropped, distance) => {
            // Reset before the drop is reported, and also when the drag ends without one.
            drag.set(null);
            if (isDropped) drop(distance);
          },
        },
        { isSideways },
      ),
    [handle, drag, isSideways],
  );
}

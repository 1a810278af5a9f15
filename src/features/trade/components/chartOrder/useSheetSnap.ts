import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { View } from 'react-native';
import { keyboardHeight } from '#/shared/designSystem';
import { liveFrom, liveMake } from '#/shared/other/core/live';
import { useHandleDrag } from './useHandleDrag';

type SheetPlace = { isResting: boolean; top: number };

type SheetSnapOptions = {
  /** Of the area that the sheet can cover while there is no keyboard; unknown until it was measured. */
  height: number | undefined;
  /** Whether it takes all of the height at first. */
  isFullFirst: boolean;
  onClose: () => void;
  /** The share of the height that the sheet takes otherwise. */
  share: number;
};

/** Dragged this far below its place, in points, a sheet closes. */
const CLOSE_DISTANCE = 80;

/**
 * A sheet that rests at a part of the height or at all of it, and closes when it is dragged down.
 * It makes way for the keyboard.
 */
export function useSheetSnap({ height, isFullFirst, onClose, share }: SheetSnapOptions) {
  const handle = useRef<View>(null);
  const [isFull = isFullFirst, setIsFull] = useState<boolean>();
  const [drag] = useState(() => liveMake<number | null>(null));
  const partTop = (height ?? 0) * (1 - share);
  const rest = isFull ? 0 : partTop;

  const [place] = useState(() => liveMake<SheetPlace>({ isResting: true, top: 0 }));
  const update = useEffectEvent(() => {
    const dragged = drag.get();
    const top = Math.max(0, rest + (dragged ?? 0) - keyboardHeight.get());
    place.set({ isResting: dragged === null, top });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new rest is a new place.
  useEffect(() => update(), [rest]);
  useEffect(() => liveFrom([drag, keyboardHeight], () => null).listen(() => update()), [drag]);

  const drop = useEffectEvent((distance: number) => {
    const top = rest + distance;
    if (top > partTop + CLOSE_DISTANCE) onClose();
    else setIsFull(top < partTop / 2);
  });
  useHandleDrag(handle, drag, drop);

  /** 0 at the part of the height, 1 at all of it. */
  const fullness = (top: number) => (partTop ? Math.min(1, Math.max(0, 1 - top / partTop)) : 0);
  return { fullness, handle, place };
}

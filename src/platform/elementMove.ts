type Move = {
  /** From the first to the last; the element keeps the last until `stop`. */
  frames: Keyframe[];
  duration: number;
  /** Until then the element stands as in the first frame. */
  delay?: number;
  easing: string;
  onEnd?: () => void;
};

/** Moves an element without the script's help, so that it never stutters. Returns the way to stop. */
export function elementMove(
  element: unknown,
  { frames, duration, delay, easing, onEnd }: Move,
): () => void {
  if (!(element instanceof HTMLElement) || typeof element.animate !== 'function') {
    const timer = setTimeout(() => onEnd?.());
    return () => clearTimeout(timer);
  }
  const animation = element.animate(frames, { duration, delay, easing, fill: 'both' });
  animation.onfinish = () => onEnd?.();
  return () => {
    animation.onfinish = null;
    animation.cancel();
  };
}

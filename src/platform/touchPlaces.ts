export type Point = { clientX: number; clientY: number };
export type Box = Pick<DOMRect, 'left' | 'top' | 'width' | 'height'>;

/** Whatever a finger can press, also if the keyboard and screen readers pass it by. */
export const CONTROL = ':is([tabindex],a,button):not([role=dialog],[data-scrolls])';
export const TEXT_FIELD = 'input:not([type=checkbox],[type=radio]),textarea';

/** What takes touches as soon as it can be seen: what scrolls, text fields, and the keys of a pad. */
export const AT_ONCE = `:is([data-scrolls],[data-typed-on] *,${TEXT_FIELD})`;

/** Points around a finger in which browsers look for something to press. */
export const REACH = 16;

export function covers(box: Box, { clientX, clientY }: Point, slack = 0): boolean {
  const isWithin = (at: number, from: number, size: number) =>
    at >= from - slack && at <= from + size + slack;
  return isWithin(clientX, box.left, box.width) && isWithin(clientY, box.top, box.height);
}

/** What can be pressed at a place. */
export function controlAt(clientX: number, clientY: number): HTMLElement | null {
  return document.elementFromPoint?.(clientX, clientY)?.closest<HTMLElement>(CONTROL) ?? null;
}

/** What can be pressed in a finger's reach. */
export function controlsNear({ clientX, clientY }: Point): Set<HTMLElement> {
  const reach = [-REACH, 0, REACH];
  const controls = reach.flatMap((right) =>
    reach.map((down) => controlAt(clientX + right, clientY + down)),
  );
  return new Set(controls.filter((control) => control !== null));
}

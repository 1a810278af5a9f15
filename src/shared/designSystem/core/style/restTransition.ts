import { reducedMotion } from '#/platform/reducedMotion';

/** How something that a finger or the keyboard has moved comes to rest, drawn by the browser. */
export function restTransition(property: string, duration: number): string {
  return reducedMotion() ? 'none' : `${property} ${duration}ms cubic-bezier(0.33, 1, 0.68, 1)`;
}

const query =
  typeof window === 'undefined' ? null : window.matchMedia('(prefers-reduced-motion: reduce)');

/** True while the user's system asks for less movement. */
export function reducedMotion(): boolean {
  return query?.matches ?? false;
}

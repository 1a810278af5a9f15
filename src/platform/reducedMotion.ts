const query =
  typeof window === 'undefined' ? null : window.matchMedia('(prefers-reduced-motion: reduce)');

/** True while the user's system asks for less movement. */
export function reducedMotion(): boolean {
  return query?.matches ?? false;
}

/** Tells when the user changes that wish. Returns the way to stop. */
export function reducedMotionListen(listener: () => void): () => void {
  query?.addEventListener('change', listener);
  return () => query?.removeEventListener('change', listener);
}

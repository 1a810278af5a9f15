import { useEffect } from 'react';
import { actsCount } from './actionStep';

/** For each field, what had been sent when it came. */
const fields = new Set<{ acts: number }>();

/** For a field whose code the user looks up in another app: the phone may end this one meanwhile. */
export function useCodeAwaited(): void {
  useEffect(() => {
    const field = { acts: actsCount() };
    fields.add(field);
    return () => {
      fields.delete(field);
    };
  }, []);
}

/** Whether a code is asked for that can't have been used: nothing was sent since, or it was refused. */
export function codeIsAwaited(): boolean {
  return [...fields].some(({ acts }) => acts === actsCount());
}

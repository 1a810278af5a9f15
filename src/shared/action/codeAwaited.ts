import { useEffect } from 'react';

let fieldCount = 0;

/** For a field whose code the user looks up in another app: the phone may end this one meanwhile. */
export function useCodeAwaited(): void {
  useEffect(() => {
    fieldCount += 1;
    return () => {
      fieldCount -= 1;
    };
  }, []);
}

export function codeIsAwaited(): boolean {
  return fieldCount > 0;
}

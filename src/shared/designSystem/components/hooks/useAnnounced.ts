import { useEffect, useRef } from 'react';
import { announce } from '#/platform/announced';

/** Says a text aloud when it has become another one. The first is read with all that is around it. */
export function useAnnounced(text: string | undefined): void {
  const latest = useRef(text);
  useEffect(() => {
    if (latest.current === text) return;
    latest.current = text;
    if (text) announce(text);
  }, [text]);
}

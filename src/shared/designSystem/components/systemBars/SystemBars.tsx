/*
 * Keeps one entry among those of the system bars for as long as the screen is active.
 */
import { useEffect, useRef } from 'react';
import type { SystemBarsEntry } from '#/platform/systemBars';
import {
  type SystemBarStyle,
  systemBarsEntryPop,
  systemBarsEntryPush,
  systemBarsEntryReplace,
  systemBarsScreenStyle,
} from './systemBarsEntry';
import { useSystemBarsIsActive } from './useSystemBarsIsActive';

/** Draws nothing: while its screen is in front, the system bars' icons take its style. */
export function SystemBars({ barStyle }: { barStyle?: SystemBarStyle }) {
  const isActive = useSystemBarsIsActive();
  const style = systemBarsScreenStyle(barStyle);
  // Lets the push below read the style without depending on it: a new style would otherwise pop
  // and push the entry, and so change its place.
  const latestStyle = useRef(style);
  const entry = useRef<SystemBarsEntry | null>(null);

  // Runs before the push, which therefore finds the latest style. The replaced entry is kept, as
  // the pop needs the current one.
  useEffect(() => {
    latestStyle.current = style;
    if (entry.current) entry.current = systemBarsEntryReplace(entry.current, style);
  }, [style]);

  useEffect(() => {
    if (!isActive) return;
    entry.current = systemBarsEntryPush(latestStyle.current);
    return () => {
      if (entry.current) {
        systemBarsEntryPop(entry.current);
        entry.current = null;
      }
    };
  }, [isActive]);

  return null;
}

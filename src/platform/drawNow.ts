import { flushSync } from 'react-dom';

/** Makes a change and draws it at once, so that the browser shows nothing of what was before. */
export function drawNow(change: () => void): void {
  flushSync(change);
}

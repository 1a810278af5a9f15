import { socketCallGuard } from './socketCallGuard';

/**
 * Calls each listener in the order in which they were added. Those that leave meanwhile are not
 * called any more, those that join wait for the next call.
 */
export function socketListenersDispatch<Listener>(
  listeners: ReadonlySet<Listener>,
  call: (listener: Listener) => void,
): void {
  for (const listener of [...listeners]) {
    if (listeners.has(listener)) socketCallGuard(() => call(listener));
  }
}

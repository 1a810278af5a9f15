import { appStateSubscribe } from './appState';

/**
 * Tells when the user is back: the app is in sight again, also when the browser had kept its page while they
 * were on others, or they were in a window beside it. A page within the app counts as one: who leaves for
 * another window from there isn't heard. Returns the function that ends the subscription.
 */
export function appReturnSubscribe(listener: () => void): () => void {
  let isBeside = false;
  const end = new AbortController();
  const listen = <Type extends keyof WindowEventMap>(
    type: Type,
    onEvent: (event: WindowEventMap[Type]) => void,
  ) => window.addEventListener(type, onEvent, { signal: end.signal });
  listen('pageshow', ({ persisted }) => persisted && listener());
  listen('blur', () => {
    isBeside = true;
  });
  listen('focus', () => {
    if (isBeside) listener();
  });
  const stop = appStateSubscribe((status) => {
    // The focus follows.
    isBeside = false;
    if (status === 'active') listener();
  });
  return () => {
    end.abort();
    stop();
  };
}

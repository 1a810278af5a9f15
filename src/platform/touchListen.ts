import { eventsListen } from './eventsListen';

/** Hears of each touch, click and key, wherever in the app it goes: somebody is there. */
export function touchListen(listener: () => void): () => void {
  const heard = { pointerdown: listener, keydown: listener };
  return eventsListen(document.documentElement, heard, { capture: true });
}

/** Browsers remember a touch for five seconds. */
const FRAMES_ASK_EVERY = 2000;

/**
 * Hears soon after touches and keys that somebody is there, also where `touchListen` is deaf: the pages
 * within the app, such as a bank's, keep theirs to themselves. Only the browser tells that there were some.
 */
export function presenceListen(listener: () => void): () => void {
  const timer = setInterval(() => {
    // Older browsers don't tell.
    if ((navigator as Partial<Navigator>).userActivation?.isActive) listener();
  }, FRAMES_ASK_EVERY);
  return () => clearInterval(timer);
}

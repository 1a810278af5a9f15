import { eventsListen } from './eventsListen';

/** Hears of each touch, click and key, wherever in the app it goes: somebody is there. */
export function touchListen(listener: () => void): () => void {
  const heard = { pointerdown: listener, keydown: listener, gotpointercapture: listener };
  return eventsListen(document.documentElement, heard, { capture: true });
}

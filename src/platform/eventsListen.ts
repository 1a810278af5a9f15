type Listeners = {
  [Type in keyof HTMLElementEventMap]?: (event: HTMLElementEventMap[Type]) => void;
};

/** Listens to several events of an element. Returns the way to stop. */
export function eventsListen(
  element: HTMLElement,
  listeners: Listeners,
  options?: AddEventListenerOptions,
): () => void {
  const end = new AbortController();
  for (const [type, listener] of Object.entries(listeners)) {
    element.addEventListener(type, listener as EventListener, { ...options, signal: end.signal });
  }
  return () => end.abort();
}

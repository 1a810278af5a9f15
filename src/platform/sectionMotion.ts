type Timing = { duration: number; easing: string; leaves: 'down' | 'up' };

const AWAY = { opacity: 0, transform: 'translateY(12px)' };
const ABOVE = { opacity: 0, transform: 'translateY(-12px)' };
const THERE = { opacity: 1, transform: 'none' };

/** A screen that is uncovered takes its sections up again; they don't come in anew. */
const entered = new WeakSet<Element>();

/** Shows a removed element once more where it stood, fading out and closing its gap. */
function leave(
  element: HTMLElement,
  parent: Element,
  next: Node | null,
  height: number,
  timing: Timing,
) {
  const ghost = element.cloneNode(true) as HTMLElement;
  ghost.inert = true;
  for (const each of [ghost, ...ghost.querySelectorAll('[data-testid]')]) {
    each.removeAttribute('data-testid');
  }
  parent.insertBefore(ghost, next?.parentNode === parent ? next : null);
  const frames = [
    { ...THERE, height: `${height}px` },
    { ...(timing.leaves === 'up' ? ABOVE : AWAY), height: '0px' },
  ];
  ghost.animate(frames, timing).onfinish = () => ghost.remove();
}

/**
 * Fades a clipping element in, and glides between its heights as its content changes. Call what it
 * returns when the element is about to be removed: it fades out.
 */
export function sectionMotion(element: unknown, timing: Timing): (() => void) | undefined {
  if (!(element instanceof HTMLElement) || typeof element.animate !== 'function') return undefined;
  if (!entered.has(element)) element.animate([AWAY, THERE], timing);
  entered.add(element);
  let height = element.offsetHeight;
  let glide: Animation | undefined;
  const observer = new MutationObserver(() => {
    const from = glide?.playState === 'running' ? element.offsetHeight : height;
    glide?.cancel();
    height = element.offsetHeight;
    // A covered screen has no height to start from or to end at.
    if (from === height || from === 0 || height === 0) return;
    glide = element.animate([{ height: `${from}px` }, { height: `${height}px` }], timing);
  });
  observer.observe(element, { childList: true, subtree: true });
  return () => {
    observer.disconnect();
    const { nextSibling, parentElement } = element;
    queueMicrotask(() => {
      if (element.isConnected || !parentElement?.isConnected || height === 0) return;
      leave(element, parentElement, nextSibling, height, timing);
    });
  };
}

// What of a page inside the app a browser lets the app see: everything of the exchange's own pages,
// of others only that they have loaded and what they send.

export type FramePage = { url: string; title: string };

function documentOf(frame: HTMLIFrameElement): Document | null {
  try {
    return frame.contentDocument;
  } catch {
    return null;
  }
}

/** Null for pages of other sites, and where nothing could be loaded. */
export function framePageOf(frame: HTMLIFrameElement): FramePage | null {
  const page = documentOf(frame);
  return page && { url: page.URL, title: page.title };
}

/** Whether the frame holds a page of the exchange that came without an error status. */
export function framePageIsSound(frame: HTMLIFrameElement): boolean {
  const view = documentOf(frame)?.defaultView;
  const [answer] = view?.performance.getEntriesByType('navigation') ?? [];
  // Older browsers don't tell the status.
  const status = (answer as PerformanceNavigationTiming | undefined)?.responseStatus ?? 0;
  return Boolean(view) && status < 400;
}

/** Adds styles to the page that a page of the app holds in a frame of its own, if there is one. */
export function frameInnerStyle(frame: HTMLIFrameElement, css: string): void {
  const inner = documentOf(frame)?.querySelector('iframe');
  const page = inner && documentOf(inner);
  if (!page) return;
  page.head.append(Object.assign(page.createElement('style'), { textContent: css }));
}

export function frameScriptRun(frame: HTMLIFrameElement, script: string): void {
  const page = documentOf(frame);
  const element = page?.createElement('script');
  if (!page || !element) return;
  element.textContent = script;
  page.head.append(element);
}

type Asked = {
  /** A link was pressed; the app opens it. */
  onLink: (url: string) => void;
  /** A form is about to be sent; the browser sends it unless this says false. */
  onSubmit: (url: string) => boolean;
};

/** Tells of the ways that lead from the loaded page to others. */
export function frameLinksWatch(frame: HTMLIFrameElement, { onLink, onSubmit }: Asked): void {
  const page = documentOf(frame);
  page?.addEventListener('click', (event) => {
    const link = (event.target as Element | null)?.closest?.('a[href]') as HTMLAnchorElement | null;
    // A page may handle its own links.
    if (!link || event.defaultPrevented || link.hasAttribute('download')) return;
    event.preventDefault();
    onLink(link.href);
  });
  page?.addEventListener('submit', (event) => {
    if (!onSubmit((event.target as HTMLFormElement).action)) event.preventDefault();
  });
}

/** Scrolls to a place of the page that is already there. False when the address is another page's. */
export function framePlaceShow(frame: HTMLIFrameElement, url: string): boolean {
  const page = documentOf(frame);
  const isPlace = url.includes('#') && page?.URL.split('#')[0] === url.split('#')[0];
  if (isPlace) page?.location.replace(url);
  return isPlace;
}

/** Tells the texts that the frame's page sends with `parent.postMessage`. Returns the way to stop. */
export function frameMessageListen(
  frame: HTMLIFrameElement | null,
  listener: (data: string, origin: string) => void,
): () => void {
  const onMessage = ({ data, origin, source }: MessageEvent) => {
    if (frame && source === frame.contentWindow) {
      listener(typeof data === 'string' ? data : JSON.stringify(data), origin);
    }
  };
  window.addEventListener('message', onMessage);
  return () => window.removeEventListener('message', onMessage);
}

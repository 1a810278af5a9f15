// A browser starts the app with a link by opening the page at that address.

type LaunchQueue = {
  setConsumer: (consumer: (launch: { targetURL?: string | null }) => void) => void;
};

const startAddress = globalThis.location?.href;

/** What the page was opened with, also after the link has been taken. */
export function launchAddress(): string {
  return startAddress;
}

/**
 * The link that started the app, once. It leaves the page's address, so that a reload starts the app
 * afresh and no code or token of the link stays in sight.
 */
export function launchLinkTake(): string | null {
  const { href, pathname, search } = window.location;
  if (pathname === '/' && !search) return null;
  window.history.replaceState(window.history.state, '', '/');
  return href;
}

/** Hears of links that the system hands to the installed app while it runs. */
export function launchLinksListen(listener: (link: string) => void): () => void {
  const queue = (window as { launchQueue?: LaunchQueue }).launchQueue;
  let isStart = true;
  queue?.setConsumer(({ targetURL }) => {
    // The queue begins with the launch that opened this page.
    const isKnown = isStart && targetURL === startAddress;
    isStart = false;
    if (targetURL && !isKnown) listener(targetURL);
  });
  return () => queue?.setConsumer(() => {});
}

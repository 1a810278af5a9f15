/** The headings of a screen, but for those that are out of sight or have no text yet. */
const HEADINGS = ':is(h1,h2,h3,h4,h5,h6):not(:empty,[inert] *)';

const APP_NAME = typeof document === 'undefined' ? '' : document.title;

export function headingOf(screen: HTMLElement): HTMLElement | null {
  return screen.querySelector(HEADINGS);
}

/** Calls back once the code or the data of a screen has brought a heading. Returns the way to stop. */
export function headingAwait(
  screen: HTMLElement,
  onHeading: (heading: HTMLElement) => void,
): () => void {
  const observer = new MutationObserver(() => {
    const heading = headingOf(screen);
    if (!heading) return;
    observer.disconnect();
    onHeading(heading);
  });
  observer.observe(screen, { childList: true, subtree: true });
  return () => observer.disconnect();
}

/** Properties of a view that names its screen in place of a heading. */
export function pageNameProps(name: string | undefined): object {
  return { dataSet: { pageName: name } };
}

/**
 * Calls the page by a screen, also when that gets its heading later: browsers and screen readers tell
 * pages apart by their title. Returns the way to stop.
 */
export function pageTitleTake(screen: unknown): (() => void) | undefined {
  if (!(screen instanceof HTMLElement)) return undefined;
  const named = screen.querySelector<HTMLElement>('[data-page-name]:not([inert])');
  const name = named?.dataset.pageName ?? headingOf(screen)?.textContent;
  document.title = name ? `${name} – ${APP_NAME}` : APP_NAME;
  return name ? undefined : headingAwait(screen, () => pageTitleTake(screen));
}

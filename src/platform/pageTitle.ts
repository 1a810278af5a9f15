const HEADINGS = ':is(h1,h2,h3,h4,h5,h6):not(:empty)';

const APP_NAME = typeof document === 'undefined' ? '' : document.title;

/** The first such part in sight. An overlay covers the whole screen, which is called as before. */
function partOf(screen: HTMLElement, selector: string): HTMLElement | undefined {
  return [...screen.querySelectorAll<HTMLElement>(selector)].find((part) => {
    const covered = part.closest('[inert]');
    return !covered || covered.contains(screen);
  });
}

export function headingOf(screen: HTMLElement): HTMLElement | undefined {
  return partOf(screen, HEADINGS);
}

/** The part that names its screen in place of a heading. */
export function pageNamed(screen: HTMLElement): HTMLElement | undefined {
  return partOf(screen, '[data-page-name]');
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

/** Properties of a tab's page that names its screen in place of a heading. */
export function pageNameProps(name: string | undefined): object {
  return name ? { 'aria-label': name, dataSet: { pageName: name }, role: 'tabpanel' } : {};
}

/**
 * Calls the page by a screen, also when that gets its heading later: browsers and screen readers tell
 * pages apart by their title. Returns the way to stop.
 */
export function pageTitleTake(screen: unknown): (() => void) | undefined {
  if (!(screen instanceof HTMLElement)) return undefined;
  const name = pageNamed(screen)?.dataset.pageName ?? headingOf(screen)?.textContent;
  document.title = name ? `${name} – ${APP_NAME}` : APP_NAME;
  return name ? undefined : headingAwait(screen, () => pageTitleTake(screen));
}

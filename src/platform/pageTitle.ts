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

const namedOf = (screen: HTMLElement) => partOf(screen, '[data-page-name]');

/** What tells whoever listens where they are. */
export function beginningOf(screen: HTMLElement): HTMLElement | undefined {
  return headingOf(screen) ?? namedOf(screen);
}

/** Calls back once the code or the data of a screen has brought its beginning. Returns the way to stop. */
export function beginningAwait(
  screen: HTMLElement,
  onBeginning: (beginning: HTMLElement) => void,
): () => void {
  const observer = new MutationObserver(() => {
    const beginning = beginningOf(screen);
    if (!beginning) return;
    observer.disconnect();
    onBeginning(beginning);
  });
  const attributeFilter = ['data-page-name'];
  observer.observe(screen, { attributeFilter, childList: true, subtree: true });
  return () => observer.disconnect();
}

/** Properties of a view that names its screen, whether or not that has a heading. */
export function pageNameProps(name: string | undefined): object {
  const pageName = name || undefined;
  return { 'aria-label': pageName, dataSet: { pageName }, role: 'region' };
}

/**
 * Calls the page by a screen, and by what that says later: browsers and screen readers tell pages apart by
 * their title. Steps change the heading in place. Returns the way to stop.
 */
export function pageTitleTake(screen: unknown): (() => void) | undefined {
  if (!(screen instanceof HTMLElement)) return undefined;
  const take = () => {
    const name = namedOf(screen)?.dataset.pageName ?? headingOf(screen)?.textContent;
    const title = name ? `${name} – ${APP_NAME}` : APP_NAME;
    if (document.title !== title) document.title = title;
  };
  take();
  const observer = new MutationObserver(take);
  const attributeFilter = ['data-page-name', 'inert'];
  observer.observe(screen, {
    attributeFilter,
    characterData: true,
    childList: true,
    subtree: true,
  });
  return () => observer.disconnect();
}

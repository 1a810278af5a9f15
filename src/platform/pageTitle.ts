/** The headings of a screen, but for those that are out of sight or have no text yet. */
export const HEADING = ':is(h1,h2,h3,h4,h5,h6):not(:empty,[inert] *)';

const APP_NAME = typeof document === 'undefined' ? '' : document.title;

/** Properties of a view that names its screen in place of a heading. */
export function pageNameProps(name: string | undefined): object {
  return { dataSet: { pageName: name } };
}

function nameOf(screen: HTMLElement): string | null | undefined {
  const named = screen.querySelector<HTMLElement>('[data-page-name]:not([inert])');
  return named?.dataset.pageName ?? screen.querySelector(HEADING)?.textContent;
}

/** Calls the page by a screen: browsers and screen readers tell pages apart by their title. */
export function pageTitleTake(screen: unknown): void {
  if (!(screen instanceof HTMLElement)) return;
  const name = nameOf(screen);
  document.title = name ? `${name} – ${APP_NAME}` : APP_NAME;
}

/**
 * Translates a page of the exchange's web site into a route path of the app ("trade?mode=bots"), or
 * gives nothing when the page isn't its own. `url` is the whole link; only a handler that gives a
 * route may change it.
 */
export type LinkingWebHandler = (pathname: string, url: URL) => string | undefined;

/**
 * Rewrites a route path into the app link to open instead, or gives nothing. `link` is the link as
 * it reached the app.
 */
export type LinkingExternalHandler = (
  path: string,
  link: string,
  prefix: string,
  isLiteMode: boolean,
) => string | undefined;

/** Tried from the front; the first answer counts. */
type LinkingHandlers = {
  web: readonly LinkingWebHandler[];
  external: readonly LinkingExternalHandler[];
};

let handlers: LinkingHandlers | undefined;
let installedTell: () => void;

/** They load after the first screen is drawn: what reads links on that screen waits for this. */
export const linkingHandlersInstalled = new Promise<void>((resolve) => {
  installedTell = resolve;
});

/** The features' handlers, which the app hands over once. */
export function linkingHandlersInstall(next: LinkingHandlers): void {
  handlers = next;
  installedTell();
}

export function linkingHandlers(): LinkingHandlers {
  if (!handlers) throw new Error('Tried to resolve a link before the link handlers were installed');
  return handlers;
}

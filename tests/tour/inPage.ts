// This file runs in the browser, beside the app. With what it imports it becomes one script.
import type { NavigationContainerRef, ParamListBase } from '@react-navigation/native';
import type Axe from 'axe-core';

export { figureFaults } from './figures';

declare const __NAVIGATION__: NavigationContainerRef<ParamListBase>;
declare const axe: typeof Axe;

export function isReady(): boolean {
  return typeof __NAVIGATION__ === 'object' && __NAVIGATION__.isReady();
}

/** Before a build starts: the lazily loaded module with this id never comes. */
export function moduleWithhold(withheld: string): void {
  let load: (id: string) => Promise<void>;
  Object.defineProperty(globalThis, '__loadBundleAsync', {
    get: () => (id: string) => (id === withheld ? new Promise(() => {}) : load(id)),
    set: (own) => {
      load = own;
    },
  });
}

/** The routes that this user has; the tabs among them as "Tabs/Home". */
export function routesRegistered(): string[] {
  const { routeNames, routes } = __NAVIGATION__.getRootState()!;
  const tabs = routes.find(({ name }) => name === 'Tabs')?.state?.routeNames ?? [];
  return [...routeNames, ...tabs.map((name) => `Tabs/${name}`)];
}

/** Takes away what lies on the tabs, and opens the screen there. */
export function routeOpen(route: string, params: unknown): void {
  const [name, tab] = route.split('/');
  __NAVIGATION__.dispatch({
    type: 'POP_TO',
    payload: { name: 'Tabs', params: { screen: 'Home' } },
  });
  __NAVIGATION__.dispatch({
    type: 'NAVIGATE',
    payload: { name, params: tab ? { screen: tab, params } : params },
    // Otherwise a tab would take the call for a screen of the same name.
    target: __NAVIGATION__.getRootState()!.key,
  });
}

/** The page is called by its screen, and then by the app. Pages of the web site name themselves later. */
function pageIsNamed(): boolean {
  return document.title.includes(' – ') || document.querySelector('iframe:not([inert] *)') !== null;
}

export type Sight = {
  texts: string[];
  marks: string[];
  isLoading: boolean;
  isNamed: boolean;
  hasDialog: boolean;
};

/** What the screen in front shows: its texts, also the spoken ones, and its test identifiers. */
export function sightTake(): Sight {
  const isNamed = pageIsNamed();
  const sight: Sight = { texts: [], marks: [], isLoading: false, isNamed, hasDialog: false };
  for (const element of document.body.querySelectorAll(':not([inert], [inert] *)')) {
    if (!element.checkVisibility({ opacityProperty: true, visibilityProperty: true })) continue;
    const own = [...element.childNodes].filter(({ nodeType }) => nodeType === Node.TEXT_NODE);
    const { placeholder, value } = element as HTMLInputElement;
    const texts = [
      own.map(({ textContent }) => textContent).join(''),
      element.ariaLabel,
      placeholder,
      value,
    ];
    sight.texts.push(
      ...texts.filter((text): text is string => typeof text === 'string' && text !== ''),
    );
    sight.marks.push(element.getAttribute('data-testid') ?? '');
    sight.hasDialog ||= element.matches('[role=dialog], [role=alertdialog]');
    if (element.matches('[role=progressbar]:not([aria-valuenow]), [data-testid=BonePulse]')) {
      // What is out of view doesn't load.
      const { bottom, left, right, top } = element.getBoundingClientRect();
      sight.isLoading ||= bottom > 0 && right > 0 && top < innerHeight && left < innerWidth;
    }
  }
  return sight;
}

/** Until a frame has been drawn: before it a list's new rows have a guessed height, and lie over each other. */
export function frameAwait(): Promise<void> {
  return new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
}

/** What keeps people with a screen reader or a keyboard from using the screen in front. */
export async function accessFaults(): Promise<string[]> {
  const { violations } = await axe.run(
    { exclude: ['[inert]'] },
    {
      resultTypes: ['violations'],
      // Reading all styles anew takes longer than all rules, and only one rule wants them.
      preload: false,
      rules: {
        'css-orientation-lock': { enabled: false },
        // The colours are given.
        'color-contrast': { enabled: false },
        // Takes a label that has yet to be scrolled to for none; "label" finds fields without any.
        'label-title-only': { enabled: false },
        // The browser lets the Tab key reach what scrolls and has no control.
        'scrollable-region-focusable': { enabled: false },
      },
    },
  );
  const faults = violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .map(({ id, nodes }) => {
      const places = nodes.slice(0, 3).map(({ html }) => html.slice(0, 200));
      return `${id} (${nodes.length}): ${places.join(' ')}`;
    });
  return pageIsNamed() ? faults : [...faults, 'has neither a heading nor a name'];
}

/** Everything that the browser keeps for the app, under the names of its places. */
export async function storageRead(): Promise<Record<string, string>> {
  const settled = <T>(request: IDBRequest<T>) =>
    new Promise<T>((resolve, reject) => {
      request.onsuccess = () => resolve(request.result);
      request.onerror = () => reject(request.error);
    });
  const kept: Record<string, string> = { ...localStorage, ...sessionStorage };
  kept.cookies = document.cookie;
  for (const { name } of await indexedDB.databases()) {
    const database = await settled(indexedDB.open(name!));
    for (const store of database.objectStoreNames) {
      const objects = database.transaction(store).objectStore(store);
      const [keys, values] = await Promise.all([
        settled(objects.getAllKeys()),
        settled(objects.getAll()),
      ]);
      keys.forEach((key, index) => {
        kept[`${name}/${key}`] = JSON.stringify(values[index]);
      });
    }
    database.close();
  }
  return kept;
}

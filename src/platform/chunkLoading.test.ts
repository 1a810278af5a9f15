/**
 * Loads one part of the app under faked script requests and a faked page from the server, and
 * sorts the result into there, missing or outdated. Every case starts with fresh modules and a
 * document whose start script is a1.
 */
const FOLDER = '/_expo/static/js/web';
const appPage = (start: string) => `<script src="${FOLDER}/start-${start}.js" defer></script>`;

/** Answers the page's requests for scripts in this order. */
function scriptsAnswer(outcomes: ('load' | 'error')[]): void {
  jest.spyOn(document.head, 'append').mockImplementation((script) => {
    // One outcome is used up per script added. The event comes in a microtask, so handlers set
    // right after `append` still hear it.
    const outcome = outcomes.shift()!;
    queueMicrotask(() => (script as HTMLScriptElement).dispatchEvent(new Event(outcome)));
  });
}

test.each([
  ['a proxy’s failure', 502, '<h1>Bad Gateway</h1>', ['error', 'load'], 'there'],
  ['a hotspot’s page', 200, '<h1>Log in</h1>', ['error', 'load'], 'there'],
  ['a line that stays bad', 502, '', ['error', 'error'], 'missing'],
  ['a newer release', 200, appPage('b2'), ['error'], 'outdated'],
  ['the same release', 200, appPage('a1'), ['error', 'load'], 'there'],
] as const)('after %s', async (_, status, page, scripts, expected) => {
  // The outdated flag lives in its module and is never taken back, so without this one case would
  // colour the next.
  jest.resetModules();
  Object.assign(globalThis, { __DEV__: false });
  document.body.innerHTML = appPage('a1');
  AbortSignal.timeout ??= () => new AbortController().signal;
  globalThis.fetch = jest.fn(
    async () => ({ ok: status === 200, status, text: async () => page }) as Response,
  );
  scriptsAnswer([...scripts]);

  const { appIsOutdated } = require('./appOutdated');
  require('./chunkLoading');
  const load = (globalThis as unknown as { __loadBundleAsync: (file: string) => Promise<void> })
    .__loadBundleAsync;
  const outcome = await load(`${FOLDER}/part-1.js`).then(
    () => 'there',
    () => (appIsOutdated() ? 'outdated' : 'missing'),
  );
  expect(outcome).toBe(expected);
  Object.assign(globalThis, { __DEV__: true });
});

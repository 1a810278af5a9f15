// A file of its own, since servers may forbid scripts within pages. It runs before those of the app.
clearTimeout(globalThis.__pageScript);
// Whoever clicks a button twice doesn't mean to mark the texts of the screen that it opens.
addEventListener('mousedown', (event) => {
  if (event.detail > 1 && !event.target.closest('input, textarea')) event.preventDefault();
});
// iPhones zoom in on a field with small print, and stay there. This keeps them from it, and unlike other
// phones they let their users zoom all the same.
if (CSS.supports('-webkit-touch-callout', 'none')) {
  document.querySelector('[name=viewport]').content += ', maximum-scale=1';
}
// A start file that doesn't come would leave the logo for good. What answered in its place, such as a
// proxy, may do so for a while; a file that is gone belongs to an older page.
{
  const files = [...document.scripts].filter(({ src }) => src.includes('/web/start-'));
  // A browser that is too old for them is told so, and fetches them in vain.
  const isStarted = () =>
    files.length === (globalThis.__started ?? 0) || !document.getElementById('outdated').hidden;
  const [{ type } = {}] = performance.getEntriesByType('navigation');
  const pause = type === 'reload' ? 10_000 : 2_000;
  // Longer than a slow line needs.
  const patience = 90_000;
  const isSettled = ({ src }) =>
    fetch(src, { cache: 'reload', signal: AbortSignal.timeout?.(patience) }).then(
      ({ headers, ok, status }) =>
        ok ? /javascript/.test(headers.get('Content-Type')) : status === 404 || status === 410,
      () => false,
    );
  const mend = async () => {
    let missing = files;
    while (missing.length > 0 && !isStarted()) {
      await new Promise((resolve) => setTimeout(resolve, pause));
      const settled = await Promise.all(missing.map(isSettled));
      missing = missing.filter((_, index) => !settled[index]);
    }
    if (!isStarted()) location.reload();
  };
  addEventListener('DOMContentLoaded', mend);
  // Some servers and proxies take a request and never answer it.
  setTimeout(mend, patience);
}

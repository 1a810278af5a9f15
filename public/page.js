// A file of its own, since servers may forbid scripts within pages. It runs before those of the app.
// Whoever clicks a button twice doesn't mean to mark the texts of the screen that it opens.
addEventListener('mousedown', (event) => {
  if (event.detail > 1 && !event.target.closest('input, textarea')) event.preventDefault();
});
// A start file that didn't come would leave the logo for good. What answered in its place, such as a
// proxy, may do so for a while; a file that is gone belongs to an older page.
addEventListener('DOMContentLoaded', async () => {
  let files = [...document.scripts].filter(({ src }) => src.includes('/web/start-'));
  if (files.length === (globalThis.__started ?? 0)) return;
  const [{ type } = {}] = performance.getEntriesByType('navigation');
  const pause = type === 'reload' ? 10_000 : 2_000;
  const isSettled = ({ src }) =>
    fetch(src, { cache: 'reload' }).then(
      ({ headers, ok, status }) =>
        ok ? /javascript/.test(headers.get('Content-Type')) : status === 404 || status === 410,
      () => false,
    );
  while (files.length > 0) {
    await new Promise((resolve) => setTimeout(resolve, pause));
    const settled = await Promise.all(files.map(isSettled));
    files = files.filter((_, index) => !settled[index]);
  }
  location.reload();
});

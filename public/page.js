// A file of its own, since servers may forbid scripts within pages. It runs before those of the app.
clearTimeout(globalThis.__pageScript);
// Whoever clicks a button twice doesn't mean to mark the texts of the screen that it opens. A text that can
// be marked within a button is marked as any other.
{
  const controls = 'a, button, [role=presentation], [role=tab], [tabindex="0"]:not([data-scrolls])';
  let isPress = false;
  addEventListener('mousedown', (event) => {
    const { detail, target } = event;
    if (detail === 1) {
      isPress = target.closest(controls) && getComputedStyle(target).webkitUserSelect !== 'text';
    } else if (isPress && !target.closest('input, textarea')) event.preventDefault();
  });
}
// iPhones zoom in on a field with small print, and stay there. This keeps them from it, and unlike other
// phones they let their users zoom all the same.
if (CSS.supports('-webkit-touch-callout', 'none')) {
  document.querySelector('[name=viewport]').content += ', maximum-scale=1';
}
// A start file that doesn't come whole would leave the logo for good. What answered in its place, such as
// a proxy, may do so for a while; a file that is gone belongs to an older page.
{
  const missing = new Set([...document.scripts].filter(({ src }) => src.includes('/web/start-')));
  for (const file of missing) file.addEventListener('load', () => missing.delete(file));
  const [{ type } = {}] = performance.getEntriesByType('navigation');
  const pause = type === 'reload' ? 10_000 : 2_000;
  // Longer than a slow line needs.
  const patience = 90_000;
  const isSettled = async ({ integrity, src }) => {
    const answer = await fetch(src, { cache: 'reload', signal: AbortSignal.timeout?.(patience) });
    // The browser keeps for the next page what was read to its end.
    await answer.blob();
    if (!answer.ok) return answer.status === 404 || answer.status === 410;
    // Fails as long as something on the way alters the file: the next page couldn't run it either.
    await fetch(src, { integrity });
    return /javascript/.test(answer.headers.get('Content-Type'));
  };
  const mend = async () => {
    let asked = [...missing];
    while (asked.length > 0) {
      await new Promise((resolve) => setTimeout(resolve, pause));
      const settled = await Promise.all(asked.map((file) => isSettled(file).catch(() => false)));
      asked = asked.filter((_, index) => !settled[index]);
    }
    if (missing.size > 0) location.reload();
  };
  addEventListener('DOMContentLoaded', mend);
  // Some servers and proxies take a request and never answer it.
  setTimeout(mend, patience);
}

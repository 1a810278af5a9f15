import { textEscape } from '../pictures/drawing';

/** A page in the browser's own colours. `body` is HTML: escape what comes from outside. */
export function htmlPage(title: string, body: string, style = ''): string {
  return `<!doctype html>
<html lang="en">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${textEscape(title)}</title>
<style>
  :root { color-scheme: light dark; font: 16px/1.5 system-ui, sans-serif; }
  body { max-width: 40rem; margin: 0 auto; padding: 24px 16px; }
  h1 { margin: 0 0 16px; font-size: 1.5rem; line-height: 1.25; }
${style}
</style>
<h1>${textEscape(title)}</h1>
${body}
</html>`;
}

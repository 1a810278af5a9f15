import type { Language } from '../engine/languages';
import { textEscape } from '../pictures/drawing';
import { PAGE_POST } from './pagePost';
import { PAGE_STYLE } from './pageStyle';

/**
 * A page that looks like the app. `body` is HTML: escape what comes from outside. Its scripts send what
 * does something with `act`.
 */
export function htmlPage(
  title: string,
  body: string,
  style = '',
  language: Language = 'en',
): string {
  return `<!doctype html>
<html lang="${language}">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${textEscape(title)}</title>
<style>
${PAGE_STYLE}
${style}
</style>
<script>
${PAGE_POST}
</script>
<h1>${textEscape(title)}</h1>
${body}
</html>`;
}

/*
 * Runs chains of page events and checks which addresses the history then holds. A history starts
 * out loading, so the first arrival replaces "a"; later ones are added, unless they match the
 * address before the current one.
 */
import {
  type WebViewPages,
  webViewPagesArrive,
  webViewPagesBack,
  webViewPagesOpen,
  webViewPagesStart,
} from './webViewPages';

/**
 * Null is a page whose address can't be read: the current one is then repeated.
 */
const arrive = (url: string | null) => (pages: WebViewPages) =>
  webViewPagesArrive(pages, url === null ? null : { url, title: '' });
const open = (url: string) => (pages: WebViewPages) => webViewPagesOpen(pages, url);

test.each([
  ['a redirect takes the place of what was asked for', [arrive('b')], 'b'],
  ['a link leads on, and back again', [arrive('a'), open('b'), arrive('b'), webViewPagesBack], 'a'],
  ['a page that moves on by itself can be left backwards', [arrive('a'), arrive('b')], 'a b'],
  ['the browser’s own way back is understood', [arrive('a'), arrive('b'), arrive('a')], 'a'],
  ['a page of another site counts, though it can’t be read', [arrive('a'), arrive(null)], 'a a'],
  ['there is nothing before the first page', [arrive('a'), webViewPagesBack], 'a'],
])('%s', (_, steps, urls) => {
  const pages = steps.reduce((now, step) => step(now), webViewPagesStart('a'));
  expect(pages.urls.join(' ')).toBe(urls);
});

/*
 * Ties link paths to screens: the form takes its tab and ticker from the query, a loan takes its
 * ticker from the path, as in 'borrow/active/BTC'.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const borrowLinks = linkPathsMake({
  Borrow: { path: 'borrow', query: ['tab', 'ticker'] },
  BorrowActiveDetails: 'borrow/active/:ticker',
});

import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const borrowLinks: LinkPaths = {
  Borrow: { path: 'borrow', query: ['tab', 'ticker'] },
  BorrowActiveDetails: 'borrow/active/:ticker',
};

import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const borrowLinks: LinkPaths = {
  Borrow: 'borrow',
  BorrowActiveDetails: 'borrow/active/:ticker',
};

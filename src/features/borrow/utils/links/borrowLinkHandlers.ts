/*
 * Translates borrow web links into paths of the app. The '/crypto-borrow' match is exact: any
 * other pathname gives undefined.
 */
import { linkingExternalParamIntoPath } from '#/shared/navigation/links/linkingExternalParamIntoPath';
import type { LinkingWebHandler } from '#/shared/navigation/links/linkingHandlers';

export const linkingCryptoBorrowHandler: LinkingWebHandler = (pathname) =>
  pathname === '/crypto-borrow' ? 'borrow' : undefined;

export const linkingExternalBorrowActiveHandler = linkingExternalParamIntoPath(
  'borrow/active',
  'ticker',
);

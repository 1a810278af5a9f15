/*
 * Answers 'vip-program' for a pathname that starts with '/vip-program', else undefined.
 */
import type { LinkingWebHandler } from '#/shared/navigation/links/linkingHandlers';

export const linkingVipProgramHandler: LinkingWebHandler = (pathname) =>
  pathname.startsWith('/vip-program') ? 'vip-program' : undefined;

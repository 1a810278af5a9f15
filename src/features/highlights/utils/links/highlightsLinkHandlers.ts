/*
 * Opens the highlights for the root path when its `highlights` parameter is 2026.
 */
import type { LinkingWebHandler } from '#/shared/navigation/links/linkingHandlers';

const YEAR = '2026';

export const linkingHighlightsHandler: LinkingWebHandler = (pathname, { searchParams }) =>
  pathname === '/' && searchParams.get('highlights') === YEAR ? 'highlights' : undefined;

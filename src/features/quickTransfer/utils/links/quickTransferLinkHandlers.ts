/*
 * Turns quicksend links into the app's own routes, one handler for web paths and one for external
 * links. Both share the helper that carries nickname and ticker over from the query, and both
 * answer undefined for a path they don't handle.
 */
import type {
  LinkingExternalHandler,
  LinkingWebHandler,
} from '#/shared/navigation/links/linkingHandlers';
import { linkingRoute, linkingSegment } from '#/shared/navigation/links/linkingPath';
import { linkingToUrl } from '#/shared/navigation/links/linkingToUrl';

/** The recipient and the currency may be given. */
function mainRoute({ searchParams }: URL): string {
  const nickname = searchParams.get('nickname');
  const ticker = searchParams.get('ticker');
  return nickname || ticker
    ? linkingRoute('quicksend/main', { nickname, ticker })
    : 'quicksend/main';
}

export const linkingQuickSendHandler: LinkingWebHandler = (pathname, url) => {
  if (!pathname.startsWith('/quicksend')) return undefined;
  // A bare "/quicksend" opens the main screen, and "chat" leads there too.
  switch (linkingSegment(pathname, 2)) {
    case undefined:
      return 'quicksend/main';
    case 'chat':
    case 'main':
      return mainRoute(url);
    case 'overview':
      return 'quicksend/overview';
    default:
      return undefined;
  }
};

export const linkingExternalQuickSendChatHandler: LinkingExternalHandler = (path, link, prefix) =>
  path.startsWith('quicksend/chat') || path.startsWith('quicksend/main')
    ? prefix + mainRoute(linkingToUrl(link))
    : undefined;

/*
 * Gives the `Whitelist` route its link path, `settings/whitelist`.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const whitelistLinks = linkPathsMake({
  Whitelist: 'settings/whitelist',
});

import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

/** The welcome with notifications begins to appear once its screen has a path here. */
export const welcomeLinks: LinkPaths = {};

/*
 * Exports an empty link map, so it defines no paths.
 */
import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const kxCardLinks: LinkPaths = {};

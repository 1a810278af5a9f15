/*
 * Contributes an empty set of link paths for this feature.
 */
import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const tarnwickLinks: LinkPaths = {};

/*
 * Declares that this feature has no link paths of its own.
 */
import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const web3Links: LinkPaths = {};

/*
 * Ties the VipProgram route to the link path 'vip-program'.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const vipProgramLinks = linkPathsMake({
  VipProgram: 'vip-program',
});

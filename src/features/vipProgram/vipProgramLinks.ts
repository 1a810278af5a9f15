import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const vipProgramLinks: LinkPaths = {
  VipProgram: 'vip-program',
};

import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const quickTransferLinks: LinkPaths = {
  QuickTransferMain: 'quicksend/main',
  QuickTransferLanding: 'quicksend/overview',
};

import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const quickTransferLinks: LinkPaths = {
  QuickTransferMain: { path: 'quicksend/main', query: ['ticker'], texts: ['nickname'] },
  QuickTransferLanding: 'quicksend/overview',
};

/*
 * Ties two link paths to routes, with parameters for the main one.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const quickTransferLinks = linkPathsMake({
  QuickTransferMain: { path: 'quicksend/main', query: ['ticker'], texts: ['nickname'] },
  QuickTransferLanding: 'quicksend/overview',
});

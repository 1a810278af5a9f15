import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const paymentLinks: LinkPaths = {
  Fees: 'fees',
};

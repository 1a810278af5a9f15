import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const rfqLinks: LinkPaths = {
  RfqFreeze: 'rfq/freeze',
  RfqPayment: 'rfq/payment',
};

/*
 * Gives link paths to two screens; RfqPaymentMethod, whose parameters are required, has none here.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const rfqLinks = linkPathsMake({
  RfqFreeze: 'rfq/freeze',
  RfqPayment: 'rfq/payment',
});

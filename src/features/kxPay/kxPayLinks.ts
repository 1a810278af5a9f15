import type { LinkPaths } from '#/shared/navigation/links/LinkPaths';

export const kxPayLinks: LinkPaths = { KXPay: 'kx-pay/:id' };

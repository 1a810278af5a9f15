import { modalLazy } from '#/shared/designSystem';

/** For screens that bring no other modal. */
export const InfoModalLazy = modalLazy(() => import('./InfoModal').then((m) => m.InfoModal));

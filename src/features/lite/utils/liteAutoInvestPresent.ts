/*
 * Loads the auto-invest modal on demand and presents it without waiting for it to close.
 */
import { modalLazy, modalPresent } from '#/shared/designSystem';

const LiteAutoInvestModal = modalLazy(() =>
  import('../explore/LiteAutoInvestModal').then((m) => m.LiteAutoInvestModal),
);

export function liteAutoInvestPresent(): void {
  void modalPresent(LiteAutoInvestModal);
}

import { modalLazy, modalPresent } from '#/shared/designSystem';
import { noop } from '#/shared/other/core/noop';

const LiteAutoInvestModal = modalLazy(() =>
  import('../explore/LiteAutoInvestModal').then((m) => m.LiteAutoInvestModal),
);

export function liteAutoInvestPresent(): void {
  modalPresent(LiteAutoInvestModal).catch(noop);
}

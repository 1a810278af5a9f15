import { modalLazy, modalPresent } from '#/shared/designSystem';
import { noop } from '#/shared/other/core/noop';

const LiteDepositModal = modalLazy(() =>
  import('#/features/deposit/components/fiat/LiteDepositModal').then((m) => m.LiteDepositModal),
);

/** Offers the ways in which money can come in. */
export function liteReceive(): void {
  modalPresent(LiteDepositModal).catch(noop);
}

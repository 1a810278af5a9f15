import { modalLazy, modalPresent } from '#/shared/designSystem';

const LiteDepositModal = modalLazy(() =>
  import('#/features/deposit/components/fiat/LiteDepositModal').then((m) => m.LiteDepositModal),
);

/** Offers the ways in which money can come in; a ticker names the currency to begin with. */
export function liteReceive(deposit?: { ticker: string }): void {
  void modalPresent(LiteDepositModal, deposit);
}

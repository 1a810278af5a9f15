import { modalLazy, modalPresent } from '#/shared/designSystem';

const LiteDisplayCurrencyModal = modalLazy(() =>
  import('../components/LiteDisplayCurrencyModal').then((m) => m.LiteDisplayCurrencyModal),
);

/** Lets the user choose the currency in which the lite app tells worths. */
export function liteDisplayCurrencyChoose(): Promise<void> {
  return modalPresent(LiteDisplayCurrencyModal);
}

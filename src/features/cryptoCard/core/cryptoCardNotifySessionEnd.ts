import { cryptoCardStoreActions } from './cryptoCardStore';

/** Forgets the last card and the chosen account currency, also on a switch of accounts. */
export function cryptoCardNotifySessionEnd(): void {
  const { setLastCardId, setManuallySelectedAccountCurrency } = cryptoCardStoreActions();
  setLastCardId(undefined);
  setManuallySelectedAccountCurrency(undefined);
}

import type { CurrencyDelistMeta } from '#/shared/currency/core/currencyMeta';
import { modalPresent } from '#/shared/designSystem';
import { generalStore } from '#/shared/other/store/generalStore';
import { CurrencyDelistModal } from './CurrencyDelistModal';

/** For those who ask: always shown. */
export async function currencyDelistModalPresentForce(meta: CurrencyDelistMeta): Promise<void> {
  await modalPresent(CurrencyDelistModal, { ...meta, withDontShowAgain: false });
}

/** Unless the user chose not to see such announcements again. */
export async function currencyDelistModalPresentIfNeeded(meta: CurrencyDelistMeta): Promise<void> {
  if (generalStore.getState().isCurrencyDelistingShown) return;
  await modalPresent(CurrencyDelistModal, { ...meta, withDontShowAgain: true });
}

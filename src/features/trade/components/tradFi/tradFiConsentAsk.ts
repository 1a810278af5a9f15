/*
 * Settles whether an order may go on by reading the user's consent together with the current
 * content version, then presenting modals where that consent falls short. A flag shared by the
 * module keeps it to one run at a time.
 */
import { actionStep } from '#/shared/action/actionStep';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { modalLazy, modalPresent, toastErrorShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import {
  tradeTradFiConsentIsUpToDate,
  tradeTradFiConsentQuery,
  tradeTradFiContentVersionQuery,
} from '../../core/tradFiConsent';

const TradFiEnableModal = modalLazy(() =>
  import('../prompts/TradFiEnableModal').then((m) => m.TradFiEnableModal),
);
const TradFiDisclaimerModal = modalLazy(() =>
  import('./TradFiDisclaimerModal').then((m) => m.TradFiDisclaimerModal),
);

/** The user is waiting. */
const NOW = { retry: false };

let isAsking = false;

async function ask(): Promise<boolean> {
  const reading = Promise.all([
    queryFetch(tradeTradFiConsentQuery(), NOW),
    queryFetch(tradeTradFiContentVersionQuery(), NOW),
  ]);
  // A failed read becomes undefined here, so it ends in the toast and false, while a rejection
  // stays the sign of a dismissed modal.
  const known = await actionStep(reading.catch(() => undefined));
  if (!known) {
    toastErrorShow(t('trade.tradFiDisclaimerModal.nothingPlaced'), {
      title: t('trade.tradFiDisclaimerModal.notRead'),
    });
    return false;
  }
  const [consent, { version }] = known;
  if (tradeTradFiConsentIsUpToDate(consent, version)) return true;
  if (!consent?.accepted) await modalPresent(TradFiEnableModal);
  await modalPresent(TradFiDisclaimerModal, { version: Number(version) || 0 });
  return true;
}

/** Whether a TradFi order may go on. Rejects when the user dismisses a question. */
export async function tradFiConsentAsk(): Promise<boolean> {
  // A second tap while the first one waits for the exchange.
  if (isAsking) return false;
  // Set before the first await, so a second tap already finds it. The awaited return keeps it set
  // until the modals settle, and a rejection clears it too.
  isAsking = true;
  try {
    return await ask();
  } finally {
    isAsking = false;
  }
}

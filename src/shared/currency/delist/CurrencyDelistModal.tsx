/*
 * Fills the general delisting modal with the text, date and icon of one currency. The ticker and
 * date come with the payload, while the image is looked up by ticker in the shared list. A choice
 * to silence announcements goes to the general store, where currencyDelistModalPresentIfNeeded
 * reads it before it presents the modal again.
 */
import type { CurrencyDelistMeta } from '#/shared/currency/core/currencyMeta';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import { CurrencyIcon, type ModalProps } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { generalStoreActions } from '#/shared/other/store/generalStore';
import { dateFormat } from '#/shared/time/dateFormat';
import { dateNow } from '#/shared/time/dateNow';
import { TimeUnit } from '#/shared/time/TimeUnit';
import { DelistModal } from './DelistModal';

type Payload = CurrencyDelistMeta & { withDontShowAgain: boolean };

/** Announces the delisting of a currency. */
export function CurrencyDelistModal({
  onResolve,
  payload: { date, ticker, withDontShowAgain },
}: ModalProps<Payload>) {
  // Undefined while the list isn't there or lacks the ticker; the text needs only the payload, so
  // the modal shows all the same.
  const { data: currency } = useCurrencyMeta(ticker);
  // The very moment of delisting already counts as over.
  const isOver = date <= dateNow();
  return (
    <DelistModal
      description={t(isOver ? 'delistingAnnouncement.over' : 'delistingAnnouncement.description', {
        date: dateFormat(date, { unit: TimeUnit.Minute }),
        ticker,
      })}
      icon={<CurrencyIcon size={64} url={currency?.image} />}
      onClose={() => onResolve()}
      onDontShowAgain={
        withDontShowAgain
          ? () => generalStoreActions().setIsCurrencyDelistingShown(true)
          : undefined
      }
      testID="CurrencyDelistModal"
    />
  );
}

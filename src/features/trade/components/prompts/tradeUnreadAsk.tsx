import { ModalConfirm, type ModalProps, modalPresent } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

function TradeUnreadModal({ onReject, onResolve }: ModalProps) {
  return (
    <ModalConfirm
      confirmText={t('trade.unread.confirm')}
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID="TradeUnreadModal"
      text={t('trade.unread.text')}
      title={t('trade.unread.title')}
    />
  );
}

/** Only a socket tells of orders and positions. While it is silent, a form sends what it shows, if the user says so. */
export async function tradeUnreadAsk<Record>(shown: Record): Promise<Record> {
  await modalPresent(TradeUnreadModal);
  return shown;
}

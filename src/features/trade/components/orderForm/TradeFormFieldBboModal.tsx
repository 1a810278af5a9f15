/*
 * Offers the given best-price types as a list to choose from, with the current one marked.
 * Selecting resolves the modal with the type, and closing it rejects. Below the title stand
 * explanations for those types that are both on offer and listed in EXPLAINED.
 */
import { Modal, type ModalProps } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { ModalSelectNew } from '#/shared/other/components/modal/ModalSelectNew';
import { TradeFormBboType } from '../../core/order/tradeOrderEnums';

type Payload = { options: readonly TradeFormBboType[]; type?: TradeFormBboType };

/**
 * The order here is the order of the paragraphs. Each text key serves as the React key too, so it
 * must not occur twice.
 */
const EXPLAINED = [
  [TradeFormBboType.CounterParty, 'trade.bboTypeModal.descriptionCounterparty'],
  [TradeFormBboType.Queue, 'trade.bboTypeModal.descriptionQueue'],
] as const;

/** Chooses which best price an order follows. */
export function TradeFormFieldBboModal({
  onReject,
  onResolve,
  payload: { options, type },
}: ModalProps<Payload, TradeFormBboType>) {
  return (
    <ModalSelectNew
      onClose={onReject}
      onSelect={onResolve}
      options={options.map((key) => ({ key, label: t(`trade.bbo.type.${key}`) }))}
      testID="BboTypeSelectModal"
      title={t('trade.bboTypeModal.title')}
      value={type}
    >
      <Modal.Text>{t('trade.bboTypeModal.descriptionTitle')}</Modal.Text>
      {EXPLAINED.map(
        ([option, key]) => options.includes(option) && <Modal.Text key={key}>{t(key)}</Modal.Text>,
      )}
    </ModalSelectNew>
  );
}

import type { ReactNode } from 'react';
import { SupportTransactionAskButton } from '#/features/support/components/transactionHelp';
import type { SupportTransactionType } from '#/features/support/core/supportEnums';
import {
  HistoryRowCopy,
  Modal,
  type ModalProps,
  modalPresent,
  RowSimple,
  SPACE,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

type HistoryRecord = {
  id: string;
  title: ReactNode;
  /** Above the rows: the status, or a word on what happened. */
  head?: ReactNode;
  /** A row whose text is missing isn't shown. */
  rows: { title: string; text: ReactNode }[];
  supportType: SupportTransactionType;
};

function HistoryRecordModal({
  onReject,
  payload: { head, id, rows, supportType, title },
}: ModalProps<HistoryRecord>) {
  return (
    <Modal onClose={onReject} testID="HistoryRecordModal">
      <Modal.Content>
        <Modal.Title>{title}</Modal.Title>
        {head}
        {rows.map((row) =>
          row.text ? <RowSimple key={row.title} text={row.text} title={row.title} /> : null,
        )}
        <HistoryRowCopy text={id} title={t('history.record.id')} />
      </Modal.Content>
      <Modal.ButtonContainer style={{ gap: SPACE.s }}>
        <SupportTransactionAskButton transaction={{ id, type: supportType }} />
        <Modal.ButtonClose />
      </Modal.ButtonContainer>
    </Modal>
  );
}

/** Shows a record that has no screen of its own. */
export function historyRecordPresent(record: HistoryRecord): void {
  void modalPresent(HistoryRecordModal, record);
}

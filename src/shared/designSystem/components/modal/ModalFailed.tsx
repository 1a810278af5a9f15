import { use, useEffect } from 'react';
import { QueryContext } from '#/shared/api/core/query/QueryContext';
import { t } from '#/shared/localization/t';
import type { ModalProps } from '../../store/modal/modalTypes';
import { ResultSimple } from '../result/ResultSimple';
import { useFailedResult } from '../result/useFailedResult';
import { Modal } from './Modal';

/** Stands in the place of a sheet that can't be drawn. Closing it closes that one. */
export function ModalFailed({ onReject }: Pick<ModalProps, 'onReject'>) {
  const queries = use(QueryContext);
  // What it failed at may be in its data: it is new when the sheet is opened again.
  useEffect(() => void queries?.reread(), [queries]);
  const { result } = useFailedResult({
    text: t('modal.failed.text'),
    title: t('modal.failed.title'),
  });
  return (
    <Modal onClose={() => onReject()} testID="ModalFailed">
      <Modal.Content>
        <ResultSimple size="l" {...result} />
      </Modal.Content>
      <Modal.ButtonContainer>
        <Modal.ButtonClose />
      </Modal.ButtonContainer>
    </Modal>
  );
}

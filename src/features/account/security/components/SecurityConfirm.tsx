import { useState } from 'react';
import { ButtonPrimary, ButtonSimple, formErrorReport, Modal } from '#/shared/designSystem';

type SecurityConfirmProps = {
  title: string;
  text: string;
  confirmTitle: string;
  cancelTitle: string;
  /** Does what is asked for. The modal stays open when it fails. */
  onConfirm: () => Promise<unknown>;
  onClose: () => void;
  testID: string;
};

/** A modal that asks first and then runs the request itself. It can't be closed meanwhile. */
export function SecurityConfirm({
  title,
  text,
  confirmTitle,
  cancelTitle,
  onConfirm,
  onClose,
  testID,
}: SecurityConfirmProps) {
  const [isRunning, setIsRunning] = useState(false);
  const confirm = async () => {
    setIsRunning(true);
    await onConfirm().catch(formErrorReport);
    setIsRunning(false);
  };
  return (
    <Modal allowToClose={!isRunning} onClose={onClose} testID={testID}>
      <Modal.Content>
        <Modal.Title>{title}</Modal.Title>
        <Modal.Text>{text}</Modal.Text>
      </Modal.Content>
      <Modal.ButtonContainer horizontal>
        <ButtonSimple
          Button={ButtonPrimary}
          loading={isRunning}
          onPress={confirm}
          style={{ flex: 1 }}
          testID="Confirm"
          text={confirmTitle}
        />
        <Modal.ButtonClose disabled={isRunning} style={{ flex: 1 }} title={cancelTitle} />
      </Modal.ButtonContainer>
    </Modal>
  );
}

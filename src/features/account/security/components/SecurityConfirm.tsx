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

/** A modal that asks first and then runs the request itself. */
export function SecurityConfirm({
  title,
  text,
  confirmTitle,
  cancelTitle,
  onConfirm,
  onClose,
  testID,
}: SecurityConfirmProps) {
  return (
    <Modal onClose={onClose} testID={testID}>
      <Modal.Content>
        <Modal.Title>{title}</Modal.Title>
        <Modal.Text>{text}</Modal.Text>
      </Modal.Content>
      <Modal.ButtonContainer horizontal>
        <ButtonSimple
          autoLoading
          Button={ButtonPrimary}
          onPress={() => onConfirm().catch(formErrorReport)}
          size="l"
          style={{ flex: 1 }}
          testID="Confirm"
          text={confirmTitle}
        />
        <Modal.ButtonClose size="l" style={{ flex: 1 }} title={cancelTitle} />
      </Modal.ButtonContainer>
    </Modal>
  );
}

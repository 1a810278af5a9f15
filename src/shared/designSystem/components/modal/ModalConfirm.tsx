import type { Action } from '#/shared/action/actionRun';
import { useAction } from '#/shared/action/useAction';
import { t } from '#/shared/localization/t';
import { ButtonSimple } from '../button/ButtonSimple';
import type { ButtonMember } from '../button/buttonFamily';
import { ButtonPrimary } from '../button/buttons';
import { Modal, type ModalContainerProps } from './Modal';

export type ModalConfirmProps = Pick<ModalContainerProps, 'onClose' | 'question' | 'testID'> & {
  /** For what moves money or changes a list: an unknown outcome then closes the modal. */
  action?: Action;
  /** Draws the button that confirms. */
  Button?: ButtonMember;
  /** What follows the text. */
  children?: ModalContainerProps['children'];
  closeTestID?: string;
  /** "Cancel" unless given. */
  closeText?: string;
  confirmTestID?: string;
  confirmText: string;
  /** Whether the buttons stand side by side. */
  horizontal?: boolean;
  /** Does what is asked for, and closes the modal. */
  onConfirm: () => unknown;
  text?: string;
  title?: string;
};

/** Asks before something is done. It can't be closed meanwhile, and stays when that fails. */
export function ModalConfirm({
  action,
  Button = ButtonPrimary,
  children,
  closeTestID = 'ModalClose',
  closeText,
  confirmTestID = 'Confirm',
  confirmText,
  horizontal,
  onConfirm,
  text,
  title,
  ...props
}: ModalConfirmProps) {
  const { isPending, run } = useAction(
    onConfirm,
    action && { onUnknown: props.onClose, ...action },
  );
  const style = horizontal && { flex: 1 };
  return (
    <Modal {...props} isConfirmation>
      <Modal.Content contentContainerStyle={{ paddingBottom: 4 }}>
        {title !== undefined && <Modal.Title>{title}</Modal.Title>}
        {text !== undefined && <Modal.Text>{text}</Modal.Text>}
        {children}
      </Modal.Content>
      <Modal.ButtonContainer horizontal={horizontal}>
        <ButtonSimple
          Button={Button}
          loading={isPending}
          onPress={run}
          style={style}
          testID={confirmTestID}
          text={confirmText}
        />
        <Modal.ButtonClose
          style={style}
          testID={closeTestID}
          title={closeText ?? t('global.action.cancel')}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}

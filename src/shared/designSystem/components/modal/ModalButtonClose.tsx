/*
 * Turns a press into the close function that the surrounding sheet provides, and is disabled while
 * that sheet can't be closed.
 */
import { use } from 'react';
import { WAY_OUT } from '#/platform/touchPause';
import { t } from '#/shared/localization/t';
import { uiComponentError } from '../../core/uiComponentError';
import { ModalClosableContext, ModalContext } from '../../store/modal/ModalProviderContext';
import { ButtonSimple, type ButtonSimpleProps } from '../button/ButtonSimple';
import { ButtonSecondary } from '../button/buttons';

type ModalButtonCloseProps = Partial<ButtonSimpleProps> & { title?: string };

/** Closes the sheet as if the user had dragged it away. */
export function ModalButtonClose({ title, ...props }: ModalButtonCloseProps) {
  const close = use(ModalContext);
  const isClosable = use(ModalClosableContext);
  // Outside a sheet there is nothing to close, so misuse fails at the first render.
  if (!close) throw uiComponentError('Modal', 'ButtonClose');
  // Props given by the caller come last, so they can replace even the handler and the disabled
  // state.
  return (
    <ButtonSimple
      {...WAY_OUT}
      Button={ButtonSecondary}
      disabled={!isClosable}
      onPress={() => close()}
      testID="ModalClose"
      text={title ?? t('global.modal.close')}
      {...props}
    />
  );
}

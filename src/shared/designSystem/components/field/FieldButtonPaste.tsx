/*
 * Reads the clipboard and sends its text into the input through the field's onChange. The owner's
 * onPress follows only when a text was sent.
 */
import { t } from '#/shared/localization/t';
import { clipboardRead } from '../../core/clipboard';
import { ButtonSecondary } from '../button/buttons';
import { toastErrorShow } from '../toast/toastShow';
import { FieldButton, type FieldButtonProps } from './FieldButton';
import { useFieldOf } from './FieldContext';

type FieldButtonPasteProps = Omit<FieldButtonProps, 'Button' | 'children'> &
  Partial<Pick<FieldButtonProps, 'Button'>>;

export function FieldButtonPaste({ onPress, ...props }: FieldButtonPasteProps) {
  const { onChange } = useFieldOf('ButtonPaste');
  const paste = async () => {
    // A failed read becomes null to tell it from an empty text: null shows the toast, a blank text
    // ends quietly.
    const text = await clipboardRead().catch(() => null);
    if (text === null) {
      toastErrorShow(t('field.paste.refused'));
      return;
    }
    // A picture has no text either.
    if (!text.trim()) return;
    // trim only served the test for blankness; the text is sent with its spaces.
    onChange(text);
    onPress?.();
  };
  return (
    <FieldButton Button={ButtonSecondary} testID="Paste" {...props} onPress={paste}>
      <ButtonSecondary.Text>{t('global.paste')}</ButtonSecondary.Text>
    </FieldButton>
  );
}

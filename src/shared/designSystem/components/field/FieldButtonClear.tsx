/*
 * Empties the input through the field's onChange, then gives it the focus back and calls the
 * owner's onPress last. It needs a field around it, but the body context may be missing, in which
 * case the focus stays where it is.
 */
import CircleX from 'lucide-react-native/icons/circle-x';
import { use } from 'react';
import { t } from '#/shared/localization/t';
import { ButtonPlainSecondary } from '../button/buttons';
import { FieldBodyContext } from './FieldBodyContext';
import { FieldButton } from './FieldButton';
import { useFieldOf } from './FieldContext';

type FieldButtonClearProps = { value?: string; onPress?: () => void };

/** Empties the field; there while it holds something. */
export function FieldButtonClear({ value, onPress }: FieldButtonClearProps) {
  const { onChange } = useFieldOf('ButtonClear');
  const body = use(FieldBodyContext);
  // Both undefined and an empty text hide the button; the text "0" keeps it.
  if (!value) return null;
  const clear = () => {
    onChange('');
    // The button took the focus, and the keyboard with it.
    body?.inputRef.current?.focus();
    onPress?.();
  };
  return (
    <FieldButton
      accessibilityLabel={t('field.clear')}
      Button={ButtonPlainSecondary}
      onPress={clear}
      testID="Clear"
    >
      <ButtonPlainSecondary.Icon Icon={CircleX} size={20} />
    </FieldButton>
  );
}

import CircleX from 'lucide-react-native/icons/circle-x';
import { useTranslation } from '#/shared/localization/useTranslation';
import { ButtonPlainSecondary } from '../button/buttons';
import { FieldButton } from './FieldButton';
import { useFieldOf } from './FieldContext';

export type FieldButtonClearProps = { value?: string; onPress?: () => void };

/** Empties the field; there while it holds something. */
export function FieldButtonClear({ value, onPress }: FieldButtonClearProps) {
  const { onChange } = useFieldOf('ButtonClear');
  const { t } = useTranslation();
  if (!value) {
    return null;
  }
  const clear = () => {
    onChange('');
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

import { Styles } from '../../core/style/Styles';
import { Text, type TextProps } from '../text/Text';
import { useFieldOf } from './FieldContext';
import { fieldTextVariant } from './fieldSize';

type FieldTextProps = TextProps & {
  /** The field's value, which takes the free width; else a unit or a hint. */
  primary?: boolean;
};

export function FieldText({ primary, style, ...props }: FieldTextProps) {
  const { disabled, size } = useFieldOf('Text');
  return (
    <Text
      color={primary && !disabled ? 'textHead' : 'textHint'}
      numberOfLines={1}
      variant={fieldTextVariant(size)}
      {...props}
      style={[primary && styles.primary, style]}
    />
  );
}

const styles = Styles.create({ primary: { flexGrow: 1, flexShrink: 1 } });

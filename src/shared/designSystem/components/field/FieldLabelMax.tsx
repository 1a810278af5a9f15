import { type StyleProp, View, type ViewStyle } from 'react-native';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { besideOrBelow } from '../../core/style/besideOrBelow';
import { Styles } from '../../core/style/Styles';
import { Text } from '../text/Text';
import { useFieldOf } from './FieldContext';
import { FieldLabel } from './FieldLabel';
import { fieldLabelVariant } from './fieldSize';

type FieldLabelMaxProps = {
  label: string;
  max: number | string;
  /** Fills it in without telling it. */
  isHidden?: boolean;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** A label whose right end fills in the largest possible amount. */
export function FieldLabelMax({
  isHidden,
  label,
  max,
  onPress,
  style,
  testID = 'FieldLabelMax',
}: FieldLabelMaxProps) {
  const { disabled, onChange, size } = useFieldOf('LabelMax');
  const fill = () => {
    onPress?.();
    // Small numbers written by themselves would arrive as "1e-7".
    onChange(convertDecimal(max)?.toFixed() ?? '');
  };
  const beside = besideOrBelow();
  return (
    <View style={[styles.row, beside.line, style]}>
      <FieldLabel numberOfLines={1} style={[styles.label, beside.name]}>
        {label}
      </FieldLabel>
      <Text
        accessibilityRole="button"
        aria-disabled={disabled}
        color={disabled ? 'textHint' : 'link'}
        onPress={disabled ? undefined : fill}
        style={[styles.max, beside.value]}
        testID={testID}
        variant={fieldLabelVariant(size)}
      >
        {isHidden ? t('trade.form.max') : `${t('trade.form.max')} ${formatNumber(max)}`}
      </Text>
    </View>
  );
}

const styles = Styles.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  label: { flexShrink: 1 },
  // Touches count above and below the line, which is lower than a finger.
  max: { fontVariant: ['tabular-nums'], marginVertical: -11, paddingVertical: 11 },
});

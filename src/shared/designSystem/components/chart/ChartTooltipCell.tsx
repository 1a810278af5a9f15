/*
 * Lays out one line of a tooltip, with the title at one end and the text at the other.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Styles } from '../../core/style/Styles';
import type { Color } from '../../core/theme/theme';
import { Text } from '../text/Text';

type ChartTooltipCellProps = {
  title: string;
  text: string;
  textColor?: Color;
  style?: StyleProp<ViewStyle>;
};

export function ChartTooltipCell({ title, text, textColor, style }: ChartTooltipCellProps) {
  return (
    <View style={[styles.row, style]}>
      <Text variant="body-xs">{title}</Text>
      <Text color={textColor} style={styles.figures} variant="body-xs">
        {text}
      </Text>
    </View>
  );
}

/**
 * Figures of equal width keep the text from shifting while its digits change; the gap keeps the
 * two apart in a narrow box.
 */
const styles = Styles.create({
  row: { flexDirection: 'row', gap: 12, justifyContent: 'space-between' },
  figures: { fontVariant: ['tabular-nums'] },
});

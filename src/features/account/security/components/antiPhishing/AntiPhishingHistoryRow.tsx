/*
 * Draws one history line as two columns of equal width, with an optional border below it.
 */
import { View } from 'react-native';
import { SPACE, Styles, Text, useStyles } from '#/shared/designSystem';

/**
 * The border is on unless showBorder is false, as for a row that needs no line under it.
 */
type AntiPhishingHistoryRowProps = { title: string; value: string; showBorder?: boolean };

export function AntiPhishingHistoryRow({
  title,
  value,
  showBorder = true,
}: AntiPhishingHistoryRowProps) {
  const styles = useStyles(sheet);
  // A false entry in a style array is ignored by React Native.
  return (
    <View style={[styles.row, showBorder && styles.border]} testID="AntiPhishingHistoryRow">
      <Text color="textHead" style={{ flex: 1 }}>
        {title}
      </Text>
      <Text color="textHead" style={{ flex: 1 }}>
        {value}
      </Text>
    </View>
  );
}

const sheet = Styles.create(({ theme }) => ({
  row: { flexDirection: 'row', gap: SPACE.m, paddingVertical: SPACE.s },
  border: { borderBottomColor: theme.color.border, borderBottomWidth: 1 },
}));

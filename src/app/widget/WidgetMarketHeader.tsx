/*
 * Shows a title as a heading for screen readers, set at the bottom of its row.
 */
import { View } from 'react-native';
import { Styles, Text } from '#/shared/designSystem';

export function WidgetMarketHeader({ title }: { title: string }) {
  return (
    <View style={styles.header}>
      <Text accessibilityRole="header" variant="body-l">
        {title}
      </Text>
    </View>
  );
}

const styles = Styles.create({
  header: { alignItems: 'flex-end', flexDirection: 'row', flexGrow: 1, paddingVertical: 8 },
});

import { View } from 'react-native';
import { Text, useTheme } from '#/shared/designSystem';

/** How far a day's label reaches over the first message of its day. */
const OVERLAP = 12;

export function NotificationCenterListSeparator({ label }: { label: string }) {
  const { color } = useTheme();
  return (
    <View style={{ alignItems: 'center', marginBottom: -OVERLAP, zIndex: 1 }}>
      <View
        style={{
          backgroundColor: color.bgLayer3,
          borderRadius: 12,
          paddingHorizontal: 10,
          paddingVertical: 4,
        }}
      >
        <Text variant="body-s">{label}</Text>
      </View>
    </View>
  );
}

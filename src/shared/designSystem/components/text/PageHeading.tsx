import { View } from 'react-native';
import { SPACE, Text } from '#/shared/designSystem';

type SecuritySettingsHeaderProps = { title: string; description: string };

/** What a page of settings or information is about. */
export function SecuritySettingsHeader({ title, description }: SecuritySettingsHeaderProps) {
  return (
    <View style={{ gap: SPACE.s, paddingBottom: SPACE.l }}>
      <Text accessibilityRole="header" variant="h2">
        {title}
      </Text>
      <Text>{description}</Text>
    </View>
  );
}

import { View } from 'react-native';
import { SPACE, Text } from '#/shared/designSystem';

type PageHeadingProps = { title: string; description: string };

/** What a page of settings or information is about. */
export function PageHeading({ title, description }: PageHeadingProps) {
  return (
    <View style={{ gap: SPACE.s, paddingBottom: SPACE.l }}>
      <Text.Heading>{title}</Text.Heading>
      <Text>{description}</Text>
    </View>
  );
}

/*
 * Renders a translated title with an optional subtitle. A string subtitle is looked up as a key,
 * while an element is drawn as it is; the caller's style comes last and can override the gap.
 */
import type { ReactElement } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

type AuthHeadingProps = {
  /** A translation key. */
  title: string;
  /** A translation key, or a finished element. */
  subTitle?: string | ReactElement;
  style?: StyleProp<ViewStyle>;
};

export function AuthHeading({ title, subTitle, style }: AuthHeadingProps) {
  return (
    <View style={[{ gap: 8 }, style]}>
      <Text.Heading variant="h3">{t(title)}</Text.Heading>
      {typeof subTitle === 'string' ? <Text variant="body-l">{t(subTitle)}</Text> : subTitle}
    </View>
  );
}

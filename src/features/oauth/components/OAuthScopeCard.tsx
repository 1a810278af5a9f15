/*
 * Draws one scope as a card: its description stands above its technical name, on a themed
 * background with a shadow.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { OAuthScope } from '#/features/twoFa/core/api/securityContract';
import { RADIUS, SPACE, Styles, Text, useStyles } from '#/shared/designSystem';

/**
 * `style` comes after the card's own style in the array, so a caller's value wins where both set
 * the same property.
 */
type OAuthScopeCardProps = { scope: OAuthScope; style?: StyleProp<ViewStyle> };

/** One thing that an application wants to do. */
export function OAuthScopeCard({ scope, style }: OAuthScopeCardProps) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.card, style]} testID="OAuthScope">
      <Text color="textHead" font="InterMedium">
        {scope.scope_description}
      </Text>
      <Text variant="body-s">{scope.scope_name}</Text>
    </View>
  );
}

const sheet = Styles.create(({ theme }) => ({
  card: {
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    gap: SPACE.xxs,
    padding: SPACE.l,
    ...theme.shadow.s,
  },
}));

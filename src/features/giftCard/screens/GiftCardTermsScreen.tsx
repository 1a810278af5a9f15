/*
 * Shows the gift card terms handed over in the route's parameters as text, without loading
 * anything itself.
 */
import { Screen, Text } from '#/shared/designSystem';
import { useRoute } from '#/shared/navigation/core/useRoute';

export function GiftCardTermsScreen() {
  const { name, params } = useRoute<'GiftCardTerms'>();
  return (
    <Screen testID={name}>
      <Screen.Content tabIndex={0}>
        <Text color="textHead">{params.terms}</Text>
      </Screen.Content>
    </Screen>
  );
}

import { Screen } from '#/shared/designSystem';

export function LiteCryptoCardDetailsScreen() {
  return <Screen testID="LiteCryptoCardDetails" />;
}

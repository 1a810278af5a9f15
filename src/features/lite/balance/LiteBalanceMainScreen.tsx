import { Screen } from '#/shared/designSystem';

export function LiteBalanceMainScreen() {
  return <Screen testID="LiteBalanceMain" />;
}

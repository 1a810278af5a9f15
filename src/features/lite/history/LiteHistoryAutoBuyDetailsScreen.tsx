import { Screen } from '#/shared/designSystem';

export function LiteHistoryAutoBuyDetailsScreen() {
  return <Screen testID="LiteHistoryAutoBuyDetails" />;
}

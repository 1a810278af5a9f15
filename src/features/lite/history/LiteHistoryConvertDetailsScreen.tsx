import { Screen } from '#/shared/designSystem';

export function LiteHistoryConvertDetailsScreen() {
  return <Screen testID="LiteHistoryConvertDetails" />;
}

import { Screen } from '#/shared/designSystem';

export function LiteHistoryCategoriesScreen() {
  return <Screen testID="LiteHistory" />;
}

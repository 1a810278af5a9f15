import { Screen } from '#/shared/designSystem';

export function LiteEarnPlansScreen() {
  return <Screen testID="LiteEarnPlans" />;
}

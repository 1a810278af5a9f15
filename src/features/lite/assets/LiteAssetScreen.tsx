import { Screen } from '#/shared/designSystem';

export function LiteAssetScreen() {
  return <Screen testID="LiteAssets" />;
}

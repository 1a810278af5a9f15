import { LiteTabContent } from '../components/LiteSurfaces';

export function LiteBalanceScreen() {
  return <LiteTabContent testID="LiteBalance" />;
}

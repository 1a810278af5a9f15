import { LiteTabContent } from '../components/LiteSurfaces';

export function LiteEarnScreen() {
  return <LiteTabContent testID="LiteEarn" />;
}

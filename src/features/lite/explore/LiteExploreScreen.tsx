import { LiteTabContent } from '../components/LiteSurfaces';

export function LiteExploreScreen() {
  return <LiteTabContent testID="LiteExplore" />;
}

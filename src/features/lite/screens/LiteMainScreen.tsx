import { LiteTabContent } from '../components/LiteSurfaces';

export function LiteMainScreen() {
  return <LiteTabContent testID="LiteMain" />;
}

import { generalStore } from '#/shared/other/store/generalStore';
import type { FeatureMap } from './FeatureMap';
import { FeatureStatus } from './featureStatus';

/** Takes over the permissions of a settings answer, as they read in the presentation in force. */
export function featureCacheUpdate(permissions: FeatureMap, isLite = false): void {
  const features = Object.entries(permissions).map(([key, status]) => [
    key,
    status === FeatureStatus.HiddenLite && !isLite ? FeatureStatus.Enabled : status,
  ]);
  generalStore.setState({ features: Object.fromEntries(features) });
}

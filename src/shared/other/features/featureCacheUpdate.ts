import { generalStore } from '#/shared/other/store/generalStore';
import type { FeatureMap } from './FeatureMap';

/** Takes over the permissions of a settings answer. */
export function featureCacheUpdate(permissions: FeatureMap): void {
  generalStore.setState({ features: permissions });
}

/*
 * Derives one status for a product that depends on several features. Each status becomes its place
 * in a best-to-worst list; the lowest place wins where one feature is enough, the highest where
 * all are needed. The exported functions only choose the features and the rule.
 */
import type { FeatureKey, FeatureMap } from './FeatureMap';
import { FeatureStatus, featureIsHidden, featureIsVisible } from './featureStatus';

/**
 * The order is the rule: moving an entry changes every combined status.
 */
const BEST_FIRST = [
  FeatureStatus.Enabled,
  FeatureStatus.Disabled,
  FeatureStatus.HiddenLite,
  FeatureStatus.Hidden,
];

const COLLATERAL: FeatureKey[] = ['borrow', 'futures', 'margin', 'tradFi'];

function ranks(features: FeatureMap, keys: FeatureKey[]): number[] {
  return keys.map((key) => {
    const rank = BEST_FIRST.indexOf(features[key] ?? FeatureStatus.Hidden);
    // A status that isn't in the list counts as hidden, place 3, instead of -1, which would beat
    // enabled.
    return rank < 0 ? BEST_FIRST.length - 1 : rank;
  });
}

/** For a product that any one of the features offers. */
function featureBestOf(features: FeatureMap, keys: FeatureKey[]): FeatureStatus {
  return BEST_FIRST[Math.min(...ranks(features, keys))]!;
}

/** For a product that needs all of the features. */
function featureWorstOf(features: FeatureMap, keys: FeatureKey[]): FeatureStatus {
  // Enabled and disabled are places 0 and 1, so the result is disabled. `keys` must not be empty.
  return BEST_FIRST[Math.max(...ranks(features, keys))]!;
}

export function featureGetCollateral(features: FeatureMap): FeatureStatus {
  return featureBestOf(features, COLLATERAL);
}

export function featureIsCollateralHidden(features: FeatureMap): boolean {
  return featureIsHidden(featureGetCollateral(features));
}

export function featureGetPartnerCode(features: FeatureMap): FeatureStatus {
  return featureBestOf(features, ['affiliate', 'referral']);
}

export function featureGetCognara(features: FeatureMap): FeatureStatus {
  return featureWorstOf(features, ['aiTradingBot', 'futures']);
}

export function featureGetCodeCreation(features: FeatureMap): FeatureStatus {
  return featureWorstOf(features, ['kxCode', 'withdraw']);
}

export function scannerIsAvailable({ qrLogin, kxCode, quickSend }: FeatureMap): boolean {
  return [qrLogin, kxCode, quickSend].some(featureIsVisible);
}

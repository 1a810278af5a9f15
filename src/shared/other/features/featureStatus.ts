import type { EnumValue } from '#/shared/other/core/EnumValue';
/**
 * What the exchange decides about a product for this user: `disabled` is shown but not usable,
 * `hiddenLite` is offered in the pro presentation only. A feature without a status is hidden.
 */
export const FeatureStatus = {
  Disabled: 'disabled',
  Enabled: 'enabled',
  Hidden: 'hidden',
  HiddenLite: 'hiddenLite',
} as const;
export type FeatureStatus = EnumValue<typeof FeatureStatus>;

type MaybeStatus = FeatureStatus | null | undefined;

export function featureIsEnabled(status: MaybeStatus): boolean {
  return status === FeatureStatus.Enabled;
}

export function featureIsDisabled(status: MaybeStatus): boolean {
  return !featureIsEnabled(status);
}

/** Shown, though perhaps not usable. */
export function featureIsVisible(status: MaybeStatus): boolean {
  return status === FeatureStatus.Enabled || status === FeatureStatus.Disabled;
}

export function featureIsHidden(status: MaybeStatus): boolean {
  return !featureIsVisible(status);
}

/** Shown in at least one presentation. */
export function featureCouldBeVisible(status: MaybeStatus): boolean {
  return featureIsVisible(status) || status === FeatureStatus.HiddenLite;
}

/** Offered in no presentation: navigation groups leave its screens out. */
export function featureIsHiddenForever(status: MaybeStatus): boolean {
  return !featureCouldBeVisible(status);
}

/*
 * Turns intervals, running times and presets into what the screens show.
 */
import { t } from '#/shared/localization/t';
import { durationFormatExplicit } from '#/shared/time/durationFormat';
import type { BundlePreset } from '../core/api/bundlePresets';
import type { BundleInterval } from '../core/bundlesEnums';

export function bundlesFormatInterval(interval: BundleInterval): string {
  return t(`autoInvest.interval.modal.${interval}`);
}

export const bundlesFormatRunningTime = durationFormatExplicit;

/**
 * Keeps the order of the preset's assets. A preset that hasn't loaded gives an empty list, so
 * callers needn't check.
 */
export function bundlesTickers(preset: BundlePreset | undefined): string[] {
  return preset?.assets.map(({ ticker }) => ticker) ?? [];
}

/*
 * Defines the risk levels and check statuses as string constants, with one name serving as both
 * value and type.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';

export const AmlRiskLevel = {
  Low: 'low',
  Normal: 'normal',
  High: 'high',
  Severe: 'severe',
} as const;
export type AmlRiskLevel = EnumValue<typeof AmlRiskLevel>;

export const AmlRiskStatus = {
  Pending: 'pending',
  Fail: 'fail',
  Success: 'success',
} as const;
export type AmlRiskStatus = EnumValue<typeof AmlRiskStatus>;

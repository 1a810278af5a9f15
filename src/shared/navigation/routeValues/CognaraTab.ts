/*
 * One name serves both as value object and as type.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';

export const CognaraTab = {
  Active: 'active',
  Chat: 'chat',
  Stopped: 'stopped',
  Templates: 'templates',
} as const;
export type CognaraTab = EnumValue<typeof CognaraTab>;

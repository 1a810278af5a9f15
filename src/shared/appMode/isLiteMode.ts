/*
 * Tells which presentation is in force: a region with a single one decides by itself, otherwise
 * the stored `appMode` does.
 */
import { EnvRegionLiteMode } from '#/shared/env/core/EnvRegion';
import { envRegion } from '#/shared/env/utils/envRegion';
import { LiteAppMode, liteStore } from './liteStore';

/** Some regions offer one presentation only. */
export function isLiteMode(): boolean {
  const { liteMode } = envRegion();
  if (liteMode !== EnvRegionLiteMode.Both) return liteMode === EnvRegionLiteMode.LiteOnly;
  return liteStore.getState().appMode === LiteAppMode.Lite;
}

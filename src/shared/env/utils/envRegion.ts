/*
 * Finds the region in force and hands out parts of it. A configuration of the single kind brings
 * its region along; otherwise the developer settings choose among the configured ones.
 */
import type { EnvRegion } from '#/shared/env/core/EnvRegion';
import { envConfig } from '#/shared/env/core/envConfigRaw';
import { devSettingsStore } from '#/shared/env/store/devSettingsStore';

/** The region in force. */
export function envRegion(): EnvRegion {
  const config = envConfig();
  if (config.kind === 'single') return config.region;

  const { selectedRegion } = devSettingsStore.getState();
  // A saved id may no longer be configured, so the first region stands in; only an empty list gets
  // as far as the error.
  const region = config.regions.find(({ id }) => id === selectedRegion) ?? config.regions[0];
  if (!region) throw new Error('Less than 1 region in config');
  return region;
}

/**
 * These are functions, not constants, so that a region chosen later is seen at the next call.
 */
export const envRegionEarn = () => envRegion().earn;
export const envRegionBorrow = () => envRegion().borrow;
export const envRegionLocalTerms = () => envRegion().localTerms;
export const envRegionBots = () => envRegion().bots;
export const envRegionAutoInvest = () => envRegion().autoInvest;

export const envAuth = () => envRegion().auth;
export const envAppearance = () => envRegion().appearance;
export const envTrade = () => envRegion().trade;
export const envAffiliate = () => envRegion().affiliate;
export const envFiat = () => envRegion().fiat;
export const transactionDescriptionIsRequired = () => envRegion().isTransactionDescriptionRequired;

/** Callers append an article's path. */
export const envHelpCenter = () => envRegion().helpCenterUrl;
/**
 * Adds no slash of its own, so the path must begin with one.
 */
export const envBlogUrl = (path: string) => `${envRegion().blogUrl}${path}`;

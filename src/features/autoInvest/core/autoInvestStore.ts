/*
 * Made once, when the module first loads, and shared by its importers.
 */
import { landingStoreMake } from '#/shared/other/core/store/landingStoreMake';

export const autoInvestStore = landingStoreMake('autoInvestStore');

/*
 * Makes the store and gives access to its actions.
 */
import { landingStoreMake } from '#/shared/other/core/store/landingStoreMake';

export const antiPhishingStore = landingStoreMake('antiPhishingStore');

/**
 * Reads through getState, so it works outside components and subscribes to nothing.
 */
export function antiPhishingStoreActions() {
  return antiPhishingStore.getState().actions;
}

/*
 * Makes one shared store and reads its actions from the current state, so callers need no hook.
 */
import { landingStoreMake } from '#/shared/other/core/store/landingStoreMake';

export const subAccountStore = landingStoreMake('subaccountStore');

export function subAccountStoreActions() {
  return subAccountStore.getState().actions;
}

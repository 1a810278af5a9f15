import type { Account } from './accounts';

/** Somebody who gave the right password, or what counts as much. */
export type SignIn = {
  account: Account;
  device: string;
  isDeviceDue: boolean;
  isFactorDue: boolean;
};

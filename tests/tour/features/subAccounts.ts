import { SubAccounts } from '../../../exchange/features/subAccounts/SubAccounts';
import type { Lookup, Stops } from '../Stop';

const email = 'family@korvex.test';

const first = ({ account, exchange }: Lookup) => exchange.product(SubAccounts).of(account)[0]!;

export const stops: Stops = {
  SubAccount: { email, params: (lookup) => ({ id: first(lookup).id }) },
  SubAccountManage: [
    { email, later: ({ control }) => control('sub-accounts-add', { email }) },
    { label: 'empty' },
  ],
  SubAccountSwitch: { email },
  SubAccountTransfer: {
    email,
    params: (lookup) => ({ account: first(lookup).account.externalId }),
  },
};

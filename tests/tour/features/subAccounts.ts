/*
 * Opens the sub-account screens as an owner who has some, and one of them also as an account
 * without. The later steps rename, add or credit a sub-account in the exchange.
 */
import { SubAccounts } from '../../../exchange/features/subAccounts/SubAccounts';
import type { Lookup, Stops } from '../Stop';

const email = 'family@korvex.test';

const first = ({ account, exchange }: Lookup) => exchange.product(SubAccounts).of(account)[0]!;

export const stops: Stops = {
  SubAccount: {
    email,
    // This screen wants the id of the entry, while the transfer screen wants the external id of
    // the account within it.
    params: (lookup) => ({ id: first(lookup).id }),
    // Changes the account object in place: with id 7 its alias becomes "Desk 7".
    later: (lookup) => {
      const { account } = first(lookup);
      account.alias = `Desk ${account.id}`;
      account.rights = { collateralEnabled: false, spotEnabled: true };
    },
  },
  SubAccountManage: [
    { email, later: ({ control }) => control('sub-accounts-add', { email }) },
    { label: 'empty' },
  ],
  SubAccountSwitch: { email },
  SubAccountTransfer: {
    email,
    params: (lookup) => ({ account: first(lookup).account.externalId }),
    // Takes control out for its own use and puts it back for the helper, which wants a whole
    // lookup. The 12 USDT go to the sub-account's email, not the owner's.
    later: ({ control, ...lookup }) =>
      control('balance', {
        email: first({ control, ...lookup }).account.email,
        ticker: 'USDT',
        amount: '12',
      }),
  },
};

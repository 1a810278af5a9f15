import type { Page } from 'playwright-core';
import { placeHold, type Session } from './session';

/** A customer and their sub-account, with as much money each. Gives what the two have in a balance. */
export async function customerMake(session: Session, email: string, wallet: 'main' | 'spot') {
  const { accounts, ledger } = session.exchange.exchange;
  await session.control('account-add', { email, balances: { [wallet]: { USDT: '1000' } } });
  const [id] = (await session.control('sub-accounts-add', { email, count: 1 })).ids;
  const main = accounts.byEmail(email)!;
  const [sub] = accounts.subAccounts(main);
  await session.control('balance', { email: sub!.email, wallet, ticker: 'USDT', amount: '1000' });
  const left = () =>
    [main, sub!].map((each) => ledger.holding(each, wallet, 'USDT').available.toFixed());
  expect(left()).toEqual(['1000', '1000']);
  return { id: id!, left };
}

/** Holds the first tab until the accounts are there. */
export async function subAccountEnter(page: Page, id: string) {
  const account = page.getByTestId(`SubAccount/${id}`);
  await placeHold(page.getByRole('tab', { name: /Home/ }), () => account.waitFor());
  await account.click();
}

import { controlMake } from './controlClient';
import type { Wallet } from './engine/ledger';
import type { Balances } from './engine/seeding';
import { exchangeStart, type RunningExchange } from './exchangeStart';
import { TestBrowser } from './TestBrowser';

const started: RunningExchange[] = [];

afterEach(() => Promise.all(started.splice(0).map(({ close }) => close())));

/** An exchange for one test, closed after it, with `me` signed in: the demo account by default. */
export async function testExchangeStart(email?: string) {
  const running = await exchangeStart({ isTest: true });
  started.push(running);
  const { exchange, url } = running;
  const control = controlMake(url);

  /** With `balances`, the account is a new one. */
  const signIn = async (address = running.demo.email, balances?: Balances) => {
    if (balances) await control('account-add', { email: address, balances });
    const browser = new TestBrowser(url);
    const { status } = await browser.post('/__control/sign-in', { email: address });
    if (status !== 200) throw new Error(`There is no account ${address}`);
    const account = exchange.accounts.byEmail(address)!;
    /** What the ledger has available. */
    const balance = (ticker: string, wallet: Wallet = 'main') =>
      exchange.ledger.holding(account, wallet, ticker).available.toFixed();
    return Object.assign(browser, { account, balance });
  };

  return { ...running, control, signIn, me: await signIn(email), guest: new TestBrowser(url) };
}

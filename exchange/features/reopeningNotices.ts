/*
 * Keeps, in memory, who waits for which paused operation, and sends a notice when a change of a
 * network shows it open. The routes add, list and remove subscriptions in a map for each account;
 * the listener at the end goes through the same maps and deletes what it has told. All requests
 * are read by `subscriptionRead`, so the stored form and its key are the same for subscribing and
 * unsubscribing.
 */
import type { DepositWithdrawChangeParams } from '#/features/balance/core/api/depositWithdrawSubscriptions';
import type { Account } from '../engine/accounts';
import type { Exchange } from '../engine/Exchange';
import { failField } from '../engine/fail';
import { Notices } from '../engine/notices';
import type { Routes } from '../server/routes';

type Subscription = DepositWithdrawChangeParams;

const PATH = '/v2/deposit-withdraw-change';
const PROVIDER = /^\w{1,64}$/;

/**
 * Absent parts stay as empty places, as in `USDT/deposit/BEP20/`, so a network and a provider of
 * the same name don't collide. Equal wishes give equal keys: subscribing twice keeps one entry.
 */
const keyOf = ({ ticker, type, network, provider }: Subscription) =>
  [ticker, type, network, provider].join('/');

/** Users wait for paused deposits or withdrawals, and are told once when they work again. */
export function reopeningNoticesRoutes({ get, post }: Routes, exchange: Exchange) {
  const { currencies, networks, product } = exchange;
  const byAccount = new Map<Account, Map<string, Subscription>>();

  // A subscription names a network, a provider or neither; if both are sent, the network wins. The
  // network's own code is stored, since the listener compares it with the code of the changed
  // network.
  function subscriptionRead(body: Record<string, unknown>): Subscription {
    const { ticker } =
      currencies.find((each) => each.ticker === body.ticker) ??
      failField('ticker', 'Choose a currency');
    const { type, network, provider } = body;
    if (type !== 'deposit' && type !== 'withdraw') return failField('type', 'Unknown operation');
    if (network !== undefined) return { ticker, type, network: networks.get(ticker, network).code };
    if (provider === undefined) return { ticker, type };
    return typeof provider === 'string' && PROVIDER.test(provider)
      ? { ticker, type, provider }
      : failField('provider', 'Unknown provider');
  }

  get(`${PATH}/subscriptions`, ({ account }) => ({
    data: [...(byAccount.get(account)?.values() ?? [])],
  }));

  post(`${PATH}/subscribe`, ({ account, body }) => {
    const subscription = subscriptionRead(body);
    const own = byAccount.get(account) ?? new Map();
    // `set` returns the map, so a new one is stored together with its first entry.
    byAccount.set(account, own.set(keyOf(subscription), subscription));
  });

  post(`${PATH}/unsubscribe`, ({ account, body }) => {
    const key = keyOf(subscriptionRead(body));
    byAccount.get(account)?.delete(key);
  });

  // Runs through all accounts on every change, and looks at whether the operation is open now, not
  // at which setting was changed.
  networks.changed.listen(({ code, isDepositable, isWithdrawal, name, ticker }) => {
    for (const [account, own] of byAccount) {
      // A subscription without a network takes the code of the changed one by default, so any
      // network of its currency will do.
      for (const [key, { network = code, ...wanted }] of own) {
        const isDeposit = wanted.type === 'deposit';
        const isOpen = isDeposit ? isDepositable : isWithdrawal;
        if (!isOpen || wanted.ticker !== ticker || network !== code) continue;
        product(Notices).send(account, {
          kind: 'reopening',
          title: isDeposit
            ? {
                en: `${ticker} deposits are back`,
                uk: `Поповнення ${ticker} відновлено`,
                zh: `${ticker} 充值已恢复`,
              }
            : {
                en: `${ticker} withdrawals are back`,
                uk: `Виведення ${ticker} відновлено`,
                zh: `${ticker} 提现已恢复`,
              },
          text: {
            en: `They work again on ${name}.`,
            uk: `Мережа: ${name}.`,
            zh: `网络：${name}。`,
          },
          route: `korvex://${isDeposit ? 'deposit' : 'withdraw'}/${ticker}?network=${code}`,
        });
        // This is what makes it a single notice. A map may lose the current entry while it is
        // being walked through.
        own.delete(key);
      }
    }
  });
}

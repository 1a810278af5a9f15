import type { Account } from '../engine/accounts';
import { Decimal } from '../engine/decimal';
import type { Exchange } from '../engine/Exchange';
import type { Holding, Wallet } from '../engine/ledger';
import type { Routes } from '../server/routes';
import type { Topics } from '../server/topics';

const net = ({ available, frozen, borrowed }: Holding) => available.plus(frozen).minus(borrowed);

/** Empty when everything can be spent. */
function pendingText(account: Account, ticker: string, { deposits }: Exchange): string {
  const amount = deposits.pendingAmount(account, ticker);
  return amount.isZero() ? '' : amount.toFixed();
}

function totalRecord(account: Account, ticker: string, exchange: Exchange) {
  const { ledger } = exchange;
  const of = (wallet: Wallet) => ledger.holding(account, wallet, ticker);
  const parts = {
    main: of('main').available,
    spot: net(of('spot')),
    margin: net(of('margin')),
    staking: net(of('earn')),
    bots: net(of('bots')),
    hold: net(of('hold')),
  };
  const total = Object.values(parts).reduce((sum, part) => sum.plus(part), new Decimal(0));
  const pendingDepositAmount = pendingText(account, ticker, exchange);
  return { ...parts, locked: of('main').frozen, pendingDepositAmount, total };
}

/** How much more than one's own money the collateral wallet lends. */
const BORROW_FACTOR = 4;

/** The account's whole collateral state, as its stream sends it. */
function collateralRecords(account: Account, { currencies, ledger }: Exchange) {
  const held = new Map(ledger.wallet(account, 'margin'));
  return currencies
    .filter(({ ticker }) => held.has(ticker))
    .map(({ ticker, tradeTicker, isBorrowEnabled }) => {
      const { available, frozen, borrowed } = held.get(ticker)!;
      const own = Decimal.max(available.minus(borrowed), 0);
      return {
        a: tradeTicker,
        B: available.plus(frozen),
        b: new Decimal(0).minus(borrowed),
        av: available,
        ab: isBorrowEnabled ? available.plus(own.times(BORROW_FACTOR)) : available,
      };
    });
}

/** Tells an account of its main balance and its hold when the ledger changes them. */
function balanceEventsSend({ events, ledger }: Exchange): void {
  ledger.changed.listen(({ account, wallet, ticker, amount, holding, type }) => {
    if (wallet !== 'main' && wallet !== 'hold') return;
    const payload = {
      ticker: wallet === 'hold' ? `${ticker}-HOLD` : ticker,
      balance: holding.available,
      type,
      locked: type === 'freezeUpdate' ? holding.frozen : undefined,
      amount: type === 'investment' ? amount.abs() : undefined,
    };
    events.emit({ account, name: 'balanceUpdate', payload });
  });
}

export function balancesRoutes({ get }: Routes, exchange: Exchange, { stream }: Topics) {
  const { currencies, ledger } = exchange;
  balanceEventsSend(exchange);

  stream('asset', ({ account, push }) =>
    ledger.changed.listen((entry) => {
      if (entry.account === account && entry.wallet === 'spot') {
        const { tradeTicker } = currencies.find(({ ticker }) => ticker === entry.ticker)!;
        const { available, frozen } = entry.holding;
        push([{ [tradeTicker]: { available, freeze: frozen } }]);
      }
    }),
  );

  stream('margin_asset', ({ account, push }) => {
    push(collateralRecords(account, exchange));
    return ledger.changed.listen((entry) => {
      if (entry.account === account && entry.wallet === 'margin') {
        push(collateralRecords(account, exchange));
      }
    });
  });

  get('/v2/balances', ({ account }) => ({
    data: Object.fromEntries(
      currencies.map(({ ticker }) => [ticker, totalRecord(account, ticker, exchange)]),
    ),
  }));

  get('/v2/balances/main', ({ account }) => ({
    data: Object.fromEntries(
      currencies.map(({ ticker }) => {
        const { available, frozen } = ledger.holding(account, 'main', ticker);
        const pendingDepositAmount = pendingText(account, ticker, exchange);
        return [ticker, { amount: available, locked: frozen, pendingDepositAmount }];
      }),
    ),
  }));

  get('/v2/balances/spot', ({ account }) => ({
    data: Object.fromEntries(
      ledger.wallet(account, 'spot').map(([ticker, holding]) => [
        ticker,
        {
          availableAmount: holding.available,
          inOrderAmount: holding.frozen,
          totalAmount: net(holding),
        },
      ]),
    ),
  }));
}

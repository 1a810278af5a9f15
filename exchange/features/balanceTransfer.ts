import { randomUUID } from 'node:crypto';
import type { Account } from '../engine/accounts';
import type { Currency } from '../engine/currencies';
import { Decimal } from '../engine/decimal';
import type { Exchange } from '../engine/Exchange';
import { fail, failField } from '../engine/fail';
import { moneyRead } from '../engine/money/Movements';
import { COLLATERAL_WEIGHTS, collateralCounted } from '../engine/trading/collateralWeights';
import type { Routes } from '../server/routes';

const WALLETS = ['main', 'spot', 'margin'] as const;

/** The share of a debt that must stay covered by the user's own money. */
const DEBT_COVER = new Decimal('0.25');

/**
 * How much of a currency may leave the collateral, of the user's own and with a loan on top:
 * what stays must carry the positions, the orders and every debt.
 */
export function collateralLimits(account: Account, { ledger, markets, trading }: Exchange) {
  const debts = ledger
    .wallet(account, 'margin')
    .map(([ticker, { borrowed }]) => borrowed.times(markets.rate(ticker)));
  const cover = Decimal.sum(0, ...debts).times(DEBT_COVER);
  const spareWorth = Decimal.max(trading.collateral.state(account).free.minus(cover), 0);

  return ({ isBorrowEnabled, precision, ticker }: Currency) => {
    const { available } = ledger.holding(account, 'margin', ticker);
    const rate = new Decimal(markets.rate(ticker));
    // What is worth nothing backs nothing.
    if (rate.isZero()) return { own: available, withBorrow: available };
    // What would be left to spare without any of this currency, in its own units.
    const rest = spareWorth.div(rate).minus(collateralCounted(ticker, available));
    if (rest.lt(0)) {
      const needed = rest.neg().div(COLLATERAL_WEIGHTS.get(ticker)!.weight);
      const own = available.minus(needed).toDecimalPlaces(precision);
      return { own, withBorrow: own };
    }
    const loan = isBorrowEnabled ? rest.div(DEBT_COVER.plus(1)).toDecimalPlaces(precision) : 0;
    return { own: available, withBorrow: available.plus(loan) };
  };
}

/** Transfers between the user's own balances. */
export function balanceTransferRoutes({ post }: Routes, exchange: Exchange) {
  const { currencies, ledger, transfers } = exchange;

  post('/v2/balances/transfer', ({ account, body }) => {
    const walletRead = (side: 'from' | 'to') =>
      WALLETS.find((wallet) => wallet === body[side]) ?? failField(side, 'Choose a balance');
    const from = walletRead('from');
    const to = walletRead('to');
    const { amount, currency } = moneyRead(currencies, body.ticker, body.amount);
    const { kind, ticker } = currency;
    const isBorrow = Number(body.withBorrow) === 1;
    if (from === to) failField('to', 'Choose another balance');
    if (kind === 'bonus' || kind === 'demo') failField('ticker', `${ticker} can’t be transferred`);
    if (to === 'margin' && kind === 'fiat') failField('to', `${ticker} can’t be collateral`);
    if (isBorrow && (exchange.permissions.borrow ?? 'enabled') !== 'enabled') {
      fail(403, 'Borrowing is not available');
    }

    const id = randomUUID();
    if (from === 'margin') {
      const { own, withBorrow } = collateralLimits(account, exchange)(currency);
      const most = isBorrow ? withBorrow : own;
      if (amount.gt(most)) failField('amount', `Your collateral can spare ${most} ${ticker}`);
      const lack = amount.minus(ledger.holding(account, 'margin', ticker).available);
      if (lack.gt(0)) {
        const loan = { available: lack, borrowed: lack };
        ledger.write(account, 'margin', ticker, loan, { kind: 'transfer', id }, 'borrow');
      }
    }
    transfers.make({ id, account, from, to, ticker, amount });
    return { data: { id } };
  });
}

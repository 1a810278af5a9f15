import { randomUUID } from 'node:crypto';
import type { Account } from '../engine/accounts';
import { type Currency, currencyIsMovable } from '../engine/currencies';
import { Decimal } from '../engine/decimal';
import type { Exchange } from '../engine/Exchange';
import { fail, failField } from '../engine/fail';
import { moneyRead } from '../engine/money/Movements';
import type { Transfer } from '../engine/money/Transfers';
import { rightRequire } from '../engine/rights';
import { DEBT_MARGIN } from '../engine/trading/Collateral';
import { COLLATERAL_WEIGHTS, collateralCounted } from '../engine/trading/collateralWeights';
import type { Routes } from '../server/routes';

const WALLETS = ['main', 'spot', 'margin'] as const;
/** Prices move while the largest loan on offer is confirmed: it may overshoot by this share. */
const LOAN_LEEWAY = '0.01';

/**
 * How much of a currency may leave the collateral, of the user's own and with a loan on top:
 * what stays must carry the positions, the orders and every debt.
 */
export function collateralLimits(account: Account, { ledger, markets, trading }: Exchange) {
  const spareWorth = trading.collateral.state(account).free;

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
    const loan = isBorrowEnabled ? rest.div(DEBT_MARGIN.plus(1)).toDecimalPlaces(precision) : 0;
    return { own: available, withBorrow: available.plus(loan) };
  };
}

/** Takes from the collateral what it holds of the currency, and lends the rest. */
export function transferWithLoan(
  { ledger, transfers }: Exchange,
  draft: Pick<Transfer, 'account' | 'amount' | 'ticker' | 'to'>,
): Transfer {
  const { account, amount, ticker } = draft;
  const id = randomUUID();
  const lack = amount.minus(ledger.holding(account, 'margin', ticker).available);
  return ledger.whole(() => {
    if (lack.gt(0)) {
      rightRequire(account, 'collateralEnabled');
      const loan = { available: lack, borrowed: lack };
      ledger.write(account, 'margin', ticker, loan, { kind: 'transfer', id }, 'borrow');
    }
    return transfers.make({ ...draft, id, from: 'margin' });
  });
}

/** Transfers between the user's own balances. */
export function balanceTransferRoutes({ post }: Routes, exchange: Exchange) {
  const { currencies, transfers } = exchange;

  post('/v2/balances/transfer', ({ account, body }) => {
    const walletRead = (side: 'from' | 'to') =>
      WALLETS.find((wallet) => wallet === body[side]) ?? failField(side, 'Choose a balance');
    const from = walletRead('from');
    const to = walletRead('to');
    const { amount, currency } = moneyRead(currencies, body.ticker, body.amount);
    const { kind, ticker } = currency;
    const isBorrow = Number(body.withBorrow) === 1;
    if (from === to) failField('to', 'Choose another balance');
    if (!currencyIsMovable(currencies, ticker))
      failField('ticker', `${ticker} can’t be transferred`);
    if (to === 'margin' && kind === 'fiat') failField('to', `${ticker} can’t be collateral`);
    if (isBorrow && (exchange.permissions.borrow ?? 'enabled') !== 'enabled') {
      fail(403, 'Borrowing is not available');
    }

    if (from === 'margin') {
      const { own, withBorrow } = collateralLimits(account, exchange)(currency);
      const most = isBorrow ? withBorrow : own;
      if (amount.minus(most).gt(most.minus(own).times(LOAN_LEEWAY))) {
        failField('amount', `Your collateral can spare ${most} ${ticker}`);
      }
    }
    const draft = { account, to, ticker, amount };
    const { id } =
      from === 'margin' ? transferWithLoan(exchange, draft) : transfers.make({ ...draft, from });
    return { data: { id } };
  });
}

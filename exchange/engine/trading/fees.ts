import type { Market } from '../markets';

/** Shares of a deal that the maker and the taker pay. */
export type Fees = {
  makerFee: string;
  takerFee: string;
};

const SPOT: Fees = { makerFee: '0.001', takerFee: '0.001' };
const FUTURES: Fees = { makerFee: '0.0001', takerFee: '0.00055' };

export function feesOf({ kind }: Market): Fees {
  return kind === 'spot' ? SPOT : FUTURES;
}

import type { Account } from '../accounts';
import { Decimal } from '../decimal';
import { failField } from '../fail';
import { Signal } from '../signal';
import { addressMake, CHAINS, type ChainCode, NETWORK_ROWS } from './networkTable';

/** A fixed part and a percentage within bounds; zero means none. */
type Fee = { fixed: string; percentFlex: string; minFlex: string; maxFlex: string };

/** Zero means no bound. */
type Limit = { minAmount: string; maxAmount: string };

/** One currency on one chain, or at the bank. */
export type Network = {
  ticker: string;
  code: ChainCode;
  name: string;
  isBank: boolean;
  memo: { exists: boolean; required: boolean };
  confirmations: number;
  addressPattern: string;
  isDepositable: boolean;
  isWithdrawal: boolean;
  depositFee: Fee;
  depositLimit: Limit;
  withdrawFee: Fee;
  withdrawLimit: Limit;
};

const FREE: Fee = { fixed: '0', percentFlex: '0', minFlex: '0', maxFlex: '0' };
const BANK_FEE = { percentFlex: '0.1', maxFlex: '25' };
const MEMO = /^[\w-]{1,64}$/;

function networksMake(): Network[] {
  return NETWORK_ROWS.map(([ticker, code, minDeposit, fixed, minAmount, maxAmount, closed]) => {
    const { name, confirmations, addressPattern, memo } = CHAINS[code];
    const isBank = code === 'SEPA';
    return {
      ticker,
      code,
      name,
      isBank,
      memo: { exists: memo !== undefined, required: memo === 'required' },
      confirmations,
      addressPattern,
      isDepositable: closed === undefined,
      isWithdrawal: closed !== 'both',
      depositFee: FREE,
      depositLimit: { minAmount: minDeposit, maxAmount: '0' },
      withdrawFee: { ...FREE, fixed, ...(isBank && BANK_FEE) },
      withdrawLimit: { minAmount, maxAmount },
    };
  });
}

/** The one table behind currencies, fees, limits and every check of an address. */
export class Networks {
  readonly list = networksMake();
  /** A network was opened or closed. */
  readonly changed = new Signal<Network>();

  of(ticker: unknown): Network[] {
    return this.list.filter((network) => network.ticker === ticker);
  }

  /** A bank's network also goes by the provider that runs it, such as "EUR_SEPA_CLEAR_JUNCTION". */
  find(ticker: unknown, code: unknown): Network | undefined {
    return this.of(ticker).find(
      (network) =>
        network.code === code ||
        (network.isBank && String(code).startsWith(`${ticker}_${network.code}_`)),
    );
  }

  /** The same, but refuses the request when there is none. */
  get(ticker: unknown, code: unknown): Network {
    return this.find(ticker, code) ?? failField('network', 'Choose a network');
  }
}

/** What comes out of an amount, rounded up to the currency's decimals. */
export function feeCharge(fee: Fee, amount: Decimal, decimals: number): Decimal {
  const share = amount.times(fee.percentFlex).div(100);
  const raised = share.isZero() ? share : Decimal.max(share, fee.minFlex);
  const bounded = new Decimal(fee.maxFlex).isZero() ? raised : Decimal.min(raised, fee.maxFlex);
  return bounded.plus(fee.fixed).toDecimalPlaces(decimals, Decimal.ROUND_UP);
}

/** Where an account receives money on a network; `index` counts its further addresses. */
export function depositDestination({ code, memo }: Network, account: Account, index = 0) {
  const address = addressMake(code, `${account.externalId}/${index}`);
  return { address, memo: memo.exists ? String(account.id) : null };
}

/** Where seeded withdrawals have gone. */
export function outsideDestination({ code, memo }: Network, name = 'wallet') {
  return { address: addressMake(code, name), memo: memo.required ? '48201937' : null };
}

/** Reads an address that somebody has typed; refuses one that can't be right. */
export function addressRead(
  { addressPattern, code, isBank, name }: Network,
  typed: unknown,
): string {
  const text = String(typed ?? '').trim();
  const address = isBank ? text.replaceAll(' ', '').toUpperCase() : text;
  if (!new RegExp(addressPattern).test(address)) {
    failField('address', isBank ? 'Enter a valid IBAN' : `Not a ${name} address`);
  }
  return (
    CHAINS[code].addressForm.read(address) ??
    failField('address', isBank ? 'Enter a valid IBAN' : 'Check the address: it has a mistake')
  );
}

/** For whoever hasn't chosen a network: the address has to be right on one of them. */
export function addressReadAny(networks: Network[], typed: unknown): string {
  const text = String(typed ?? '').trim();
  const alike = networks.filter(({ addressPattern }) => new RegExp(addressPattern).test(text));
  const network = alike.find(({ code }) => CHAINS[code].addressForm.read(text)) ?? alike[0];
  return network ? addressRead(network, text) : failField('address', 'Enter a valid address');
}

/** Reads where money is to go; refuses what the network couldn't deliver. */
export function destinationRead(network: Network, body: { address?: unknown; memo?: unknown }) {
  const address = addressRead(network, body.address);
  const memo = String(body.memo ?? '').trim() || null;
  if (memo === null && network.memo.required) failField('memo', 'Enter the memo');
  if (memo !== null && !network.memo.exists) failField('memo', 'This network takes no memo');
  if (memo !== null && !MEMO.test(memo)) failField('memo', 'Enter a valid memo');
  return { address, memo };
}

/** Refuses a withdrawal that the network doesn't take. */
export function withdrawalLimitCheck(network: Network, amount: Decimal): void {
  const { ticker, withdrawLimit } = network;
  const { minAmount, maxAmount } = withdrawLimit;
  if (!network.isWithdrawal) failField('network', 'Withdrawals on this network are paused');
  if (amount.lt(minAmount)) failField('amount', `The minimum is ${minAmount} ${ticker}`);
  if (!new Decimal(maxAmount).isZero() && amount.gt(maxAmount)) {
    failField('amount', `The maximum is ${maxAmount} ${ticker}`);
  }
}

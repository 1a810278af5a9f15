/*
 * Holds the fixed tables of chains and of the currencies that travel on them, and makes addresses
 * and transaction hashes for them. Each chain pairs a pattern with a form from the address module,
 * and each currency row names its chain by code, which the type checker verifies. The networks
 * module turns the rows into its list, and tests a typed address against the pattern before the
 * form reads it. The two functions at the end keep no state: their results depend on the code and
 * the seed alone.
 */
import { createHash } from 'node:crypto';
import { ADDRESS_FORMS, type AddressForm } from './addresses';

type Chain = {
  name: string;
  confirmations: number;
  /** What an app can tell at a glance; `addressForm` knows better. */
  addressPattern: string;
  addressForm: AddressForm;
  /**
   * Left out when the chain takes no memo; a memo typed for such a chain is refused.
   */
  memo?: 'optional' | 'required';
};

const B58 = '[1-9A-HJ-NP-Za-km-z]';
/**
 * Leaves out 1, b, i and o, which Bech32 doesn't use in its data part.
 */
const B32 = '[02-9ac-hj-np-z]';

function chain(
  name: string,
  confirmations: number,
  pattern: string,
  form: keyof typeof ADDRESS_FORMS,
  memo?: Chain['memo'],
): Chain {
  const addressForm = ADDRESS_FORMS[form];
  // The brackets tie both anchors to every alternative. Without them, the pattern for BTC would
  // accept any text that merely starts like a bc1 address or ends like an older one.
  return { name, confirmations, addressPattern: `^(${pattern})$`, addressForm, memo };
}

/**
 * The pattern takes any mix of capitals and leaves their checksum to the form. All chains made
 * here share one form object, which the transaction hashes rely on.
 */
const evm = (name: string, confirmations: number) =>
  chain(name, confirmations, '0x[0-9a-fA-F]{40}', 'evm');

/** Every way by which money comes and goes, by its code. */
export const CHAINS = {
  BTC: chain('Bitcoin', 2, `bc1${B32}{38,59}|[13]${B58}{25,34}`, 'bitcoin'),
  ERC20: evm('Ethereum (ERC20)', 12),
  TRC20: chain('Tron (TRC20)', 20, `T${B58}{33}`, 'tron'),
  BEP20: evm('BNB Smart Chain (BEP20)', 15),
  SOL: chain('Solana', 30, `${B58}{32,44}`, 'solana'),
  XRP: chain('XRP Ledger', 1, `r${B58}{24,34}`, 'ripple', 'required'),
  ADA: chain('Cardano', 15, `addr1${B32}{53,98}`, 'cardano'),
  DOGE: chain('Dogecoin', 6, `[DA9]${B58}{33}`, 'dogecoin'),
  DOT: chain('Polkadot', 3, `1${B58}{46,47}`, 'polkadot'),
  LTC: chain('Litecoin', 4, `ltc1${B32}{38,59}|[LM3]${B58}{26,33}`, 'litecoin'),
  AVAXC: evm('Avalanche C-Chain', 12),
  ATOM: chain('Cosmos', 1, `cosmos1${B32}{38}`, 'cosmos', 'optional'),
  TON: chain('TON', 10, '[EU]Q[\\w-]{46}', 'ton', 'optional'),
  NEAR: chain('NEAR', 3, '[0-9a-f]{64}|[a-z0-9_-]{2,59}\\.near', 'near'),
  BCH: chain('Bitcoin Cash', 6, `(bitcoincash:)?[qp]${B32}{41}`, 'bitcoinCash'),
  ETC: evm('Ethereum Classic', 70),
  XLM: chain('Stellar', 1, 'G[A-Z2-7]{55}', 'stellar', 'required'),
  SEPA: chain('SEPA', 0, '[A-Z]{2}\\d{2}[A-Z0-9]{11,30}', 'iban'),
};

export type ChainCode = keyof typeof CHAINS;

/**
 * Read by position, so the order of the fields matters. Amounts are texts, which keeps decimals
 * such as 0.0001 exact until they are calculated with. Without the last field both directions are
 * open; with 'deposit', as for OMG, withdrawals still work.
 */
type Row = [
  ticker: string,
  chain: ChainCode,
  minDeposit: string,
  withdrawFee: string,
  minWithdrawal: string,
  maxWithdrawal: string,
  /** What is closed. */
  closed?: 'deposit' | 'both',
];

/** Which currency travels on which chain; a currency's first row is the one that is offered first. */
export const NETWORK_ROWS: Row[] = [
  ['USDT', 'TRC20', '5', '1', '10', '500000'],
  ['USDT', 'ERC20', '5', '4', '10', '500000'],
  ['USDT', 'BEP20', '5', '0.5', '10', '500000', 'both'],
  ['BTC', 'BTC', '0.0001', '0.0001', '0.0005', '10'],
  ['ETH', 'ERC20', '0.002', '0.001', '0.005', '200'],
  ['KXT', 'ERC20', '0.5', '0.2', '1', '20000'],
  ['KXT', 'TRC20', '0.5', '0.05', '1', '20000'],
  ['SOL', 'SOL', '0.02', '0.01', '0.05', '3000'],
  ['BNB', 'BEP20', '0.005', '0.001', '0.01', '800'],
  ['XRP', 'XRP', '1', '0.25', '5', '250000'],
  ['ADA', 'ADA', '2', '1', '5', '500000'],
  ['DOGE', 'DOGE', '10', '4', '30', '1500000'],
  ['TRX', 'TRC20', '10', '1', '30', '2000000'],
  ['DOT', 'DOT', '1.1', '0.08', '1.5', '70000'],
  ['LTC', 'LTC', '0.01', '0.001', '0.05', '5000'],
  ['AVAX', 'AVAXC', '0.1', '0.01', '0.2', '15000'],
  ['LINK', 'ERC20', '0.3', '0.2', '0.5', '20000'],
  ['UNI', 'ERC20', '0.5', '0.3', '1', '35000'],
  ['ATOM', 'ATOM', '0.5', '0.02', '1', '70000'],
  ['TON', 'TON', '0.5', '0.05', '1', '90000'],
  ['NEAR', 'NEAR', '0.5', '0.02', '1', '90000'],
  ['SHIB', 'ERC20', '250000', '180000', '500000', '20000000000'],
  ['PEPE', 'ERC20', '300000', '220000', '600000', '25000000000'],
  ['XAUT', 'ERC20', '0.002', '0.0015', '0.004', '200'],
  ['BCH', 'BCH', '0.005', '0.001', '0.02', '1000'],
  ['ETC', 'ETC', '0.1', '0.01', '0.3', '20000'],
  ['XLM', 'XLM', '5', '0.02', '15', '1300000'],
  ['AAVE', 'ERC20', '0.02', '0.012', '0.04', '1500'],
  ['OMG', 'ERC20', '15', '10', '25', '1000000', 'deposit'],
  ['USDC', 'ERC20', '5', '4', '10', '500000'],
  ['USDC', 'SOL', '5', '1', '10', '500000'],
  ['DAI', 'ERC20', '5', '4', '10', '500000'],
  ['EUR', 'SEPA', '10', '1', '10', '100000'],
];

/** An address on the chain; the same seed always gives the same one. */
export function addressMake(code: ChainCode, seed: string): string {
  // The code is part of what is hashed, so one seed gives unrelated accounts on ERC20 and BEP20.
  // The 64 bytes cover the longest need, the 56 of a Cardano address.
  const account = createHash('shake256', { outputLength: 64 }).update(`${code}/${seed}`).digest();
  return CHAINS[code].addressForm.write(account);
}

export function transactionHashMake(code: ChainCode, seed: string): string {
  // Only the seed is hashed; a withdrawal passes its id, so its hash can be worked out again.
  const hash = createHash('sha256').update(seed).digest('hex');
  // Compares the form object itself, so ERC20, BEP20, AVAXC and ETC get the 0x and 66 letters, the
  // others 64.
  return CHAINS[code].addressForm === ADDRESS_FORMS.evm ? `0x${hash}` : hash;
}

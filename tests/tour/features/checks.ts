/*
 * Prepares the check and code screens with records in the wanted state. Stops that just read a
 * check find it on the demo account through `checkIn`, while those whose check gets claimed write
 * a new one on the `writer` account, so the demo's stay as they were. What params returns comes
 * back as the second argument of `later`, which ties `write` to `claimed` and `codeWritten` to
 * `codeUse`.
 */
import { CheckSecurityType, CheckStatusCode } from '#/features/checks/core/checksEnums';
import { addressMake } from '../../../exchange/engine/money/networkTable';
import { Checks } from '../../../exchange/features/checks/Checks';
import { Codes, codeRecord } from '../../../exchange/features/codes';
import type { Lookup, Stops } from '../Stop';

const email = 'totp@korvex.test';
const draft = {
  additionalData: { minAmount: '10' },
  amount: '100',
  currency: 'USDT',
  isMaxAmount: false,
};
const recipient = {
  firstName: 'Ann',
  lastName: 'Lee',
  country: 'LT',
  walletType: 'selfHosted',
} as const;

/**
 * Returns a params function that finds the first check of a status. It searches the demo's main
 * account whichever account the stop itself uses, and throws when no check has that status.
 */
const checkIn =
  (status: CheckStatusCode) =>
  ({ exchange }: Lookup) => ({
    checkId: exchange
      .product(Checks)
      .records.of(exchange.demo.main)
      .find((check) => check.status === status)!.id,
  });
const open = checkIn(CheckStatusCode.Unclaimed);
const writer = {
  email: 'check-writer@korvex.test',
  balances: { main: { USDT: '200' } },
};

function write({ account, exchange }: Lookup) {
  const checks = exchange.product(Checks);
  // A check is made in two steps: `confirm` takes what `request` returns, and its result carries
  // the id.
  const check = { amount: '40', ticker: 'USDT', type: CheckSecurityType.Recoverable };
  return { checkId: checks.confirm(checks.request(account, check)).id };
}

function claimed({ exchange }: Lookup, { checkId }: { checkId: string }) {
  const checks = exchange.product(Checks);
  // The address is made for the same network that the claim names; the two have to change
  // together.
  const address = addressMake('TRC20', 'friend');
  checks.claim(checks.get(checkId), { ...recipient, address, network: 'TRC20' });
}

function codeWrite({ account, exchange }: Lookup) {
  const codes = exchange.product(Codes);
  codes.confirm(codes.request(account, { amount: '5', ticker: 'USDT' }));
}

/**
 * Reads the first code in the list. `codeWritten` calls this right after writing, so it relies on
 * the new code coming first.
 */
const code = ({ account, exchange }: Lookup) =>
  codeRecord(exchange.product(Codes).of(account)[0]!, account);

function codeWritten(lookup: Lookup) {
  codeWrite(lookup);
  return code(lookup);
}

/**
 * The family account activates the code, not the one that wrote it.
 */
function codeUse({ exchange }: Lookup, { code: text }: { code: string }) {
  exchange.product(Codes).activate(exchange.demo.family, { code: text });
}

/** While it can't be read, a code is shown as it was known. */
const stateStays = /^doesn't tell that it failed: \S+ \/v2\/history\/codes$/;

export const stops: Stops = {
  ChecksSetAmount: [{ email }, { label: 'no second factor' }],
  ChecksAddNote: { email, params: draft },
  ChecksSelectType: { email, params: draft },
  ChecksSecurityCode: { email, params: draft },
  ChecksDashboard: [{}, { label: 'new', ...writer, later: write }],
  ChecksOwnDetails: [
    { params: open },
    {
      label: 'claimed',
      ...writer,
      params: write,
      later: claimed,
    },
  ],
  ChecksSendEmail: { params: open },
  ChecksConfirmEmailSuccess: { params: { email: 'ann@example.com' } },
  ChecksClaim: [
    { params: open },
    { label: 'too late', ...writer, params: write, later: claimed },
    { label: 'blocked', params: checkIn(CheckStatusCode.Frozen) },
    { label: 'expired', params: checkIn(CheckStatusCode.Expired) },
  ],
  ChecksExternalDetails: { params: open },
  ChecksEnterSecurityCode: {
    // `open` is a function, so it has to be called with the lookup; spreading it uncalled would
    // add no checkId.
    params: (lookup) => ({ ...open(lookup), isPasswordReassigned: true }),
  },
  ChecksRecipientDetails: { params: open },
  ChecksSelectNetwork: { params: (lookup) => ({ ...open(lookup), ...recipient }) },
  ChecksWalletAddress: {
    params: (lookup) => ({
      ...open(lookup),
      ...recipient,
      network: 'SOL',
      fee: '0.01 SOL',
      fixedFee: '0.01',
    }),
  },
  ChecksClaimSuccess: {
    // The figures have to agree: 0.0005 less the fee of 0.0001 leaves 0.0004 to receive.
    params: (lookup) => ({
      ...checkIn(CheckStatusCode.Submitted)(lookup),
      address: addressMake('BTC', 'friend'),
      amount: '0.0005',
      fee: '0.0001 BTC',
      network: 'BTC',
      receive: '0.0004',
      ticker: 'BTC',
    }),
  },
  Codes: { later: codeWrite },
  CodeCreate: { params: { ticker: 'USDT' } },
  CodeCreated: { expected: stateStays, params: codeWritten, later: codeUse },
  CodeDetails: {
    expected: stateStays,
    // The code is nested under `code` here, whereas CodeCreated gets its fields directly, so
    // `later` unwraps it before calling `codeUse`.
    params: (lookup) => ({ code: codeWritten(lookup) }),
    later: (lookup, params) => codeUse(lookup, params.code),
  },
  CodeActivated: { params: (lookup) => ({ code: { ...code(lookup), status: 'used' } }) },
};

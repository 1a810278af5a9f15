/*
 * Checks the conversion's order of steps, its resumption after a refusal and its waiting for
 * balances, without a network or real pauses. The mocked mutation writes each request into `steps`
 * as a short text, and the mocked cache read plays the trade balance. Tests compare `steps` with
 * the full course in `STEPS`, so a repeated, skipped or reordered request shows up.
 */
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryGet } from '#/shared/api/core/query/queryGet';
import {
  spendPowerAssets,
  spendPowerConversionMake,
  TradeBalanceWaitError,
} from './spendPowerConversion';

jest.mock('#/shared/api/core/query/mutationExecute');
jest.mock('#/shared/api/core/query/queryGet');
// Without the pauses, a wait that uses up its checks ends at once.
jest.mock('#/shared/other/core/sleep', () => ({ sleep: async () => {} }));

const BTC = { asset: 'BTC', amount: '0.1' };
const ETH = { asset: 'ETH', amount: '2' };
const EUROS = { asset: 'EUR', amount: '99.5' };

/** Refuses the named step once, and lists every step that was asked for. */
function setup(refused?: string, ethAvailable = '2') {
  const steps: string[] = [];
  jest
    .mocked(queryGet)
    .mockReturnValue({ BTC: { available: '5' }, ETH: { available: ethAvailable } });
  jest.mocked(mutationExecute).mockImplementation(async (_, variables) => {
    const { amount, ticker, to } = variables as Record<string, string>;
    // Only transfers carry a ticker, so a request without one is the conversion.
    const step = ticker ? `${amount} ${ticker} to ${to}` : 'convert';
    // Looked up before the step is pushed, so the first request is refused and its repetition
    // passes.
    const isRefused = step === refused && !steps.includes(step);
    steps.push(step);
    if (isRefused) throw new Error('Refused');
    return EUROS;
  });
  const conversion = spendPowerConversionMake({
    accountId: 'a',
    fromAssets: [BTC, ETH],
    toAsset: 'EUR',
  });
  return { conversion, steps };
}

const STEPS = ['0.1 BTC to spot', '2 ETH to spot', 'convert', '99.5 EUR to main'];

// Both transfers are sent together, so a refused BTC still lets ETH through: 2 steps asked, ETH
// left behind. The second run then asks for BTC, the conversion and the way back, but not for ETH
// again.
test.each([
  { refused: '0.1 BTC to spot', asked: 2, left: [ETH] },
  { refused: 'convert', asked: 3, left: [BTC, ETH] },
  { refused: '99.5 EUR to main', asked: 4, left: [EUROS] },
])('stops at a refused "$refused", and repeats only that', async ({ asked, left, refused }) => {
  const { conversion, steps } = setup(refused);
  await expect(conversion.run()).rejects.toThrow('Refused');
  expect(steps).toEqual(STEPS.slice(0, asked));
  expect(conversion.onTradeBalance()).toEqual(left);

  expect(await conversion.run()).toEqual(EUROS);
  expect(steps.slice(asked)).toEqual([refused, ...STEPS.slice(asked)]);
});

test('what an answer doesn’t tell of the result is seen on the trade balance', async () => {
  const { conversion, steps } = setup();
  // Taken after `setup`, which installs it; the wrapper keeps its recording of steps and drops
  // only the answer.
  const answer = jest.mocked(mutationExecute).getMockImplementation()!;
  jest.mocked(mutationExecute).mockImplementation(async (config, variables) => {
    await answer(config, variables);
    return {};
  });
  // The balance is 10 before the conversion and then reads 10, 10, 60, 60 and 109.5 from there on.
  // Resting twice at 60 is too short to count as complete, so the result is 109.5 - 10 = 99.5 and
  // not 50.
  const arriving = ['10', '10', '60', '60'];
  jest.mocked(queryGet).mockImplementation(() => ({
    BTC: { available: '5' },
    ETH: { available: '5' },
    EUR: { available: steps.includes('convert') ? (arriving.shift() ?? '109.5') : '10' },
  }));
  expect(await conversion.run()).toEqual(EUROS);
  expect(steps).toEqual(STEPS);
});

test('converts nothing while a coin has not arrived in full', async () => {
  const { conversion, steps } = setup(undefined, '1.99999999');
  await expect(conversion.run()).rejects.toThrow(TradeBalanceWaitError);
  expect(steps).toEqual(STEPS.slice(0, 2));
});

// Digits past the eighth decimal are cut, not rounded: 1.999999999 becomes 1.99999999, and
// 0.000000009 becomes 0 and drops out.
test('amounts are cut to what a transfer moves; dust and the card currency are left out', () => {
  const assets = [
    { asset: 'ETH', amount: '1.999999999' },
    { asset: 'SOL', amount: '0.000000009' },
    EUROS,
  ];
  expect(spendPowerAssets(assets, 'EUR')).toEqual([{ asset: 'ETH', amount: '1.99999999' }]);
});

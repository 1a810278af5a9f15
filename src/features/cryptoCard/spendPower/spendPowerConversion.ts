// Turns coins of the main balance into the card's currency. The service converts on the trade
// balance only, so they are moved there, converted, and the result is moved back.
import {
  balanceTransferMutation,
  transferAmountCut,
} from '#/features/balance/core/api/balanceTransfer';
import { apiOutcomeIsUnknown } from '#/shared/api/core/error/apiError';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { balanceSpotQuery } from '#/shared/currency/balance/balanceSpotQuery';
import { BalanceType } from '#/shared/other/core/constants/appConstants';
import { sleep } from '#/shared/other/core/sleep';
import { Decimal } from '#/shared/other/decimal';
import {
  type CryptoCardAsset,
  cryptoCardConvertAssetsMutation,
} from '../core/api/cryptoCardCurrencies';

const WAIT_CHECKS = 50;
const WAIT_PAUSE = 100;
/** Each coin's result may come by itself: all is there once nothing more has come for so many checks. */
const REST_CHECKS = 10;

export class TradeBalanceWaitError extends Error {}

/** Reads the cache alone, which stays current only while somebody observes `balanceSpotQuery`. */
async function waitForTradeBalance(ticker: string, amount: string) {
  try {
    const needed = new Decimal(amount);
    for (let check = 0; check < WAIT_CHECKS; check += 1) {
      const entry = queryGet(balanceSpotQuery())?.[ticker];
      if (entry && needed.lte(entry.available)) return { data: entry };
      await sleep(WAIT_PAUSE);
    }
    return { error: { kind: ['timeout'] } };
  } catch {
    return { error: { kind: ['unknown'] } };
  }
}

/** What isn't listed is empty. */
function tradeBalanceOf(ticker: string): Decimal | undefined {
  const balances = queryGet(balanceSpotQuery());
  return balances && new Decimal(balances[ticker]?.available ?? '0');
}

/** How much has come to the trade balance since that was `before`. */
async function waitForArrival(ticker: string, before: Decimal | undefined): Promise<string> {
  let latest = before;
  let rest = 0;
  for (let check = 0; before && check < WAIT_CHECKS; check += 1) {
    const now = tradeBalanceOf(ticker);
    rest = now && latest?.eq(now) ? rest + 1 : 0;
    latest = now;
    if (now?.gt(before) && rest >= REST_CHECKS) {
      return transferAmountCut(now.minus(before)).toFixed();
    }
    await sleep(WAIT_PAUSE);
  }
  throw new TradeBalanceWaitError('timeout');
}

export function createSpendPowerAnalyticsEventParams(
  fromAssets: CryptoCardAsset[],
  assetsTo: string,
) {
  return { assets_from: fromAssets.map(({ asset }) => asset), assets_to: assetsTo };
}

function transfer({ amount, asset }: CryptoCardAsset, from: BalanceType, to: BalanceType) {
  return mutationExecute(balanceTransferMutation(), { amount, from, ticker: asset, to });
}

/** What is converted of the assets: one cut for transfer, wait and conversion alike. */
export function spendPowerAssets(assets: CryptoCardAsset[], toAsset: string): CryptoCardAsset[] {
  return assets
    .map(({ amount, asset }) => ({ asset, amount: transferAmountCut(amount).toFixed() }))
    .filter(({ amount, asset }) => asset !== toAsset && amount !== '0');
}

type Conversion = { accountId: string; fromAssets: CryptoCardAsset[]; toAsset: string };

/**
 * `run` stops at the first failure and throws it; run again, it goes on where it stopped. After an
 * unknown outcome it must not be run again, since nobody knows where that is.
 */
export function spendPowerConversionMake(conversion: Conversion) {
  const { fromAssets, toAsset: asset } = conversion;
  const moved = new Set<CryptoCardAsset>();
  let before: Decimal | undefined;
  let isConverted = false;
  let amount: string | undefined;
  let isDone = false;

  const transferAssetsToTradeBalance = async () => {
    const results = await Promise.allSettled(
      fromAssets
        .filter((each) => !moved.has(each))
        .map(async (each) => {
          await transfer(each, BalanceType.Main, BalanceType.Spot);
          moved.add(each);
        }),
    );
    const errors = results.flatMap((result) =>
      result.status === 'rejected' ? [result.reason] : [],
    );
    // One lost answer makes the whole step's outcome unknown, whatever else was refused.
    if (errors.length > 0) throw errors.find(apiOutcomeIsUnknown) ?? errors[0];
  };

  const waitForAssetsAvailabilityOnTradeBalance = async () => {
    const waits = fromAssets.map(({ amount, asset }) => waitForTradeBalance(asset, amount));
    const failed = (await Promise.all(waits)).find(({ error }) => error);
    if (failed) throw new TradeBalanceWaitError(failed.error?.kind[0]);
  };

  return {
    /** Resolves with what the main balance received. */
    async run(): Promise<CryptoCardAsset> {
      if (!isConverted) {
        await transferAssetsToTradeBalance();
        await waitForAssetsAvailabilityOnTradeBalance();
        before = tradeBalanceOf(asset);
        const answer = await mutationExecute(cryptoCardConvertAssetsMutation(), conversion);
        isConverted = true;
        amount = answer.amount;
      }
      amount ??= await waitForArrival(asset, before);
      if (!isDone) await transfer({ amount, asset }, BalanceType.Spot, BalanceType.Main);
      isDone = true;
      return { amount, asset };
    },
    /** What it is known to have left on the trade balance, if not how much of it. */
    onTradeBalance(): Partial<CryptoCardAsset>[] {
      if (isDone) return [];
      return isConverted ? [{ amount, asset }] : fromAssets.filter((each) => moved.has(each));
    },
  };
}

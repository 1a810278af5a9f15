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
  const { fromAssets } = conversion;
  const moved = new Set<CryptoCardAsset>();
  let converted: CryptoCardAsset | undefined;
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
      if (!converted) {
        await transferAssetsToTradeBalance();
        await waitForAssetsAvailabilityOnTradeBalance();
        converted = await mutationExecute(cryptoCardConvertAssetsMutation(), conversion);
      }
      if (!isDone) await transfer(converted, BalanceType.Spot, BalanceType.Main);
      isDone = true;
      return converted;
    },
    /** What it is known to have left on the trade balance. */
    onTradeBalance(): CryptoCardAsset[] {
      if (isDone) return [];
      return converted ? [converted] : fromAssets.filter((each) => moved.has(each));
    },
  };
}

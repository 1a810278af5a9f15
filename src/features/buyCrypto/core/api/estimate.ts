/*
 * Works out how much crypto a fiat amount buys, or how much fiat a crypto amount takes.
 * `buyCryptoEstimateQuery` answers a zero amount itself, and otherwise leaves P2P to `p2pEstimate`
 * and the other methods to `serverEstimate`. The server gives both sides in one answer. For P2P,
 * the sellers' fiat rate for USDT is combined with a conversion between USDT and the wanted
 * crypto, so two further queries may be involved.
 */
import { getCryptoBuyEstimate } from '#/features/buyCrypto/core/api/cryptoBuyContracts';
import { convertEstimatePreviewQuery } from '#/features/convert/core/api/convertRates';
import { FIAT_DECIMALS } from '#/features/deposit/core/utils/depositFees';
import { httpContractExecute } from '#/shared/api/core/contract/httpContract';
import { ConvertDirection } from '#/shared/api/core/enums/marketEnums';
import { type ApiScope, apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpReadRecords } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryDependsOn } from '#/shared/api/core/query/queryDependsOn';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { CURRENCY_USDT } from '#/shared/currency/core/currencyConstants';
import { always } from '#/shared/other/core/always';
import { Decimal } from '#/shared/other/decimal';
import { BuyCryptoMethod } from '../buyCryptoSettings';

export const CRYPTO_DECIMALS = 8;
/**
 * In milliseconds. It serves as refetch interval, stale time and cache time alike, so an estimate
 * that nobody watches is dropped about as soon as it is out of date.
 */
const LIFETIME = 10_000;

/** Before the method's fee. */
type BuyCryptoEstimate = { cryptoAmount: string; fiatAmount: string; rate: string | null };

export type BuyCryptoEstimateParams = {
  /** Of the crypto with `isReceive`, else of the fiat. */
  amount: string;
  cryptoTicker: string;
  fiatTicker: string;
  isReceive: boolean;
  method: BuyCryptoMethod;
};

type P2pDepositSetting = {
  from: string;
  to: string;
  /** Fiat for one unit of `to`. */
  rate: string;
  minAmount?: string;
  maxAmount?: string;
};

export function paymentP2pDepositSettingsQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(paymentP2pDepositSettingsQuery),
    queryFn: (context) =>
      httpReadRecords<P2pDepositSetting>(context, '/v2/p2p/deposits/settings/deposit', [
        'from',
        'rate',
        'to',
      ]),
  });
}

/** Sellers deal in USDT; every other crypto is converted from it. */
export function p2pDepositSettingFind(
  settings: P2pDepositSetting[],
  fiatTicker: string | undefined,
) {
  // Both sides must match, and an undefined ticker finds nothing.
  return settings.find(({ from, to }) => from === fiatTicker && to === CURRENCY_USDT);
}

/**
 * Rounds the way `Decimal` is set up, which is down: the tests expect `123.45` for `123.456`.
 */
function fiatCut(amount: Decimal.Value): string {
  return new Decimal(amount).toFixed(FIAT_DECIMALS);
}

async function serverEstimate(
  { amount, cryptoTicker, fiatTicker, isReceive }: BuyCryptoEstimateParams,
  scope: ApiScope,
): Promise<BuyCryptoEstimate> {
  // The typed amount is in `currencyFrom`. With `isReceive` the question is therefore asked
  // backwards, from crypto to fiat, and `proceeds` is the fiat; the answer is sorted back into its
  // sides below.
  const [currencyFrom, currencyTo] = isReceive
    ? [cryptoTicker, fiatTicker]
    : [fiatTicker, cryptoTicker];
  const data = await httpContractExecute<Record<'amount' | 'proceeds' | 'rate', string>>(
    getCryptoBuyEstimate({ amount, currencyFrom, currencyTo }),
    scope,
  );
  return isReceive
    ? { cryptoAmount: data.amount, fiatAmount: fiatCut(data.proceeds), rate: data.rate }
    : { cryptoAmount: data.proceeds, fiatAmount: data.amount, rate: data.rate };
}

async function p2pEstimate(
  { amount, cryptoTicker, fiatTicker, isReceive }: BuyCryptoEstimateParams,
  scope: ApiScope,
): Promise<BuyCryptoEstimate> {
  const settings = await queryDependsOn(paymentP2pDepositSettingsQuery(), { scope });
  const setting = p2pDepositSettingFind(settings, fiatTicker);
  if (!setting) throw new Error('BUY_CRYPTO_P2P_RATE_NOT_FOUND');

  // `give` is in USDT and `receive` in the wanted crypto. For USDT itself both are the given
  // amount, and no conversion is asked for.
  const convert = async (given: string, direction: ConvertDirection) => {
    if (cryptoTicker === CURRENCY_USDT) return { give: given, receive: given };
    const params = { amount: given, direction, from: CURRENCY_USDT, to: cryptoTicker };
    return queryDependsOn(convertEstimatePreviewQuery(params), { scope });
  };
  if (isReceive) {
    // The typed crypto is turned into the USDT needed for it, then into fiat: 3 ether at 10 USDT
    // each are 30 USDT, and at a rate of 40.129 that makes 1203.87.
    const { give } = await convert(amount, ConvertDirection.To);
    const fiat = new Decimal(give).mul(setting.rate);
    // A cent less would buy less than was typed.
    const fiatAmount = fiat.toFixed(FIAT_DECIMALS, Decimal.ROUND_UP);
    return { cryptoAmount: amount, fiatAmount, rate: null };
  }
  // The other way round, fiat is divided by the rate first: 100 / 40.129 gives 2.49196341 USDT,
  // cut to eight places before the conversion.
  const usdt = new Decimal(amount).div(setting.rate).toFixed(CRYPTO_DECIMALS);
  const { receive } = await convert(usdt, ConvertDirection.From);
  return { cryptoAmount: receive, fiatAmount: amount, rate: null };
}

export function buyCryptoEstimateQuery(params: BuyCryptoEstimateParams) {
  return queryConfigMake({
    queryKey: queryKeyMake(buyCryptoEstimateQuery, params),
    queryFn: async (context): Promise<BuyCryptoEstimate> => {
      // A missing amount counts as zero, and so does `0.00`. Both end here, without a request and
      // without needing a seller for the currency.
      if (new Decimal(params.amount || 0).isZero())
        return { cryptoAmount: '0', fiatAmount: '0', rate: null };
      const estimate = params.method === BuyCryptoMethod.P2p ? p2pEstimate : serverEstimate;
      return estimate(params, apiScopeFromQuery(context));
    },
    enabled: always,
    gcTime: LIFETIME,
    refetchInterval: LIFETIME,
    staleTime: LIFETIME,
  });
}

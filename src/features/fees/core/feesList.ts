import { figuresFind } from '#/shared/api/core/answers/fields';
import { httpReadRecords } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { currencyNetworkMake } from '#/shared/currency/core/currencyCache';
import type { CurrencyMeta, CurrencyNetwork } from '#/shared/currency/core/currencyMeta';

/** A fixed part and a percentage within bounds. What is absent or zero doesn't count. */
export type FeesFee = Partial<
  Record<'fixed' | 'percentFlex' | 'minFlex' | 'maxFlex', string | null>
>;

/** For one deposit or withdrawal. What is absent or zero is no bound. */
export type FeesLimit = { minAmount?: string | null; maxAmount?: string | null };

/** One currency on one network, or with one payment provider. */
export type FeesEntry = {
  ticker: string;
  /** The key of the network in the currency's `networks`, or the provider's id; or else its name. */
  code: string;
  /** May begin with the ticker and a space. */
  name: string;
  /** The network's name; null without a network, and empty for an entry that isn't to be listed. */
  network: string | null;
  isFiat: boolean;
  isStable: boolean;
  isDepositable: boolean;
  isWithdrawal: boolean;
  depositFee?: FeesFee | null;
  depositLimit?: FeesLimit | null;
  withdrawFee?: FeesFee | null;
  withdrawLimit?: FeesLimit | null;
};

const FEE: readonly (keyof FeesFee)[] = ['fixed', 'percentFlex', 'minFlex', 'maxFlex'];
const LIMIT: readonly (keyof FeesLimit)[] = ['minAmount', 'maxAmount'];

export function feesEntryFill(entry: FeesEntry): Partial<FeesEntry> {
  const { name, network, ticker } = entry;
  return {
    code: network ?? name?.replace(`${ticker} `, '') ?? ticker,
    depositFee: figuresFind(entry, /deposit/i, FEE),
    depositLimit: figuresFind(entry, /deposit/i, LIMIT),
    isDepositable: true,
    isWithdrawal: true,
    name: network ?? ticker,
    withdrawFee: figuresFind(entry, /withdraw/i, FEE),
    withdrawLimit: figuresFind(entry, /withdraw/i, LIMIT),
  };
}

export function feesListQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(feesListQuery),
    queryFn: (context) =>
      httpReadRecords<FeesEntry>(context, '/v2/fees', ['ticker'], feesEntryFill),
    enabled: () => true,
  });
}

/** What a currency costs on a network or with a provider. */
export function feesEntryFind(
  entries: FeesEntry[] | undefined,
  ticker: string,
  code: string,
  name: string | undefined,
) {
  return entries?.find((each) => each.ticker === ticker && [code, name].includes(each.code));
}

/** A currency of which no networks are told has those that the fees name. */
export function feesNetworksFill(currency: CurrencyMeta, entries: FeesEntry[]): CurrencyMeta {
  const networks = entries
    .filter(({ network, ticker }) => network && ticker === currency.ticker)
    .map(({ code, isDepositable, isWithdrawal, network }): [string, CurrencyNetwork] => {
      const sent = { isDepositable, isWithdrawal, name: network ?? code };
      return [code, currencyNetworkMake(code, sent, currency)];
    });
  return { ...currency, networks: Object.fromEntries(networks) };
}

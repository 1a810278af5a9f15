/*
 * Groups the flat list of fee entries into assets by ticker, and words their fees and limits. The
 * assets feed the tabs, the search and the cards, while the formatters take the terms of one entry
 * and one direction at a time. An absent or zero figure is treated alike for fees and bounds, by
 * way of `feesFigure`. Nothing here keeps state or changes the entries passed in.
 */
import { type CurrencyMeta, currencyMatchesSearch } from '#/shared/currency/core/currencyMeta';
import { formatMoney } from '#/shared/localization/formatAmount';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { formatPercent } from '#/shared/localization/formatPercent';
import { FeesTab } from './FeesTab';
import type { FeesEntry, FeesFee, FeesLimit } from './feesList';

/** The entries of one currency. */
export type FeesAsset = { ticker: string; tab: FeesTab; entries: FeesEntry[] };

type Translate = (key: string, values?: Record<string, string | undefined>) => string;

/**
 * The order in which the tabs appear, whatever the order of the assets.
 */
const TABS = [FeesTab.Crypto, FeesTab.Stable, FeesTab.Fiat];
const MAX_FLEX_UNBOUNDED = '999999999999999999';
const PERCENT_DECIMALS = 4;

/** A part of a fee or a bound, if it counts. */
export function feesFigure(value: string | null | undefined): string | undefined {
  // `'0.00'` is a truthy string, hence the numeric comparison. The string itself is returned, so
  // no digits are lost to conversion.
  return value && Number(value) !== 0 ? value : undefined;
}

function tabOf({ isFiat, isStable }: FeesEntry): FeesTab {
  // Fiat is tested first, so an entry marked as both fiat and stable goes to the fiat tab.
  if (isFiat) return FeesTab.Fiat;
  return isStable ? FeesTab.Stable : FeesTab.Crypto;
}

export function feesAssetsMake(entries: FeesEntry[]): FeesAsset[] {
  const assets = new Map<string, FeesAsset>();
  for (const entry of entries) {
    if (entry.network === '') continue;
    const { ticker } = entry;
    // The tab comes from the first listed entry of a ticker; later entries join the asset without
    // moving it.
    const asset = assets.get(ticker) ?? { ticker, tab: tabOf(entry), entries: [] };
    asset.entries.push(entry);
    assets.set(ticker, asset);
  }
  return [...assets.values()];
}

export function feesAssetsTabs(assets: FeesAsset[]): FeesTab[] {
  return TABS.filter((tab) => assets.some((asset) => asset.tab === tab));
}

export function feesAssetMatchesSearch(
  asset: FeesAsset,
  currency: CurrencyMeta | undefined,
  query: string,
): boolean {
  const text = query.trim();
  // Without currency data only the ticker is searched, as an upper-case substring; an empty query
  // matches every asset.
  return currency
    ? currencyMatchesSearch(currency, text)
    : asset.ticker.includes(text.toUpperCase());
}

export function feesEntriesSortByAvailability(entries: FeesEntry[]): FeesEntry[] {
  const isOpen = (entry: FeesEntry) => entry.isDepositable || entry.isWithdrawal;
  // Two filters keep the given order within the open and the closed group.
  return [...entries.filter(isOpen), ...entries.filter((entry) => !isOpen(entry))];
}

export function feesEntryTitle({ name, network, ticker }: FeesEntry): string {
  return network ?? (name.startsWith(`${ticker} `) ? name.slice(ticker.length + 1) : name);
}

function figureFormat(value: string | null | undefined, currency: string): string | undefined {
  return feesFigure(value) && formatMoney(value, currency);
}

/**
 * Gives undefined if neither bound counts, and the callers then choose their own wording.
 */
function rangeFormat({ minAmount, maxAmount }: FeesLimit, currency: string, t: Translate) {
  const min = figureFormat(minAmount, currency);
  const max = figureFormat(maxAmount, currency);
  if (min && max) return t('fees.value.minMax', { min, max });
  if (min) return t('fees.value.min', { min });
  return max && t('fees.value.max', { max });
}

export function feesFormatFee(
  fee: FeesFee | null | undefined,
  available: boolean,
  currency: string,
  t: Translate,
) {
  if (!available) return t('fees.value.notAvailable');
  if (!fee) return FORMAT_MISSING;
  const fixed = figureFormat(fee.fixed, currency);
  // Without a percentage the flex bounds have nothing to apply to and are left out; with no fixed
  // part either, the fee is free.
  if (!feesFigure(fee.percentFlex)) return fixed ?? t('fees.value.free');

  const percent = formatPercent(fee.percentFlex, { prec: PERCENT_DECIMALS });
  const sum = fixed ? `${fixed} + ${percent}` : percent;
  // Compared as an exact string, so that this maximum isn't shown as a bound. A fixed `1`, `0.1`
  // percent and a minimum of `2` then read `1 BTC + 0.1%` with `min 2 BTC` on the next line.
  const maxAmount = fee.maxFlex === MAX_FLEX_UNBOUNDED ? undefined : fee.maxFlex;
  const bounds = rangeFormat({ minAmount: fee.minFlex, maxAmount }, currency, t);
  return bounds ? `${sum}\n${bounds}` : sum;
}

export function feesFormatLimit(
  limit: FeesLimit | null | undefined,
  available: boolean,
  currency: string,
  t: Translate,
) {
  if (!available) return t('fees.value.notAvailable');
  if (!limit) return FORMAT_MISSING;
  // A limit without bounds reads as no limit, unlike an absent one, which gets the missing mark.
  return rangeFormat(limit, currency, t) ?? t('fees.value.noLimit');
}

import { httpReadRecords } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { Decimal } from '#/shared/other/decimal';

/** A currency that counts as collateral. */
export type TradeCollateralWeightAsset = {
  /** The ticker. */
  name: string;
  /** The share of the balance that counts: "0.95". */
  weight: string;
  /** The largest balance that counts; zero for any. */
  maxCollateralBalance: string;
};

export function tradeMarginAssetsQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(tradeMarginAssetsQuery),
    queryFn: (context) =>
      httpReadRecords<TradeCollateralWeightAsset>(context, '/v2/trade/margin/assets', ['name']),
    enabled: true,
  });
}

/** The highest weight first, equal ones by name; one that can't be read counts as none. */
export function tradeCollateralWeightSort(
  assets: readonly TradeCollateralWeightAsset[],
): TradeCollateralWeightAsset[] {
  const weightOf = ({ weight }: TradeCollateralWeightAsset) =>
    convertDecimal(weight) ?? new Decimal(0);
  return assets.toSorted((a, b) => weightOf(b).cmp(weightOf(a)) || a.name.localeCompare(b.name));
}

export function tradeCollateralWeightIsUnlimited(asset: TradeCollateralWeightAsset): boolean {
  return convertDecimal(asset.maxCollateralBalance)?.isZero() ?? false;
}

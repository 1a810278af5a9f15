// What can be bought. Guests see all of it.

import {
  getGiftCardBanners,
  getGiftCardBrand,
  getGiftCardBrands,
  getGiftCardCategories,
  getGiftCardCountries,
} from '#/features/giftCard/core/api/giftCardContracts';
import { recordsFind } from '#/shared/api/core/answers/recordsFind';
import { recordFill, recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { httpContractExecute } from '#/shared/api/core/contract/httpContract';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryEnsure } from '#/shared/api/core/query/queryEnsure';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';

export type GiftCardBanner = { slug: string; image: string };
export type GiftCardCategory = { slug: string; name: string };
export type GiftCardCountry = { code: string; name: string };
/**
 * The form in which a brand lists where it is sold, with the country one level down.
 */
export type GiftCardBrandCountry = { country: GiftCardCountry };

/**
 * Face values and bounds are strings, and become numbers only where the amount form works out its
 * limits.
 */
export type GiftCardBrand = {
  slug: string;
  name: string;
  image: string;
  description?: string;
  terms?: string;
  /** The ticker of its face values. */
  currency: string;
  /** Without fixed `amounts`, any value from `low` to `high` is sold. */
  prices: { amounts: string[]; low?: string; high?: string };
  countries: GiftCardBrandCountry[];
};

/**
 * An answer about one brand may lack `countries`. The other required fields stay required, and
 * `giftCardBrandQuery` fills the gap.
 */
type GiftCardBrandAnswer = Omit<GiftCardBrand, 'countries'> & Partial<GiftCardBrand>;

export function giftCardBannersQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(giftCardBannersQuery),
    queryFn: async (context) =>
      recordsWhole(await httpContractExecute<GiftCardBanner[]>(getGiftCardBanners(), context), [
        'image',
        'slug',
      ]),
    enabled: true,
  });
}

export function giftCardCategoriesQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(giftCardCategoriesQuery),
    // Unlike the other lists here, this answer isn't taken for an array as it stands:
    // `recordsFind` is told of `categories` as a place to look and of the field names to go by.
    // The slug then serves as the name of a category that has none.
    queryFn: async (context) => {
      const categories = await httpContractExecute(getGiftCardCategories(), context);
      return recordsFind<GiftCardCategory>(categories, {
        names: ['slug', 'id', 'code', 'name'],
        within: ['categories'],
      }).map((category) => recordFill<GiftCardCategory>(category, { name: category.slug }));
    },
    // Waits for the feature to be enabled, while the other queries here run without a condition.
    enabled: ({ features }) => featureIsEnabled(features.giftCard),
  });
}

export function giftCardCountriesQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(giftCardCountriesQuery),
    // Only the code is asked for by name, as a country can be shown by it: `DE` without a name is
    // offered as "DE".
    queryFn: async (context) =>
      recordsWhole(
        await httpContractExecute<GiftCardCountry[]>(getGiftCardCountries(), context),
        ['code'],
        ({ code }) => ({ name: code }),
      ),
    enabled: true,
  });
}

/**
 * The same filter makes the key and the request's parameters, so a change of category or country
 * is a different query and not a refetch of the old one.
 */
export function giftCardBrandsQuery(filter: { category?: string; country?: string }) {
  return queryConfigMake({
    queryKey: queryKeyMake(giftCardBrandsQuery, filter),
    queryFn: async (context) =>
      recordsWhole(await httpContractExecute<GiftCardBrand[]>(getGiftCardBrands(filter), context), [
        'name',
        'slug',
      ]),
    enabled: true,
  });
}

/**
 * May take two requests, the brand and then the list of countries, and fails if either does.
 */
export function giftCardBrandQuery(slug: string) {
  return queryConfigMake({
    queryKey: queryKeyMake(giftCardBrandQuery, { slug }),
    queryFn: async (context) => {
      // Only missing or `null` countries are replaced by the whole list, each wrapped as `{
      // country }` to match a brand's own. An empty array is kept, so such a brand is not widened
      // to all countries.
      const brand = await httpContractExecute<GiftCardBrandAnswer>(getGiftCardBrand(slug), context);
      // One that names none is sold wherever gift cards are.
      const countries =
        brand.countries ??
        (await queryEnsure(giftCardCountriesQuery())).map((country) => ({ country }));
      // `countries` has to follow the spread, or the answer's own field would win over the
      // completed one.
      return { ...brand, countries: recordsWhole(countries, ['country']) };
    },
    enabled: true,
  });
}

import {
  confirmGiftCard,
  createGiftCard,
  getGiftCardAssets,
  getGiftCardHistory,
  postGiftCardEstimate,
} from '#/features/giftCard/core/api/giftCardContracts';
import type { GiftCardRequestStatus } from '#/features/giftCard/core/giftCardEnums';
import type { TwoFaPayload } from '#/features/twoFa/core/TwoFaPayload';
import { pageWhole, recordFill } from '#/shared/api/core/answers/recordsWhole';
import { httpContractExecute } from '#/shared/api/core/contract/httpContract';
import { httpContractAsk } from '#/shared/api/core/contract/httpContractAsk';
import type { HttpReadContext } from '#/shared/api/core/http/httpRead';
import type { HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { pagesSearch } from '#/shared/api/core/query/historyPaging';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { PAGED, type Page } from '#/shared/api/core/query/page';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { isRecord } from '#/shared/other/core/isRecord';
import { dateToSeconds } from '#/shared/time/date';
import { dateNow } from '#/shared/time/dateNow';
import type { GiftCardBrand, GiftCardBrandCountry, GiftCardCountry } from './giftCardCatalogue';

/** What the user has chosen to buy; `amount` is the face value. */
export type GiftCardOrder = { brand: GiftCardBrand; country: GiftCardBrandCountry; amount: string };

export type GiftCardEstimate = {
  estimationId: string;
  /** The price, in `asset`. */
  amount: string;
  asset: string;
  amountUsdt: string;
  /** In per cent; the price has it taken off. */
  userDiscount?: string;
  /** Unix time in seconds. */
  expiresAt: number;
};

export type GiftCardPurchase = {
  requestId: string;
  status: GiftCardRequestStatus;
  brand: GiftCardBrand;
  country: GiftCardCountry;
  faceValue?: string;
  /** What was paid, in `asset`. */
  amount?: string;
  asset?: string;
  /** Unix time in seconds. */
  createdAt?: number;
  /** Only of an issued card that is asked for by its id. */
  code?: string;
};

type GiftCardOffer = Omit<GiftCardEstimate, 'expiresAt'> & Partial<GiftCardEstimate>;
type GiftCardRequest = { requestId: string };
/** In lists a purchase may have its request's id as its own, and its brand's fields beside the others. */
type GiftCardPurchaseAnswer = Omit<Partial<GiftCardPurchase>, 'brand' | 'country'> & {
  brand?: Partial<GiftCardBrand> | string | null;
  country?: Partial<GiftCardCountry> | string | null;
  id?: string;
} & Partial<Pick<GiftCardBrand, 'currency' | 'image' | 'name' | 'slug'>>;

/** A card that was paid for can be opened, whatever is known of it. */
const UNTOLD = {
  brand: {
    countries: [],
    currency: '',
    image: '',
    name: FORMAT_MISSING,
    prices: { amounts: [] },
    slug: '',
  },
  country: { code: '', name: FORMAT_MISSING },
};

const PAGE_SIZE = 20;
export const GIFT_CARD_POLL = 1500;
/** How long a price is shown that doesn't say when it ends, in seconds. */
const OFFER_TIME = 60;

/** The tickers that pay, in the order in which they are offered. */
export function giftCardAssetsQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(giftCardAssetsQuery),
    queryFn: (context) => httpContractExecute<string[]>(getGiftCardAssets(), context),
    enabled: true,
  });
}

/** An offer serves one purchase, so none is kept for later. */
export function giftCardEstimateQuery(
  body: Record<'amount' | 'asset' | 'country' | 'slug', string>,
) {
  return queryConfigMake({
    queryKey: queryKeyMake(giftCardEstimateQuery, body),
    queryFn: async (context): Promise<GiftCardEstimate> => {
      const offer = await httpContractExecute<GiftCardOffer>(postGiftCardEstimate(body), context);
      return { ...offer, expiresAt: offer.expiresAt ?? dateToSeconds(dateNow()) + OFFER_TIME };
    },
    refetchInterval: false,
    gcTime: 0,
  });
}

export function giftCardPurchaseRead(answer: GiftCardPurchaseAnswer): GiftCardPurchase {
  const { brand, country, currency, id, image, name, slug, ...purchase } = answer;
  const beside = { currency, image, name: isRecord(brand) ? name : (brand ?? name), slug };
  const sold = recordFill<GiftCardBrand>(
    { ...beside, ...(isRecord(brand) && brand) },
    UNTOLD.brand,
  );
  // An amount in the brand's currency is the face value, and no price.
  const isFaceValue = !purchase.asset && !!currency && currency === sold.currency;
  return recordFill<GiftCardPurchase>(
    {
      ...purchase,
      ...(isFaceValue && { amount: undefined, faceValue: purchase.faceValue ?? purchase.amount }),
      asset: purchase.asset ?? (isFaceValue ? undefined : currency),
      brand: sold,
      country: recordFill<GiftCardCountry>(
        isRecord(country) ? country : { name: country ?? undefined },
        UNTOLD.country,
      ),
      requestId: purchase.requestId ?? id,
    },
    UNTOLD,
  );
}

async function purchasePageRead(
  context: HttpReadContext,
  params: HttpSearchParams,
): Promise<Page<GiftCardPurchase>> {
  const page = await httpContractExecute<Page<GiftCardPurchaseAnswer>>(
    getGiftCardHistory(params),
    context,
    { isPage: true },
  );
  return pageWhole({ ...page, data: page.data.map(giftCardPurchaseRead) }, ['requestId']);
}

export function giftCardHistoryQuery() {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(giftCardHistoryQuery),
    queryFn: (context) =>
      purchasePageRead(context, { limit: PAGE_SIZE, offset: context.pageParam }),
    ...PAGED,
    staleTime: 0,
  });
}

/** Gives `null` when the user has no such purchase. It holds the card's code, and leaves with its screen. */
export function giftCardPurchaseQuery(requestId: string) {
  return queryConfigMake({
    queryKey: queryKeyMake(giftCardPurchaseQuery, { requestId }),
    queryFn: (context) =>
      pagesSearch(
        (params) => purchasePageRead(context, params),
        { requestId },
        (purchase) => purchase.requestId === requestId,
      ),
    gcTime: 0,
  });
}

/** Moves nothing: the card is paid by the confirmation. */
export function giftCardCreateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(giftCardCreateMutation),
    mutationFn: (body: { country: string; estimationId: string }) =>
      httpContractAsk<GiftCardRequest>(createGiftCard(body), ['requestId']),
    changes: [],
  });
}

export function giftCardConfirmMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(giftCardConfirmMutation),
    mutationFn: ({
      requestId,
      twoFa: { passkey, totp },
    }: GiftCardRequest & { twoFa: TwoFaPayload }) =>
      httpContractExecute(confirmGiftCard({ requestId, passkey, totp })),
    changes: [giftCardHistoryQuery],
  });
}

import type { QueryFunctionContext } from '@tanstack/react-query';
import { httpRead } from '#/shared/api/core/http/httpRead';
import type { HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

type BannerButton = { link: string; text: string };

/** A slide for guests. The links "register" and "login" name the app's own forms. */
export type HomeWelcomeBannerItem = {
  title: string;
  description: string;
  image?: string;
  link: string | null;
  btn: BannerButton;
  extraBtn: BannerButton;
};

/** A card of the stack of banners. */
export type HomeBannerItem = { title: string; description: string; image: string; link: string };

export type Homepage = {
  banners: HomeWelcomeBannerItem[];
  products?: HomeBannerItem[];
  /** The accounts, and a day's turnover of all markets in the stable coin. */
  stats?: { users: number; volume: string };
};

export function homepageRead<Data>(
  context: QueryFunctionContext,
  path = '',
  searchParams?: HttpSearchParams,
): Promise<Data> {
  return httpRead<Data>(context, `/v2/homepage${path}`, searchParams);
}

export function homepageQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(homepageQuery),
    queryFn: (context) => homepageRead<Homepage>(context),
    enabled: true,
    meta: { persist: true },
  });
}

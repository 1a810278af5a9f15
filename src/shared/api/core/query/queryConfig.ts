import type {
  InfiniteData,
  InfiniteQueryObserverOptions,
  Query,
  QueryFunction,
  QueryKey,
  QueryObserverOptions,
  SkipToken,
} from '@tanstack/react-query';
import type { FeatureMap } from '#/shared/other/features/FeatureMap';

export type QueryEnabledContext = {
  features: FeatureMap;
  isLoggedIn: boolean;
  queryKey: QueryKey;
};

export type QueryEnabled = boolean | ((context: QueryEnabledContext) => boolean);

export type QueryMeta = {
  /** The data survives a restart in the cache file. */
  persist?: boolean;
  /** The data survives a session change, marked stale. */
  sessionStable?: boolean;
  /** Pushed or asked for again every few moments: a covered screen lets go of it and begins anew. */
  momentary?: boolean;
  /**
   * The user's money or orders: read again when any change was refused or lost its answer. A balance also
   * is after each request that may have moved money, unless a socket tells of it.
   */
  holdings?: boolean | 'balance';
};

// An entry's data type in these functions would make configurations of related data incomparable.
// biome-ignore lint/suspicious/noExplicitAny: see above
export type QueryEntry = Query<any, any, any, any>;

/** A duration in milliseconds, fixed or decided for one cache entry. */
export type QueryDuration = number | ((query: QueryEntry) => number);

/** What the query client operations need: which entry it is, and what its data is. */
export type QueryKeyed<Data = unknown> = {
  queryKey: QueryKey;
  /** Never set: it only tells the type of the entry's data. */
  dataType?: Data;
};

/** The fields that the makers fill in when they are left out. */
export type QueryDefaults = {
  enabled: QueryEnabled;
  staleTime: QueryDuration;
  gcTime: number;
  /** What a pull-to-refresh does for this query. */
  onRefresh: () => Promise<unknown>;
};

type QueryFields<Data> = QueryKeyed<Data> &
  QueryDefaults & {
    meta?: QueryMeta;
  };

type QueryReplaced = keyof QueryFields<unknown> | 'queryFn' | 'queryHash' | 'select' | 'behavior';

// biome-ignore lint/suspicious/noExplicitAny: as for QueryEntry
type QueryPassed = Omit<QueryObserverOptions<any, any, any, any, any>, QueryReplaced>;

type QueryPassedInfinite<PageData, PageParam> = Omit<
  // biome-ignore lint/suspicious/noExplicitAny: as for QueryEntry
  InfiniteQueryObserverOptions<any, any, any, any, any>,
  QueryReplaced | 'initialPageParam' | 'getNextPageParam' | 'getPreviousPageParam'
> & {
  initialPageParam: PageParam;
  getNextPageParam: (page: PageData, pages: PageData[], param: PageParam) => PageParam | undefined;
  getPreviousPageParam?: (
    page: PageData,
    pages: PageData[],
    param: PageParam,
  ) => PageParam | undefined;
};

/** Describes one piece of server data: its name, how to get it, and how long it lasts. */
export type QueryConfig<Data = unknown> = QueryFields<Data> &
  QueryPassed & { queryFn: QueryFunction<Data, QueryKey> | SkipToken };

/** Its answer comes from the exchange each time: a live or derived one may give what the phone had. */
export type QueryConfigAsking<Data = unknown> = QueryConfig<Data> & { asks: true };

export type QueryConfigInfinite<PageData = unknown, PageParam = number> = QueryFields<
  InfiniteData<PageData, PageParam>
> &
  QueryPassedInfinite<PageData, PageParam> & {
    queryFn: QueryFunction<PageData, QueryKey, PageParam> | SkipToken;
  };

export type QueryConfigInput<Config extends QueryDefaults> = Omit<
  Config,
  keyof QueryDefaults | 'dataType'
> &
  Partial<QueryDefaults>;

import type { FetchQueryOptions } from '@tanstack/react-query';
import type { QueryDefaults, QueryKeyed } from './queryConfig';

/** A configuration of any kind, as made by its function. */
export type QueryFetchable<Data> = QueryKeyed<Data> & QueryDefaults;

export type QueryFetchOptions = Pick<FetchQueryOptions, 'networkMode' | 'retry'>;

import { noop } from '#/shared/other/core/noop';
import { type QueryObservable, type QueryObserverSettings, queryObserver } from './queryObserver';

/** Keeps the entry and its live feed until the stop function is called. */
export function querySubscribe<Data>(
  config: QueryObservable<Data>,
  options?: QueryObserverSettings<Data, Data>,
): () => void {
  return queryObserver(config, options).subscribe(noop);
}

import type { MutationKey, MutationOptions } from '@tanstack/react-query';
import { actsFollow } from '#/shared/action/actionStep';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { isRecord } from '#/shared/other/core/isRecord';
import { sleep } from '#/shared/other/core/sleep';
import { apiErrorIsRefusal, apiOutcomeIsUnknown } from '../error/apiError';
import { HttpError } from '../error/HttpError';
import { tradeOwnLine } from '../socket/SocketLine';
import { queryClient } from './queryClient';
import type { QueryEntry, QueryKeyed } from './queryConfig';
import { queryInvalidateMatching } from './queryInvalidate';
import { queryInvalidateRecord } from './queryInvalidateRecord';
import { queryKeyMakePartial } from './queryKeyMake';
import { queryUnfedStore } from './queryRealtimeStore';
import { queryChangeRun, queryIsWrittenSince } from './queryWritten';

export type MutationConfig<Result = unknown, Variables = void> = Omit<
  MutationOptions<Result, Error, Variables>,
  'mutationKey' | 'mutationFn' | 'gcTime'
> & {
  mutationKey: MutationKey;
  mutationFn: (variables: Variables) => Promise<Result>;
  /** Names the record that it changes, where that isn't the `id` of its variables. */
  recordOf?: (variables: Variables) => number | string | undefined;
  /**
   * Whether each success adds to its record, as a top-up does: then it tells nothing of an earlier try
   * whose answer was lost. What sets or ends something has done so, whichever try it was.
   */
  adds?: boolean;
  gcTime: number;
};

/** Whoever names a record says whether that is added to. */
type RecordChange<Variables> =
  | (Pick<MutationConfig<unknown, Variables>, 'recordOf'> & { adds: boolean })
  | ([Variables] extends [{ id: unknown }] ? never : { adds?: undefined; recordOf?: undefined });

// biome-ignore lint/suspicious/noExplicitAny: a query's function, whatever its parameters
type QueryFunction = (...args: any[]) => QueryKeyed;

type Changes = {
  /**
   * The queries that show what it changes. They are read again however it ended: what was refused may
   * be over, ended on another phone, and what lost its answer may be done. Money and orders needn't be
   * named: they come by themselves, over sockets, and balances are read where no socket tells of them.
   */
  changes: readonly QueryFunction[];
  /** For so many milliseconds after a change, the exchange still answers with what was before. */
  changesDelay?: number;
  /** Its screen goes on with what it has changed, and waits until that is read, also on a slow line. */
  changesAwaited?: boolean;
};

const READING_WAIT = { least: 5_000, most: 20_000 };

/** A read takes about as long as the change did: on a line that has died since, nobody waits for more. */
function readingWait(changeBegan: number): number {
  const { least, most } = READING_WAIT;
  return Math.min(Math.max(least, 3 * (performance.now() - changeBegan)), most);
}

/**
 * Lets nobody take an old answer for the new state. The library reads neither what a covered screen shows,
 * nor what is kept for screens to come: those begin anew.
 */
async function changesUnseenRead(changes: Changes['changes']): Promise<void> {
  const cache = queryClient.getQueryCache();
  const unseen = changes
    .flatMap((query) => cache.findAll({ queryKey: queryKeyMakePartial(query), type: 'inactive' }))
    .filter(({ state }) => state.data !== undefined);
  const reading = unseen.map((entry) => {
    if (entry.getObserversCount() > 0) return entry.fetch(undefined, { cancelRefetch: true });
    return cache.remove(entry);
  });
  await Promise.allSettled(reading);
}

/** A socket tells of moved money by then; where sockets are blocked or dead, nothing comes. */
const SOCKET_TIME = 1_000;

/** A read costs little, and a wrong balance a second payment. Orders are read where no socket tells of them. */
async function holdingsRead(since: number, delay = 0): Promise<void> {
  // On a dead line, a list would go on without the new order.
  tradeOwnLine.ask();
  await sleep(Math.max(delay, SOCKET_TIME));
  const isMeant = ({ meta, queryHash }: QueryEntry) =>
    meta?.holdings === 'balance' ||
    (!!meta?.holdings && (tradeOwnLine.isSilent || queryUnfedStore.has(queryHash)));
  const isOld = (entry: QueryEntry) => isMeant(entry) && !queryIsWrittenSince(entry, since);
  await queryInvalidateMatching({ predicate: isOld });
}

/** Whether an event may be missing: the exchange knew better, or nobody knows what it did. */
function isDoubtful(error: unknown): boolean {
  return error instanceof HttpError && !error.isHarmless && error.tag !== 'unsent';
}

/** The record that a mutation changes; nothing when it makes a new one. */
export function mutationRecordOf<Variables>(
  { recordOf }: Pick<MutationConfig<unknown, Variables>, 'recordOf'>,
  variables: Variables,
): unknown {
  if (recordOf) return recordOf(variables);
  return isRecord(variables) ? variables.id : undefined;
}

async function changesRead(
  { changes, changesAwaited, changesDelay }: Changes,
  record: unknown,
  error: unknown,
): Promise<void> {
  // The socket may be dead as well, and its lists would go on saying that nothing has happened.
  if (apiOutcomeIsUnknown(error)) tradeOwnLine.doubt();
  if (isDoubtful(error)) {
    void queryInvalidateMatching({ predicate: ({ meta }) => !!meta?.holdings });
  }
  if (changesDelay && !apiErrorIsRefusal(error)) await sleep(changesDelay);
  const unseen = changesAwaited && changesUnseenRead(changes);
  await Promise.all([unseen, ...changes.map((query) => queryInvalidateRecord(query, record))]);
}

/** The exchange has done the work: what fails afterwards must not say otherwise. */
function harmless<Args extends unknown[]>(callback: (...args: Args) => unknown) {
  return async (...args: Args): Promise<void> => {
    try {
      await callback(...args);
    } catch (error) {
      captureException(error);
    }
  };
}

export function mutationConfigMake<Result, Variables = void>({
  changes,
  changesAwaited,
  changesDelay,
  ...config
}: Omit<
  MutationConfig<Result, Variables>,
  'adds' | 'gcTime' | 'onMutate' | 'onSettled' | 'recordOf'
> &
  RecordChange<Variables> &
  Changes & { gcTime?: number }): MutationConfig<Result, Variables> {
  const { gcTime = 0, mutationFn, onSuccess } = config;
  return {
    ...config,
    gcTime,
    mutationFn: (variables) => {
      const since = performance.now();
      return actsFollow(
        () => queryChangeRun(() => mutationFn(variables)),
        () => void holdingsRead(since, changesDelay),
      );
    },
    ...(onSuccess && { onSuccess: harmless(onSuccess) }),
    onMutate: () => performance.now(),
    onSettled: async (result, error, variables, began) => {
      const wait = readingWait(began as number);
      const answered = isRecord(result) ? result.id : undefined;
      const record = mutationRecordOf(config, variables) ?? answered;
      const reading = changesRead({ changes, changesAwaited, changesDelay }, record, error);
      if (!changesAwaited || apiErrorIsRefusal(error)) return;
      await Promise.race([reading, sleep(wait)]);
    },
  };
}

/*
 * Checks what `queryFetch` promises to whoever waits for it: the latest answer, even if an older
 * fetch was under way or the screen was left meanwhile, and a prompt failure when there is no
 * network. Promises settled by hand fix the order in which answers arrive.
 */
import { onlineManager } from '@tanstack/react-query';
import { promiseMake } from '#/shared/other/core/promiseMake';
import { HttpError } from '../error/HttpError';
import { queryConfigMake } from './queryConfigMake';
import { queryFetch } from './queryFetch';
import { querySubscribe } from './querySubscribe';
import { queryUpdate } from './queryUpdate';

test('an answer that was on its way before is never taken for the latest', async () => {
  const answers = [promiseMake<string>(), promiseMake<string>()];
  const [early, late] = answers;
  const config = queryConfigMake({
    queryKey: ['state'],
    // Each read takes the next promise, so the first fetch gets `early` and the second `late`.
    queryFn: () => answers.shift()!.value,
    enabled: true,
  });
  const before = queryFetch(config);
  const latest = queryFetch(config);
  early!.resolve('open');
  late!.resolve('cancelled');
  // The second fetch cancels the first silently, and whoever waited for the first gets the
  // second's answer instead of 'open'.
  expect(await Promise.all([before, latest])).toEqual(['cancelled', 'cancelled']);
});

test('who leaves the screen meanwhile still gets the latest, not what it showed', async () => {
  const answer = promiseMake<string>();
  const config = queryConfigMake({
    queryKey: ['left'],
    // Reading `signal` lets the library abort this fetch once the last observer is gone. The
    // subscription that `queryFetch` holds itself prevents that when the screen leaves.
    queryFn: ({ signal }) => (signal.aborted ? Promise.reject(new Error()) : answer.value),
    enabled: true,
    staleTime: Number.POSITIVE_INFINITY,
  });
  // With data that is never stale, the subscription below starts no read of its own.
  queryUpdate(config, 'open');
  const leave = querySubscribe(config);
  const latest = queryFetch(config);
  leave();
  answer.resolve('cancelled');
  expect(await latest).toBe('cancelled');
});

test('without a network it fails, instead of going on by itself once that is back', async () => {
  onlineManager.setOnline(false);
  const lost = new HttpError({ tag: 'fetch', error: new TypeError() });
  const config = queryConfigMake({
    queryKey: ['offline'],
    queryFn: () => Promise.reject(lost),
    enabled: true,
    retryDelay: 0,
  });
  // In the library's default network mode the fetch would pause while offline, and this promise
  // would stay open.
  await expect(queryFetch(config)).rejects.toBe(lost);
  // The manager is shared, so it is set back for whatever runs next.
  onlineManager.setOnline(true);
});

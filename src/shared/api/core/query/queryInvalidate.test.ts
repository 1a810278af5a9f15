import { promiseMake } from '#/shared/other/core/promiseMake';
import { queryConfigMake } from './queryConfigMake';
import { queryGet } from './queryGet';
import { queryInvalidate } from './queryInvalidate';
import { queryKeyMake } from './queryKeyMake';
import { querySubscribe } from './querySubscribe';

test('what changes while it loads for the first time is read once more', async () => {
  const first = promiseMake<number>();
  const answers = [first.value, Promise.resolve(2), Promise.resolve(3)];
  function countQuery() {
    return queryConfigMake({
      queryKey: queryKeyMake(countQuery),
      queryFn: () => answers.shift() as Promise<number>,
      enabled: true,
    });
  }
  const stop = querySubscribe(countQuery());
  const invalidated = [queryInvalidate(countQuery()), queryInvalidate(countQuery())];
  first.resolve(1);
  await Promise.all(invalidated);
  expect(queryGet(countQuery())).toBe(2);
  stop();
});

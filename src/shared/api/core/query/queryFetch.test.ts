import { promiseMake } from '#/shared/other/core/promiseMake';
import { queryConfigMake } from './queryConfigMake';
import { queryFetch } from './queryFetch';

test('an answer that was on its way before is never taken for the latest', async () => {
  const answers = [promiseMake<string>(), promiseMake<string>()];
  const [early, late] = answers;
  const config = queryConfigMake({
    queryKey: ['state'],
    queryFn: () => answers.shift()!.value,
    enabled: true,
  });
  const before = queryFetch(config);
  const latest = queryFetch(config);
  early!.resolve('open');
  late!.resolve('cancelled');
  expect(await Promise.all([before, latest])).toEqual(['cancelled', 'cancelled']);
});

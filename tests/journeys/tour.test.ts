import { Features } from '../../exchange/features';
import type { Routes } from '../../exchange/server/routes';
import { tour } from '../tour/tour';
import { type Session, sessionStart } from './session';

let session: Session;
afterEach(async () => {
  jest.restoreAllMocks();
  await session.close();
});

test('every screen opens whole, signed in and as a guest', async () => {
  session = await sessionStart();
  const { faults, screenCount } = await tour(session);
  expect(faults).toEqual([]);
  expect(screenCount).toBeGreaterThan(0);
}, 2_400_000);

test('the tour finds an endpoint that was taken away, an endless loader and broken texts', async () => {
  const { routesAdd } = Features.prototype;
  jest.spyOn(Features.prototype, 'routesAdd').mockImplementation(function (
    this: Features,
    routes,
    ...rest
  ) {
    const get: Routes['get'] = (path, handler) => {
      if (path !== '/v2/settings/whitelist') routes.get(path, handler);
    };
    routesAdd.call(this, { ...routes, get }, ...rest);
  });
  session = await sessionStart();
  await session.control('fault', { path: '/v2/settings/login-history', isSilent: true, times: 0 });
  await session.control('account', { account: { alias: 'NaN%', nickname: 'some.lostKey' } });

  const pattern = /^(Whitelist|AccountLoginHistory|Account)$/;
  const { faults } = await tour(session, { pattern, patience: 5_000 });
  expect(faults).toEqual(
    expect.arrayContaining([
      'Whitelist: no endpoint for GET /v2/settings/whitelist',
      'AccountLoginHistory: a loader never ends',
      'Account: shows a key: "some.lostKey"',
      'Account: shows "NaN%"',
    ]),
  );
});

/*
 * Runs the tour over the screens of the app and then tests the tour itself, once with faults
 * planted in the exchange and once on a page made by hand. Unlike in the other journeys, each test
 * starts its own session, because the second one changes Features and the samples before the
 * exchange is built. afterEach undoes those changes and closes the session.
 */
import { Features } from '../../exchange/features';
import type { Routes } from '../../exchange/server/routes';
import { stops } from '../tour/features/account';
import { IN_PAGE } from '../tour/Phone';
import { tour } from '../tour/tour';
import { type Session, sessionStart } from './session';

let session: Session;
afterEach(async () => {
  jest.restoreAllMocks();
  await session.close();
});

// The limit of 2,400,000 ms allows it 40 minutes.
test('every screen opens whole, signed in and as a guest', async () => {
  session = await sessionStart();
  const { faults, screenCount } = await tour(session);
  expect(faults).toEqual([]);
  // A tour that visited nothing would have no faults either, so the count must be more than 0.
  expect(screenCount).toBeGreaterThan(0);
}, 2_400_000);

test('the tour finds an endpoint or a sample that was taken away, an endless loader and broken texts', async () => {
  // Taken before the spy replaces it, as the replacement calls it further down with the same this.
  const { routesAdd } = Features.prototype;
  jest.spyOn(Features.prototype, 'routesAdd').mockImplementation(function (
    this: Features,
    routes,
    ...rest
  ) {
    // Passes each route on but the one for the whitelist, which is thus never registered.
    const get: Routes['get'] = (path, handler) => {
      if (path !== '/v2/settings/whitelist') routes.get(path, handler);
    };
    routesAdd.call(this, { ...routes, get }, ...rest);
  });
  jest.replaceProperty(stops, 'AccountUssdConnectionCode', undefined);
  // Started only after the changes above, so that the exchange is built with them.
  session = await sessionStart();
  // A silent fault leaves the request unanswered, which is what keeps the loader of that screen
  // turning.
  await session.control('fault', { path: '/v2/settings/login-history', isSilent: true, times: 0 });
  await session.control('account', { account: { alias: 'NaN%', nickname: 'some.lostKey' } });

  // Anchored at both ends, or Account would also match the longer names that contain it.
  const pattern = /^(Whitelist|AccountLoginHistory|Account|AccountUssdConnectionCode)$/;
  const { faults } = await tour(session, { pattern, patience: 5_000 });
  // The order doesn't matter and further faults may turn up; these five have to be among them.
  expect(faults).toEqual(
    expect.arrayContaining([
      'Whitelist: no endpoint for GET /v2/settings/whitelist',
      'AccountLoginHistory: a loader never ends',
      'Account: shows a key: "some.lostKey"',
      'Account: shows "NaN%"',
      'AccountUssdConnectionCode: needs { code: string }, of which tests/tour/features/account.ts has no sample',
    ]),
  );
});

test('the tour finds figures that are cut or covered, and no others', async () => {
  session = await sessionStart();
  const page = await session.browser.newPage();
  // The first seven samples each hide a figure in another way. In the third the visible text is a
  // mere 0.3px narrower than it needs; the fourth is cut in height. The last four must yield
  // nothing: in one only words are cut, one is an address and no amount, and two can be scrolled.
  await page.setContent(`
    <style>
      div { width: 100px; white-space: nowrap; position: relative }
      .box { overflow: hidden }
      .shortened { overflow: hidden; text-overflow: ellipsis }
      .scroller { overflow: auto }
      .cover { position: absolute; inset: 0; background: #fff }
    </style>
    <div class="box">73,527.44 USDT in all</div>
    <div class="shortened">Available: 1,234.56</div>
    <div style="display: inline-block; width: auto">
      <i style="visibility: hidden">Profit 46.04-631.37%</i>
      <i class="shortened" style="position: absolute; inset: 0 0.3px 0 0">Profit 46.04-631.37%</i>
    </div>
    <div class="box" style="height: 8px">12 EUR</div>
    <div><span>Total 56.7</span><div class="cover"></div></div>
    <div><span>89.1 %</span><div style="position: absolute; left: 0; top: 0">Buy</div></div>
    <input style="width: 40px" value="1234.5678">
    <div class="box">11.5 USDT and words</div>
    <div class="shortened">0x52908400098527886E0F7030</div>
    <div class="scroller">Scroll to see 98,765.43 USDT</div>
    <div class="scroller" style="height: 30px">One<br>Two<br>33.3<br></div>
  `);
  // Puts __tour on the page, which the next call needs.
  await page.evaluate(IN_PAGE);
  // toEqual allows no further entries, so this also proves that the last four samples raise no
  // false alarm.
  expect(await page.evaluate('__tour.figureFaults()')).toEqual([
    'cuts "73,527.44 USDT" of "73,527.44 USDT in all"',
    'cuts "1,234.56" of "Available: 1,234.56"',
    'cuts "46.04-631.37%" of "Profit 46.04-631.37%"',
    'cuts "12 EUR" of "12 EUR"',
    'covers "56.7" with ""',
    'draws "Buy" over "89.1 %"',
    'cuts "1234.5678" in its field',
  ]);
});

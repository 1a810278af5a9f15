/*
 * Checks that hiding balances on the balance screen takes a user's amounts off a whole list of
 * screens. The test first gives one account money, a futures position, a transfer and an
 * investment, so that each screen on the list has something to show. It then walks the list twice
 * through amountsFind, before and after the press on BalanceHide. The order matters: the first
 * walk must find an amount at every stop, or an empty second walk would prove nothing.
 */
import { Decimal } from '../../exchange/engine/decimal';
import { FlexEarn } from '../../exchange/features/earn/FlexEarn';
import { Phone } from '../tour/Phone';
import { type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

const email = 'discreet@korvex.test';
const market = 'LTC_PERP';

type Stop = [route: string, params?: object];

test('hiding balances hides the amounts on every screen that shows them', async () => {
  // 22121.19 is three times 7373.73, and the two wallets add up to 29494.92. Such unusual figures
  // are unlikely to turn up in a page's text by chance.
  const holding = { USDT: '7373.73' };
  const balances = { main: { USDT: '22121.19' }, margin: holding };
  await session.control('account-add', { email, balances });
  // The book offers 50 on either side, more than the 7.37 ordered below.
  await session.control('book', { market, book: { asks: [['100', '50']], bids: [['99', '50']] } });
  // So low that the trade screen doesn't begin its tour, which would cover what comes next.
  const phone = await Phone.start(session, { email }, { size: { width: 390, height: 690 } });
  const order = { amount: '7.37', market, side: 2 };
  await phone.page.request.post('/v2/trade/futures/market', { data: order });
  const { accounts, product, trading, transfers } = session.exchange.exchange;
  const account = accounts.byEmail(email)!;
  const [position] = trading.collateral.list(account);
  const amount = new Decimal(holding.USDT);
  const transfer = transfers.make({ account, amount, from: 'main', ticker: 'USDT', to: 'spot' });
  product(FlexEarn).invest(account, 'USDT', holding.USDT, false);
  const plan = { id: 'usdt-flex', ticker: 'USDT', type: 'flex' };

  const stops: Stop[] = [
    ['Tabs/Home'],
    ['Tabs/Balance'],
    ['Tabs/Balance', { type: 'main' }],
    ['Tabs/Balance', { type: 'margin' }],
    ['BalanceDetails', { ticker: 'USDT' }],
    ['Transfer', { from: 'main', ticker: 'USDT', to: 'spot' }],
    ['EarnOpen', { ticker: 'USDT', type: 'fixed' }],
    ['EarnOpen', plan],
    ['EarnPlanDetails', plan],
    ['HistoryEarnDetails', plan],
    ['HistoryTransferDetails', { id: transfer.id }],
    ...[
      ['main', 'transfer'],
      ['main', 'flexEarn'],
      ['collateral', 'collateralOrders'],
    ].map(([tab, subTab]): Stop => ['History', { subTab, tab }]),
    ['Cognara', { draft: 'new' }],
    ['Tabs/Trade', { market: 'BTC_USDT' }],
    ['TradePositionDetails', { id: position!.id }],
  ];

  /** Where an amount of the user's can be read. */
  async function amountsFind(): Promise<Stop[]> {
    const found: Stop[] = [];
    for (const stop of stops) {
      await phone.open(stop[0], stop[1]);
      await phone.inspect(20_000);
      // Thousands commas are optional. The last branch leaves the final digits open, so 22,121.19
      // and 29,494.92 match, and so does a total that differs by a few USDT.
      if (
        /\b7,?373\.73|\b7\.37 LTC|\b(22,?1|29,?4)\d\d\.\d/.test(
          await phone.page.locator('body').innerText(),
        )
      ) {
        found.push(stop);
      }
    }
    return found;
  }

  // The stops are found in list order, so equality means that none was missed.
  expect(await amountsFind()).toEqual(stops);
  await phone.open('Tabs/Balance', { type: 'main' });
  await phone.page.getByTestId('TabPage-main').getByTestId('BalanceHide').click();
  expect(await amountsFind()).toEqual([]);
  await phone.close();
}, 600_000);

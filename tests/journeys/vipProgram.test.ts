import { Memberships } from '../../exchange/features/memberships';
import { phoneOpen, type Session, sessionStart, touchesWait } from './session';

let session: Session;
beforeEach(async () => {
  session = await sessionStart();
});
afterEach(() => session.close());

test('a guest works out the savings and asks for a level; a lead that fails is repeated alone', async () => {
  const page = await phoneOpen(session, '/vip-program');
  const mark = page.getByTestId('VipSlider').getByText('10', { exact: true });
  await mark.waitFor();
  await touchesWait(page);
  await mark.click({ force: true });
  await page.getByText('You save 50% a month').waitFor();

  await page.getByTestId('VipRequestOpen').click();
  await page.getByTestId('VipRequest/name').fill('Ida Berg');
  await page.getByTestId('VipRequest/email').fill('ida@example.com');
  for (const [type, option] of Object.entries({ balance: '> 10M', volume: '> 500M' })) {
    await page.getByTestId(`VipRequest/${type}`).getByRole('button').click();
    await page.getByTestId(option).click();
  }
  await page.route('**/provider/leads/**', (route) => route.abort(), { times: 1 });
  await page.getByTestId('Submit').click();
  await page.getByText('didn’t reach our team').waitFor();
  await page.getByTestId('Submit').click();
  await page.getByTestId('VipProgramSuccessModal').waitFor();

  expect(session.exchange.exchange.product(Memberships).requests).toHaveLength(1);
  expect(await session.control('leads')).toMatchObject([
    { balanceSize: '> 10M', last_name: 'Ida Berg' },
  ]);
});

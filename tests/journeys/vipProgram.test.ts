/*
 * Plays a guest's request for a level through two submits, with answers to the leads POST lost
 * until the line is mended. What the page shows is checked first, then what the exchange holds,
 * which alone tells a repeated send from a single one.
 */
import { Memberships } from '../../exchange/features/memberships';
import { brokenLineOpen } from './brokenLine';
import { phoneOpen, type Session, sessionStart } from './session';

let session: Session;
beforeEach(async () => {
  session = await sessionStart();
});
afterEach(() => session.close());

test('a guest works out the savings and asks for a level; a lead whose answer is lost is sent again alone, and arrives once', async () => {
  const line = await brokenLineOpen(session);
  const page = await phoneOpen(line.session, '/vip-program');
  await page.getByTestId('VipSlider').getByText('10', { exact: true }).click();
  await page.getByText('You save 50% a month').waitFor();

  await page.getByTestId('VipRequestOpen').click();
  await page.getByTestId('VipRequest/name').fill('Ida Berg');
  await page.getByTestId('VipRequest/email').fill('ida@example.com');
  for (const [type, option] of Object.entries({ balance: '> 10M', volume: '> 500M' })) {
    await page.getByTestId(`VipRequest/${type}`).getByRole('button').click();
    await page.getByTestId(option).click();
  }
  const lost = line.lose(/^POST .*leads/, { times: Number.POSITIVE_INFINITY });
  await page.getByTestId('Submit').click();
  await page.getByText('didn’t reach our team').waitFor();
  line.mend();
  await page.getByTestId('Submit').click();
  await page.getByTestId('VipProgramSuccessModal').waitFor();
  line.close();

  expect(lost).not.toHaveLength(0);
  // Submit was pressed twice, yet one request may exist: the second press has to repeat the lead
  // and not this.
  expect(session.exchange.exchange.product(Memberships).requests).toHaveLength(1);
  // Arrays are compared by length too, so a second lead would fail here.
  expect(await session.control('leads')).toMatchObject([
    { balanceSize: '> 10M', last_name: 'Ida Berg' },
  ]);
});

import { phoneSignedIn, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart({ hasPolicy: true });
});
afterAll(() => session.close());

test('the app and its chart do nothing that their pages forbid', async () => {
  const page = await phoneSignedIn(session);
  const refused: string[] = [];
  page.on('console', (message) => {
    const text = message.text();
    // A library asks whether it may make functions out of texts, and does without them.
    if (text.includes('Content Security Policy') && !text.includes('unsafe-eval')) {
      refused.push(text);
    }
  });
  await page.goto('/markets?type=spot');
  await page.getByTestId('TabPage-spot').getByTestId('Market-BTC_USDT').click();
  const chart = page.getByTestId('TVChart').locator('iframe').contentFrame();
  await chart.locator('.last .label').waitFor();
  expect(refused).toEqual([]);
});

import type { Page } from 'playwright-core';
import { phoneOpen, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

/** A market's figures may change at any moment. */
const nameOf = (text: string) => text.replace(/\s*(New)?\s*Vol .*/, '');

/** The names of a list's rows, as soon as a screen reader goes through all of them as they are seen. */
async function rowsHear(page: Page, list: string, role: string): Promise<string[]> {
  const tools = await page.context().newCDPSession(page);
  const expression = `document.querySelector('${list}')`;
  for (let triesLeft = 50; ; triesLeft -= 1) {
    const { result } = await tools.send('Runtime.evaluate', { expression });
    const { nodes } = await tools.send('Accessibility.queryAXTree', { ...result, role });
    const heard = nodes.map(({ name }) => nameOf(name?.value));
    const texts = await page.locator(`${list} [data-row]`).evaluateAll((rows) => {
      const top = (row: Element) => row.getBoundingClientRect().top;
      return rows.sort((a, b) => top(a) - top(b)).map((row) => row.textContent!);
    });
    const seen = texts.map(nameOf);
    if (triesLeft === 0) expect(heard).toEqual(seen);
    if (seen.length > 0 && String(heard) === String(seen)) return heard;
    await page.waitForTimeout(100);
  }
}

test('a sorted and a searched list are read in the order in which they are seen, to their end', async () => {
  const page = await phoneOpen(session, '/markets?type=spot');
  const sort = page.getByTestId('TabPage-spot').getByTestId('Markets/sort');
  await sort.click();
  await page.getByTestId('Markets/sort/option/price').click();
  const markets = '[data-testid="Markets/list/spot"]';
  await page.locator(markets).getByTestId('Market-BTC_TRY').waitFor();
  const dearest = (await rowsHear(page, markets, 'button')).slice(0, 3);
  expect(dearest).toEqual(Array(3).fill(expect.stringMatching(/^BTC/)));
  await sort.focus();
  for (const _ of dearest) await page.keyboard.press('Tab');
  await page.locator(':focus').getByText('BTC/').waitFor();

  await page.goto('/auth/register');
  await page.getByTestId('LandingRegister').click();
  await page.getByTestId('SignUpCountry').getByRole('button').click();
  const countries = '[role=dialog]';
  const search = page.locator(countries).getByRole('textbox');
  const country = (name: string) => page.getByRole('radio', { name, exact: true });
  await search.fill('u');
  await country('Afghanistan').waitFor({ state: 'detached' });
  await search.fill('an');
  await country('Afghanistan').waitFor();
  const heard = await rowsHear(page, countries, 'radio');
  expect(heard[0]).toBe('Afghanistan');
  await search.press('Tab');
  await country('Afghanistan').and(page.locator(':focus')).waitFor();
  for (let rows = 0; rows < 50 && heard.at(-1) !== 'Vatican City'; rows += 1) {
    // A reader scrolls to the row that it goes on to.
    await country(heard.at(-1)!).scrollIntoViewIfNeeded();
    const all = await rowsHear(page, countries, 'radio');
    heard.push(...all.slice(all.indexOf(heard.at(-1)!) + 1));
  }
  expect(heard.at(-1)).toBe('Vatican City');
});

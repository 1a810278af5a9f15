/*
 * Checks that lists are read aloud and walked through with Tab in the order in which their rows
 * lie on the screen, whatever their order in the document. `rowsHear` compares the browser's
 * accessibility tree with the rows' positions, and `countriesSearch` first brings a list into a
 * state where the two orders can differ. The second test takes the browser's own help away, so
 * that the app must keep the order itself.
 */
import type { Locator, Page } from 'playwright-core';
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
  // The selector lands between single quotes, so it must not contain any itself.
  const expression = `document.querySelector('${list}')`;
  for (let triesLeft = 50; ; triesLeft -= 1) {
    const { result } = await tools.send('Runtime.evaluate', { expression });
    // `result` brings the list's object id, which limits the search to what lies within the list.
    const { nodes } = await tools.send('Accessibility.queryAXTree', { ...result, role });
    const heard = nodes.map(({ name }) => nameOf(name?.value));
    const texts = await page.locator(`${list} [data-row]`).evaluateAll((rows) => {
      const top = (row: Element) => row.getBoundingClientRect().top;
      // Sorted by their distance from the top, since their order in the document says nothing
      // about where they are seen.
      return rows.sort((a, b) => top(a) - top(b)).map((row) => row.textContent!);
    });
    const seen = texts.map(nameOf);
    // On the last try a difference fails here, with both lists in the message, rather than as a
    // bare timeout.
    if (triesLeft === 0) expect(heard).toEqual(seen);
    if (seen.length > 0 && String(heard) === String(seen)) return heard;
    await page.waitForTimeout(100);
  }
}

/** More than any of these lists has. */
const ROWS_MOST = 90;

const COUNTRIES = '[role=dialog]';

/** Has the rows of the countries drawn for others twice. Gives the search's field. */
async function countriesSearch(page: Page): Promise<Locator> {
  await page.goto('/auth/register');
  await page.getByTestId('LandingRegister').click();
  await page.getByTestId('SignUpCountry').getByRole('button').click();
  const search = page.locator(COUNTRIES).getByRole('textbox');
  const afghanistan = page.getByRole('radio', { name: 'Afghanistan' });
  // Afghanistan has no "u", so its row must go, and comes back with "an". Vatican City also
  // matches "an", and ends the list that the tests walk through.
  await search.fill('u');
  await afghanistan.waitFor({ state: 'detached' });
  await search.fill('an');
  await afghanistan.waitFor();
  return search;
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
  // Focus starts at the sort button, from which three presses of Tab must lead to one of the three
  // dearest rows.
  await sort.focus();
  for (const _ of dearest) await page.keyboard.press('Tab');
  await page.locator(':focus').getByText('BTC/').waitFor();

  const search = await countriesSearch(page);
  const country = (name: string) => page.getByRole('radio', { name, exact: true });
  const heard = await rowsHear(page, COUNTRIES, 'radio');
  expect(heard[0]).toBe('Afghanistan');
  await search.press('Tab');
  await country('Afghanistan').and(page.locator(':focus')).waitFor();
  for (let rows = 0; rows < 50 && heard.at(-1) !== 'Vatican City'; rows += 1) {
    // A reader scrolls to the row that it goes on to.
    await country(heard.at(-1)!).scrollIntoViewIfNeeded();
    const all = await rowsHear(page, COUNTRIES, 'radio');
    // Rows heard before are still drawn, so only those after the last known one are added: with C
    // as the last, a reading of B, C, D, E adds D and E.
    heard.push(...all.slice(all.indexOf(heard.at(-1)!) + 1));
  }
  expect(heard.at(-1)).toBe('Vatican City');
});

test('Tab goes through rows as they are seen also in browsers that go through them as they were made', async () => {
  const page = await phoneOpen(session, 'about:blank');
  // Runs before the app's own scripts on the next page load, so the app finds no feature supported
  // when it asks.
  await page.addInitScript(() => {
    CSS.supports = () => false;
  });
  const search = await countriesSearch(page);
  // Turns the order off in the browser as well. It has to follow the page load in
  // `countriesSearch`, which would discard the style.
  await page.addStyleTag({ content: '* { reading-flow: normal !important }' });
  const row = page.locator(`${COUNTRIES} [role=radio]:focus`);
  const reached: string[] = [];
  await search.focus();
  while (reached.at(-1) !== 'Vatican City' && reached.length < ROWS_MOST) {
    await page.keyboard.press('Tab');
    // The locator is looked up anew each time, so it gives the row that has the focus now. Should
    // Tab leave the rows, this times out.
    reached.push(await row.innerText());
  }
  expect(reached).toEqual(reached.toSorted((a, b) => a.localeCompare(b)));
  // Backwards from the last row: after W, X, Y, Z the three presses must reach Y, X and W.
  for (const last of reached.toReversed().slice(1, 4)) {
    await page.keyboard.press('Shift+Tab');
    expect(await row.innerText()).toBe(last);
  }
});

import { setTimeout as wait } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import { cardGreetingsSkip } from './cardGreetings';
import { fingerOf } from './finger';
import { phoneSignedIn, placeAwait, type Session, sessionStart } from './session';

let session: Session;
beforeAll(async () => {
  session = await sessionStart();
});
afterAll(() => session.close());

const PIN = '2580';

/** Milliseconds: how soon somebody acts on what they see, and looks up from digits that have gone wrong. */
const REACTION = 200;
const LOOK = 900;

type Hand = {
  /** Milliseconds from digit to digit. */
  pace: number;
  /** Milliseconds that they think within each row. */
  thinks?: number;
  /** What the first row of digits becomes in a hurry. */
  slip?: string;
};

/** Somebody who types the PIN as soon as a pad asks for it, until that is content. Gives how often. */
async function pinType(page: Page, { pace, slip = PIN, thinks = 0 }: Hand): Promise<number> {
  const finger = await fingerOf(page);
  const dots = page.getByTestId('PinDots').filter({ visible: true }).last();
  let rows = 0;
  for (await dots.waitFor(); await dots.isVisible(); rows += 1) {
    await wait(REACTION);
    for (const [index, digit] of [...(rows === 0 ? slip : PIN)].entries()) {
      const next = wait(index === 1 ? pace + thinks : pace);
      await finger.tapOn(`PinKeyboardDigit-${digit}`);
      await next;
    }
    // The next pad may come a moment after this one has gone.
    const isAsked = page.getByLabel('0 digits entered').waitFor();
    await Promise.race([isAsked, wait(LOOK + 5 * pace)]);
  }
  return rows;
}

/** Taps the button that leads to a pad, and once more where it was. */
async function padOpen(page: Page, button: string) {
  const { x, y } = await placeAwait(page.getByTestId(button));
  const finger = await fingerOf(page);
  await finger.tap(x, y);
  await wait(LOOK);
  await finger.tap(x, y);
}

test('the app’s PIN is what was meant, however it was typed, and the right one costs no attempt', async () => {
  const page = await phoneSignedIn(session, '/');
  await page.getByTestId('HomeAccount').click();
  await page.getByTestId('AccountAppLockField').click();
  await padOpen(page, 'AppLockPin');
  await pinType(page, { pace: 600, slip: '22580' });

  await padOpen(page, 'AppLockPinChange');
  await page.getByText('Enter your PIN').waitFor();
  // Once to be let in, and twice for a new one.
  expect(await pinType(page, { pace: 250, thinks: 1500 })).toBe(3);
});

const cardPinChange = async (page: Page) => {
  await page.getByTestId('CardSettings/pinChange').click();
  // It costs something.
  return 'Confirm';
};

test.each([
  ['of an ordered card', '/crypto-card/order', async () => 'OrderConfirm', '580'],
  ['that a card gets anew', '/crypto-card/settings', cardPinChange, '25580'],
])('the PIN %s is what was meant, however it was typed', async (_, path, buttonReach, slip) => {
  const page = await phoneSignedIn(session, 'about:blank');
  await cardGreetingsSkip(page);
  await page.goto(path);
  await padOpen(page, await buttonReach(page));
  const sending = page.waitForRequest((request) => 'pin' in (request.postDataJSON() ?? {}));
  await pinType(page, { pace: 250, slip });
  expect((await sending).postDataJSON().pin).toBe(PIN);
});

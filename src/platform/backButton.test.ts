import { backButtonListen } from './backButton';

/** The browser moves through the history in its own time. */
const settle = () => new Promise((resolve) => setTimeout(resolve, 50));

async function userGoesBack() {
  History.prototype.go.call(window.history, -1);
  await settle();
}

test('Back goes to the overlay on top, then to screens, then through the history', async () => {
  const seen: string[] = [];
  const listen = (name: string, isOverlay: boolean) =>
    backButtonListen(
      () => {
        seen.push(name);
        return true;
      },
      { isOverlay },
    );
  window.history.replaceState({ id: 'first' }, '');
  window.history.pushState({ id: 'second' }, '');
  const place = () => window.history.state.id;

  const stopLower = listen('lower', true);
  const stopUpper = listen('upper', true);
  const stopScreen = listen('screen', false);
  await userGoesBack();
  stopUpper();
  await userGoesBack();
  stopLower();
  await userGoesBack();
  expect(seen).toEqual(['upper', 'lower', 'screen']);
  expect(place()).toBe('second');

  stopScreen();
  await userGoesBack();
  expect(place()).toBe('first');
  expect(seen).toHaveLength(3);
});

test('a step that the page itself takes is nobody’s back press', async () => {
  const handler = jest.fn(() => true);
  const stop = backButtonListen(handler, { isOverlay: true });
  window.history.pushState({ id: 'next' }, '');
  window.history.back();
  await settle();
  expect(handler).not.toHaveBeenCalled();
  stop();
});

import { waitFor } from '@testing-library/react';
import { backButtonListen } from './backButton';

/** Goes back as the user does; the browser moves in its own time. */
const goBack = () => History.prototype.go.call(window.history, -1);
const place = () => window.history.state.id;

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

  const stopLower = listen('lower', true);
  const stopUpper = listen('upper', true);
  const stopScreen = listen('screen', false);
  goBack();
  await waitFor(() => expect(seen).toEqual(['upper']));
  stopUpper();
  goBack();
  await waitFor(() => expect(seen).toEqual(['upper', 'lower']));
  stopLower();
  goBack();
  await waitFor(() => expect(seen).toEqual(['upper', 'lower', 'screen']));
  expect(place()).toBe('second');

  stopScreen();
  goBack();
  await waitFor(() => expect(place()).toBe('first'));
  expect(seen).toHaveLength(3);
});

test('a step that the page itself takes is nobody’s back press', async () => {
  const handler = jest.fn(() => true);
  const stop = backButtonListen(handler, { isOverlay: true });
  const before = place();
  window.history.pushState({ id: 'next' }, '');
  window.history.back();
  await waitFor(() => expect(place()).toBe(before));
  expect(handler).not.toHaveBeenCalled();
  stop();
});

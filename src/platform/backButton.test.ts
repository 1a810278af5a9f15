/*
 * Drives the real history with Back and reads the entry's number from its state, to see who is
 * asked and where the page ends up.
 */
import { waitFor } from '@testing-library/react';
import { backButtonListen } from './backButton';

const place = () => window.history.state.place;

test('Back goes to the overlay on top, then to screens, then down through the history', async () => {
  const top = place();
  const seen: string[] = [];
  const listen = (name: string, isOverlay: boolean) =>
    backButtonListen(
      () => {
        seen.push(name);
        return true;
      },
      { isOverlay },
    );
  const stops: Record<string, () => void> = {
    lower: listen('lower', true),
    upper: listen('upper', true),
    screen: listen('screen', false),
  };

  const presses = ['upper', 'lower', 'screen', 'screen'];
  for (const [index, name] of presses.entries()) {
    window.history.back();
    await waitFor(() => expect(seen[index]).toBe(name));
    // The page's own way back to the top is nobody's press.
    await waitFor(() => expect(place()).toBe(top));
    // An overlay stops listening once it has had its press, so the next one is asked. The screen
    // stays, and takes both the third and the fourth.
    if (name !== 'screen') stops[name]?.();
  }
  stops.screen?.();
  window.history.back();
  // With no handler left, one press carries on down by itself, entry after entry, to number 0.
  await waitFor(() => expect(place()).toBe(0));
  expect(seen).toEqual(presses);
});

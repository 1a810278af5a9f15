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
  const stops = {
    lower: listen('lower', true),
    upper: listen('upper', true),
    screen: listen('screen', false),
  };

  for (const name of ['upper', 'lower', 'screen'] as const) {
    window.history.back();
    await waitFor(() => expect([seen.at(-1), place()]).toEqual([name, top]));
    stops[name]();
  }
  window.history.back();
  await waitFor(() => expect(place()).toBe(0));
  // The page's own way back to the top was nobody's press.
  expect(seen).toEqual(['upper', 'lower', 'screen']);
});

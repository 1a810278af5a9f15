/*
 * Checks that an element mounted between two others is also painted between them, though it
 * registers after both.
 */
import { act, render } from '@testing-library/react';
import { HighlightsCanvas, useHighlightsPaint } from './HighlightsCanvas';

function Named({ name, painted }: { name: string; painted: string[] }) {
  useHighlightsPaint(() => void painted.push(name));
  return null;
}

it('paints its elements in the order of their places, also one that comes late', async () => {
  // Answers whatever method is asked for with a function that does nothing, since jsdom has no
  // real drawing context.
  const context = new Proxy({}, { get: () => () => {} });
  jest.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue(context as never);
  const painted: string[] = [];
  const canvas = (hasLate: boolean) => (
    <HighlightsCanvas size={{ height: 10, width: 10 }}>
      <Named name="first" painted={painted} />
      {hasLate && <Named name="late" painted={painted} />}
      <Named name="last" painted={painted} />
    </HighlightsCanvas>
  );
  const frame = () =>
    act(() => new Promise<void>((resolve) => requestAnimationFrame(() => resolve())));

  const { rerender } = render(canvas(false));
  await frame();
  expect(painted).toEqual(['first', 'last']);

  // Emptied in place, because the mounted elements hold this very array.
  painted.length = 0;
  rerender(canvas(true));
  await frame();
  expect(painted).toEqual(['first', 'late', 'last']);
});

/*
 * Checks who hears an event: the bus on its own first, then the hook that ties a subscription to a
 * component.
 */
import { renderHook } from '@testing-library/react';
import { eventBusEmit, eventBusSubscribe } from './eventBus';
import { useEvent } from './useEvent';

it('delivers to those subscribed at the moment of the call, and to nobody later', () => {
  const heard: string[] = [];
  eventBusEmit('depth', 'lost');
  const endFirst = eventBusSubscribe('depth', (price) => {
    heard.push(`first ${price}`);
    endFirst();
    endLate ??= eventBusSubscribe('depth', (latePrice) => heard.push(`late ${latePrice}`));
  });
  // Declared after the handler that assigns it, which works because that handler first runs at the
  // emit below.
  let endLate: (() => void) | undefined;

  // Delivery goes over a copy of the subscribers, so the late one, added meanwhile, first hears
  // "2".
  eventBusEmit('depth', '1');
  eventBusEmit('depth', '2');
  endLate?.();
  eventBusEmit('depth', '3');
  expect(heard).toEqual(['first 1', 'late 2']);
});

it('calls the handler of the latest render, while the component is mounted', () => {
  const heard: string[] = [];
  const { rerender, unmount } = renderHook(
    ({ name }) => useEvent('depth', (price) => heard.push(`${name} ${price}`)),
    { initialProps: { name: 'old' } },
  );
  rerender({ name: 'new' });
  eventBusEmit('depth', '1');
  unmount();
  eventBusEmit('depth', '2');
  expect(heard).toEqual(['new 1']);
});

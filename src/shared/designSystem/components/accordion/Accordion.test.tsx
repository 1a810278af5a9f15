/*
 * Checks who decides whether an accordion is open: its owner through initialIsOpen, until the user
 * presses it. The expectations pair the drawn state with all calls of onStateChange so far.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { Accordion } from './Accordion';
import { AccordionSimple } from './AccordionSimple';

test('an accordion follows its owner until the user has chosen', () => {
  const onStateChange = jest.fn();
  const accordion = (initialIsOpen: boolean) => (
    <AccordionSimple
      initialIsOpen={initialIsOpen}
      onStateChange={onStateChange}
      testID="Faq"
      text="Every day"
      title="When?"
    />
  );
  const { rerender } = render(accordion(false));
  const isOpen = () => screen.getByTestId('Faq').getAttribute('aria-expanded');
  expect([isOpen(), onStateChange.mock.calls]).toEqual(['false', []]);
  rerender(accordion(true));
  expect([isOpen(), onStateChange.mock.calls]).toEqual(['true', [[true]]]);
  // Two presses bring it back to open, but the state is now the user's, so the rerender with false
  // neither closes it nor reports anything.
  fireEvent.click(screen.getByTestId('Faq'));
  fireEvent.click(screen.getByTestId('Faq'));
  rerender(accordion(false));
  expect([isOpen(), onStateChange.mock.calls]).toEqual(['true', [[true], [false], [true]]]);
});

test('a part outside an accordion tells where it belongs', () => {
  // React logs errors thrown while rendering; the mock keeps the expected one out of the test
  // output.
  jest.spyOn(console, 'error').mockImplementation(() => {});
  expect(() => render(<Accordion.Title>When?</Accordion.Title>)).toThrow(
    'Accordion.Title can only be used inside Accordion',
  );
});

import { act, render, screen } from '@testing-library/react';
import { LinkTextNotice } from './LinkTextNotice';
import { linkTextsKeep } from './linkTexts';

const form = (text: string) => <LinkTextNotice name="amount" text={text} />;
const isMarked = () => screen.queryByTestId('LinkTextNotice') !== null;

test('a link’s text is marked as long as it is the link’s', () => {
  linkTextsKeep({ amount: '10' });
  const { rerender, unmount } = render(form('10'));
  expect(isMarked()).toBe(true);

  // The user types it over, and then the same again.
  rerender(form('12'));
  rerender(form('10'));
  expect(isMarked()).toBe(false);

  // Two more links. The second one's text comes a moment after it, or belongs to another form.
  act(() => linkTextsKeep({ amount: '10' }));
  act(() => linkTextsKeep({ amount: '50' }));
  expect(isMarked()).toBe(true);
  rerender(form('50'));
  expect(isMarked()).toBe(true);

  unmount();
  render(form('50'));
  expect(isMarked()).toBe(false);
});

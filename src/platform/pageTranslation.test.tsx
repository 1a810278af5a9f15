/*
 * Checks that React can still update, reorder and remove texts after a browser's translation has
 * wrapped or replaced their nodes. Each round translates the page, renders new properties and
 * compares what the element then says.
 */
import { act, render, screen } from '@testing-library/react';
import { Fragment } from 'react';
import { pageTranslationFollow } from './pageTranslation';

/** Does to the page what browsers do: some take the texts along into their own elements. */
async function translate(isTakenAlong: boolean): Promise<void> {
  const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  // Gathered before anything is changed, because moving nodes would disturb the walk. Texts
  // already within a `font` are left out, so a second round wraps only new ones.
  const texts: Node[] = [];
  while (walker.nextNode()) {
    if (!walker.currentNode.parentElement!.closest('font')) texts.push(walker.currentNode);
  }
  for (const text of texts) {
    const font = document.createElement('font');
    if (isTakenAlong) text.parentNode!.insertBefore(font, text);
    else text.parentNode!.replaceChild(font, text);
    font.append(document.createElement('font'));
    font.firstElementChild!.append(isTakenAlong ? text : `¡${text.textContent}!`);
  }
  await act(async () => {});
}

function Sum({
  amount,
  rows,
  isOwed = false,
}: {
  amount: string;
  rows: string[];
  isOwed?: boolean;
}) {
  // All these texts are direct children of one element, so React has to insert, move and remove
  // bare text nodes, in front and behind as well.
  return (
    <div data-testid="sum">
      {isOwed && 'Owed: '}≈ {amount} €
      {rows.map((row) => (
        <Fragment key={row}>{row}</Fragment>
      ))}
      {rows.length > 1 && 'and more'}
    </div>
  );
}

pageTranslationFollow();

test.each([false, true])('a translated page shows new amounts (%s)', async (isTakenAlong) => {
  const { rerender, unmount } = render(<Sum amount="1,398" rows={['BTC', 'ETH']} />);
  // Drops the marks of the imitated translation, so both ways of translating can expect the same
  // words.
  const text = () => screen.getByTestId('sum').textContent!.replace(/[¡!]/g, '');
  await translate(isTakenAlong);
  rerender(<Sum amount="1,074" rows={['BTC', 'ETH']} />);
  await act(async () => {});
  expect(text()).toBe('≈ 1,074 €BTCETHand more');

  await translate(isTakenAlong);
  rerender(<Sum amount="1,074" rows={['ETH', 'BTC']} />);
  await act(async () => {});
  expect(text()).toBe('≈ 1,074 €ETHBTCand more');

  await translate(isTakenAlong);
  rerender(<Sum amount="***" isOwed rows={['ETH']} />);
  await act(async () => {});
  expect(text()).toBe('Owed: ≈ *** €ETH');
  await translate(isTakenAlong);
  unmount();
});

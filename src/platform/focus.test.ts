/*
 * Plays a page of stacked views against the focus module and checks which element ends up with the
 * focus. Each test adds views in order, so the last reachable one counts as the front, then
 * covers, uncovers or removes them and asks the module to follow. The module keeps its places and
 * the kind of the latest press between tests; only the places are cleared after each.
 */
import { fireEvent, screen } from '@testing-library/react';
import { focusFollow, focusPlaceAdd } from './focus';

const ends: (() => void)[] = [];

/** Adds a view that comes to the front of those before it. */
function show(html: string): { cover: (isCovered: boolean) => void; remove: () => void } {
  const view = document.createElement('div');
  view.innerHTML = html;
  document.body.append(view);
  // A dialog is registered itself, not its wrapper, since the module looks for the role on the
  // place.
  const place = (view.querySelector('[role=dialog]') ?? view) as HTMLElement;
  const end = focusPlaceAdd(place);
  ends.push(end);
  return {
    cover: (isCovered) => {
      // A browser takes the focus from what is covered.
      const { activeElement } = document;
      // Inert has to come before the blur: a control that loses the focus while still reachable
      // has its remembered path emptied.
      view.toggleAttribute('inert', isCovered);
      if (isCovered && view.contains(activeElement)) (activeElement as HTMLElement).blur();
    },
    remove: () => {
      end();
      view.remove();
    },
  };
}

/**
 * With nothing focused this is the text of the whole body, so a lost focus fails the comparison.
 */
const focused = () => document.activeElement?.textContent;

afterEach(() => {
  // Ending a removed view again only deletes a missing key.
  ends.splice(0).forEach((end) => void end());
  document.body.replaceChildren();
});

test('the focus goes to what comes to the front, and back to each control that was used', () => {
  const list = show('<h1>Cards</h1><button>First</button><button>Second</button>');
  screen.getByText('Second').focus();
  list.cover(true);
  const details = show('<h1></h1><h1>Card</h1><button>Freeze</button>');
  focusFollow();
  expect(focused()).toBe('Card');

  screen.getByText('Freeze').focus();
  details.cover(true);
  const sheet = show('<div role="dialog">Sure?<button>Yes</button></div>');
  focusFollow();
  // Both texts together show that the dialog holds the focus, not its button.
  expect(focused()).toBe('Sure?Yes');

  sheet.remove();
  details.cover(false);
  focusFollow();
  expect(focused()).toBe('Freeze');

  details.remove();
  list.cover(false);
  focusFollow();
  expect(focused()).toBe('Second');
});

test('whoever closes a position by its button goes on from what is left of the list', () => {
  const trade = show('<h1>Trade</h1><div id="list">None left<p><button>Close</button></p></div>');
  const close = screen.getByText('Close');
  close.focus();
  trade.cover(true);
  // The remembered path is button, paragraph, list. The first two are gone, so the list is the
  // nearest that is left, and it doesn't contain the heading.
  close.parentElement!.remove();
  trade.cover(false);
  focusFollow();
  expect(focused()).toBe('None left');
});

test('where all of a screen is left around such a button, its heading says where one is', () => {
  const chart = show(
    '<h1>BTC</h1><div data-container="screen">24h high<p><button>Buy</button></p></div>',
  );
  const buy = screen.getByText('Buy');
  buy.focus();
  chart.cover(true);
  buy.parentElement!.remove();
  chart.cover(false);
  focusFollow();
  expect(focused()).toBe('BTC');
});

test('so does who has the focus back on that button when its row goes', async () => {
  show('<h1>Trade</h1><div id="list">None left<p><button>Close</button></p></div>');
  const close = screen.getByText('Close');
  close.focus();
  // A browser takes the focus from what is about to go.
  fireEvent.focusOut(close);
  // The row must go before the await, because the queued check gives up if the button is still
  // connected.
  close.parentElement!.remove();
  await Promise.resolve();
  expect(focused()).toBe('None left');
});

test('a button that is turned off by its press keeps the focus, each time, and is off once that goes on', async () => {
  show('<h1>Code</h1><button tabindex="0">Send again</button><button>Confirm</button>');
  const send = screen.getByText<HTMLButtonElement>('Send again');
  send.focus();
  for (const isOff of [true, false, true]) {
    send.toggleAttribute('disabled', isOff);
    // A browser takes the focus at once, before it hears that the button only says so.
    if (isOff) send.blur();
    // Once the focus leaves, this attribute decides whether the button becomes truly disabled
    // again.
    if (isOff) send.setAttribute('aria-disabled', 'true');
    else send.removeAttribute('aria-disabled');
    await Promise.resolve();
    expect(focused()).toBe('Send again');
  }
  screen.getByText('Confirm').focus();
  expect(send.disabled).toBe(true);
});

test('a screen that is still loading is told by its heading once that has come', async () => {
  show('<div id="content"></div>');
  focusFollow();
  // The view itself has held the focus until now; the late heading gets it only while that is so.
  document.getElementById('content')!.innerHTML = '<h2>Your plan is open</h2>';
  await Promise.resolve();
  expect(focused()).toBe('Your plan is open');
});

test('a field keeps the focus that it took, but gets none back from a finger', () => {
  const form = show('<h1>Convert</h1><input aria-label="Amount">');
  const field = screen.getByLabelText('Amount');
  field.focus();
  focusFollow();
  expect(document.activeElement).toBe(field);

  form.cover(true);
  // A plain event has no pointer type, so it is added by hand. The module remembers the touch
  // until the next press or key.
  const touch = Object.assign(new Event('pointerdown', { bubbles: true }), {
    pointerType: 'touch',
  });
  fireEvent(document.body, touch);
  form.cover(false);
  focusFollow();
  expect(focused()).toBe('Convert');
});

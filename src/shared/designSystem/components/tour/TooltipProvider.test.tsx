/*
 * Runs whole tours through provider, modal and views on a fake clock, and checks the heading on
 * the card and the events in their order. The `Tour` component can lock the screen, mount its
 * views anew or swap its steps between renders. `tour` and `log` are shared by all tests, so a
 * test renders first, which fills the ref, and then calls `listen`, which empties the log.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import type { RefObject } from 'react';
import { backButtonPress } from '#/platform/backButton';
import { PinActiveContext } from '../../core/PinActiveContext';
import { modalDismissAll } from '../../store/modal/modalStore';
import { ModalProvider } from '../modal/ModalProvider';
import { TooltipProvider } from './TooltipProvider';
import { TooltipView } from './TooltipView';
import type { TooltipHandle } from './tooltipTypes';
import { useTooltip } from './useTooltip';

let tour: RefObject<TooltipHandle | null>;
const log: string[] = [];

type TourProps = { isLocked?: boolean; isTurned?: boolean; steps: [string, number][] };

/**
 * `isTurned` is part of each view's key, so changing it makes React unmount all views and mount
 * new ones.
 */
function Tour({ isLocked = false, isTurned = false, steps }: TourProps) {
  tour = useTooltip();
  return (
    <ModalProvider>
      <PinActiveContext value={isLocked}>
        <TooltipProvider ref={tour}>
          {steps.map(([name, order]) => (
            <TooltipView
              key={`${name}${isTurned}`}
              name={name}
              order={order}
              text={`About ${name}`}
            />
          ))}
        </TooltipProvider>
      </PinActiveContext>
    </ModalProvider>
  );
}

/**
 * Deliberately out of order: the number decides, not the place in the list. The step with -1 takes
 * no part, or the tour would begin with it.
 */
const steps: [string, number][] = [
  ['Last', 2],
  ['First', 0],
  ['Middle', 1],
  ['Never', -1],
];
const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));
/**
 * Undefined while no card is shown.
 */
const title = () => screen.queryByRole('heading')?.textContent;

function listen() {
  log.length = 0;
  const { events } = tour.current!;
  events.on('start', () => log.push('start'));
  events.on('stepChange', ({ name }) => log.push(name));
  events.on('action', ({ action }) => log.push(action));
  events.on('stop', () => log.push('stop'));
}

beforeEach(() => jest.useFakeTimers());
afterEach(async () => {
  // The store of modals outlives a test. The second that follows lets a closing modal finish while
  // the clock is still fake.
  modalDismissAll();
  await pass(1000);
  jest.useRealTimers();
});

test('a tour leads through its steps in order, tells what happens, and ends', async () => {
  render(<Tour steps={steps} />);
  listen();
  act(() => tour.current!.start());
  // The first one waits for its code.
  for (let step = 0; step < 3; step += 1) await pass(1000);
  expect(title()).toBe('First');

  // Leads from First to Middle, Last, back to Middle and to Last again, where the button is no
  // longer TooltipNext but TooltipFinish.
  for (const button of ['TooltipNext', 'TooltipNext', 'TooltipPrev', 'TooltipNext']) {
    fireEvent.click(screen.getByTestId(button));
    await pass(500);
  }
  expect(title()).toBe('Last');
  fireEvent.click(screen.getByTestId('TooltipFinish'));
  await pass(500);
  expect(title()).toBeUndefined();
  expect(log.join(' ')).toBe('start First next Middle next Last prev Middle next Last finish stop');
});

test('a tour goes on when its views are drawn anew, as on a phone that is turned', async () => {
  const { rerender } = render(<Tour steps={steps} />);
  act(() => tour.current!.start());
  await pass(1000);
  rerender(<Tour isTurned steps={steps} />);
  await pass(1000);
  // The tour still stands at First although the view with which it began is gone: a new one of the
  // same name has taken its place.
  expect(title()).toBe('First');
  fireEvent.click(screen.getByTestId('TooltipNext'));
  await pass(500);
  expect(title()).toBe('Middle');
});

test('a tour that was asked for behind the lock screen waits for it, and stops when it returns', async () => {
  const { rerender } = render(<Tour isLocked steps={steps} />);
  listen();
  act(() => tour.current!.start('Middle'));
  await pass(5000);
  // However long the lock stays, not even `start` is heard: the delay before a tour begins hasn't
  // started to run.
  expect(log).toEqual([]);

  rerender(<Tour steps={steps} />);
  await pass(1000);
  expect(title()).toBe('Middle');
  // A start during a tour moves it to the step that was asked for. The log has a second `start`
  // then, but no `stop` before it.
  act(() => tour.current!.start('Last'));
  // Two waits, because React draws what the first has brought about only at its end; timers that
  // start from there need the second.
  await pass(500);
  await pass(500);
  expect(title()).toBe('Last');
  rerender(<Tour isLocked steps={steps} />);
  await pass(1000);
  expect(log).toEqual(['start', 'Middle', 'start', 'Last', 'stop']);
});

test('the back button ends the tour and keeps the screen; a view that goes is left out', async () => {
  const { rerender } = render(<Tour steps={steps} />);
  listen();
  act(() => tour.current!.start());
  await pass(1000);
  // True means that the press was used up by the tour. It is logged as `close`, like the card's
  // own button.
  act(() => expect(backButtonPress()).toBe(true));
  await pass(1000);
  expect(log).toEqual(['start', 'First', 'close', 'stop']);

  act(() => tour.current!.start());
  await pass(1000);
  // First and Middle both go, so the tour moves on to Last. The log shows no `next`, as nobody
  // pressed a button.
  rerender(<Tour steps={[['Last', 2]]} />);
  await pass(1000);
  await pass(500);
  expect(title()).toBe('Last');
  // Other wasn't among the steps when the tour began, so the tour doesn't go there but stops.
  rerender(<Tour steps={[['Other', 5]]} />);
  await pass(1000);
  expect(log.slice(4)).toEqual(['start', 'First', 'Last', 'stop']);
});

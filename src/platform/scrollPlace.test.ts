/*
 * Feeds `partNearListen` made-up boxes, since jsdom lays nothing out, and fires the resize by
 * hand.
 */
import { partNearListen } from './scrollPlace';

test('a phone that is turned upright shows more of a list, without being scrolled', () => {
  let resize = () => {};
  const observer = jest.spyOn(window, 'ResizeObserver').mockImplementation((onResize) => {
    resize = () => onResize([], {} as ResizeObserver);
    return { disconnect: jest.fn(), observe: jest.fn(), unobserve: jest.fn() };
  });
  const view = document.createElement('div');
  // `scrollerAround` finds the view by this style.
  view.style.overflowY = 'auto';
  const list = view.appendChild(document.createElement('div'));
  let height = 300;
  view.getBoundingClientRect = () => ({ top: 0, height }) as DOMRect;
  list.getBoundingClientRect = () => ({ top: 0, height: 2000 }) as DOMRect;

  const onChange = jest.fn();
  const stop = partNearListen(list, onChange);
  // Both tops are 0, so one height above and two below give -300 and 600.
  expect(onChange).toHaveBeenLastCalledWith({ top: -300, bottom: 600 });
  // More than the last height of 300, so the part is told anew though its top stayed.
  height = 800;
  resize();
  expect(onChange).toHaveBeenLastCalledWith({ top: -800, bottom: 1600 });
  stop();
  observer.mockRestore();
});

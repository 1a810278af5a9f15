/*
 * Each row builds a scrolling calendar of two months with one day each, presses a key on the first
 * day and expects the focus on the second.
 */
import { dayFollow } from './dayKeys';

// PageUp from March 31 stops at the 29 days of February 2024.
test.each([
  ['ArrowLeft', '2024-01-01', '2023-12-31'],
  ['ArrowDown', '2024-02-26', '2024-03-04'],
  ['Home', '2024-03-03', '2024-02-26'],
  ['End', '2024-02-26', '2024-03-03'],
  ['PageUp', '2024-03-31', '2024-02-29'],
  ['PageDown', '2023-12-31', '2024-01-31'],
])('%s leads from %s to %s', (key, from, to) => {
  // jsdom lacks this method, which `dayFollow` calls.
  Element.prototype.scrollIntoView = () => {};
  const months = [from, to].map((day) => `<p><button data-day="${day}"></button></p>`);
  document.body.innerHTML = `<div style="overflow-y: scroll"><div>${months.join('')}</div></div>`;
  dayFollow(document.querySelector('button')!, key);
  expect((document.activeElement as HTMLElement).dataset.day).toBe(to);
});

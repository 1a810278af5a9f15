/*
 * Steps a fake clock through five calls: 300 and 999 fall into the first pause, 1500 into the one
 * begun at 1000.
 */
import { throttleLeading } from './throttleLeading';

test('dropped calls neither come later nor prolong the pause', () => {
  jest.useFakeTimers();
  const passed: number[] = [];
  const call = throttleLeading((time: number) => passed.push(time), 1000);
  for (const time of [0, 300, 999, 1000, 1500]) {
    jest.setSystemTime(time);
    call(time);
  }
  jest.runAllTimers();
  jest.useRealTimers();
  expect(passed).toEqual([0, 1000]);
});

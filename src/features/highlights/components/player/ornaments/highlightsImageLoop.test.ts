/*
 * Drives the image loop by hand through a fake loader, checking which frames it shows, how far the
 * fade is and what it frees.
 */
import { highlightsImageLoopMake } from './highlightsImageLoop';

/** Frames that arrive when the test says so, and tell when they are freed. */
function framesMake() {
  const freed: number[] = [];
  const waiting: (() => void)[] = [];
  return {
    freed,
    arrive: () => {
      // Emptying the queue first means that each waiting frame is given once.
      for (const give of waiting.splice(0)) give();
    },
    load: (frame: number, onLoad: (image: ImageBitmap) => void) => {
      // The width carries the frame's number, so that `state` can tell the images apart.
      waiting.push(() => onLoad({ width: frame } as ImageBitmap));
      return () => void freed.push(frame);
    },
  };
}

it('fades from frame to frame, waits for a late one and frees each once', () => {
  const frames = framesMake();
  const loop = highlightsImageLoopMake({ count: 3, duration: 100 }, frames.load);
  const state = () => [loop.from.get()?.width, loop.to.get()?.width, loop.progress.get()];

  // While fewer than two frames are shown, a step takes one and its time doesn't count.
  for (const _frame of [0, 1]) {
    frames.arrive();
    loop.step(16);
  }
  expect(state()).toEqual([0, 1, 0]);
  loop.step(40);
  expect(state()).toEqual([0, 1, 0.4]);

  // The third frame isn't there yet.
  loop.step(500);
  expect(state()).toEqual([0, 1, 1]);
  frames.arrive();
  loop.step(30);
  expect(state()).toEqual([1, 2, 0.3]);
  expect(frames.freed).toEqual([0]);

  frames.arrive();
  loop.step(250, true);
  expect(state()).toEqual([1, 2, 0.3]);

  loop.close();
  expect(loop.from.get()).toBeUndefined();
  // Frame 0 appears twice because the loop had wrapped round and loaded it again as the one ahead.
  expect(frames.freed.sort()).toEqual([0, 0, 1, 2]);
});

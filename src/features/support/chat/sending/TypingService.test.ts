/** @jest-environment node */
import { systemClock } from '../base/timing';
import {
  PEER_TYPING_EXPIRY_MS,
  TYPING_IDLE_MS,
  TYPING_THROTTLE_MS,
  TypingController,
} from './TypingService';

// From here on time moves only when a test advances it.
jest.useFakeTimers();

function typingMake() {
  const published: boolean[] = [];
  const setPeerTyping = jest.fn();
  const typing = new TypingController({
    clock: systemClock,
    logger: { debug: jest.fn() },
    publish: async (_, isTyping) => void published.push(isTyping),
    setPeerTyping,
  });
  return { typing, published, setPeerTyping };
}

test('steady typing is told once an interval, and its end once', async () => {
  const { typing, published } = typingMake();
  // Calls run from 0 to 8900 ms, so starts go out at 0, 3000 and 6000. The async advance lets each
  // publish settle, without which the later starts would be held back.
  for (let at = 0; at < 3 * TYPING_THROTTLE_MS; at += 100) {
    typing.setComposing('a', true);
    await jest.advanceTimersByTimeAsync(100);
  }
  // The last call at 8900 puts the idle end at 13900, and this advance reaches 14000.
  await jest.advanceTimersByTimeAsync(TYPING_IDLE_MS);
  expect(published).toEqual([true, true, true, false]);
  typing.setComposing('a', false);
  expect(published).toHaveLength(4);
});

test('the peer’s typing ends by itself unless it is renewed', () => {
  const { typing, setPeerTyping } = typingMake();
  // The second signal at 6999 moves the expiry from 7000 to 13999, and the loop ends at 13998.
  for (const _ of [1, 2]) {
    typing.onPeerSignal('a', true);
    jest.advanceTimersByTime(PEER_TYPING_EXPIRY_MS - 1);
  }
  expect(setPeerTyping).not.toHaveBeenCalledWith('a', false);
  jest.advanceTimersByTime(1);
  expect(setPeerTyping).toHaveBeenLastCalledWith('a', false);
});

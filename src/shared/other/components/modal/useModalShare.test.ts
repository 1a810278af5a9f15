/*
 * Runs the hook against fake fetch functions and watches `source` and the number of calls. The
 * first test changes the key's content while the function stays the same; the second changes the
 * function and gives no key.
 */
import { act, renderHook, waitFor } from '@testing-library/react';
import { ModalShareOrientation } from './modalShareOrientation';
import { useModalShare } from './useModalShare';

/**
 * Only the two members of a response that the hook reads.
 */
const answer = (text: string, ok = true) => ({ ok, blob: async () => new Blob([text]) });

const { Square, Vertical } = ModalShareOrientation;

test('each shape is fetched once and kept; a new key drops all of them', async () => {
  const fetchImage = jest.fn(async (orientation: string) => answer(orientation));
  const { result, rerender } = renderHook(
    ({ cacheKey }) => useModalShare(fetchImage, { cacheKey }),
    { initialProps: { cacheKey: { id: 1 } } },
  );
  await waitFor(() => expect(result.current.source).toBe(btoa('square')));
  act(() => result.current.setOrientation(Vertical));
  // The square picture must not stand in for the vertical one while that is being fetched.
  expect(result.current.source).toBeNull();
  await waitFor(() => expect(result.current.source).toBe(btoa('vertical')));
  act(() => result.current.setOrientation(Square));
  // A new object with equal content: the key is compared by its hash, so the pictures stay.
  rerender({ cacheKey: { id: 1 } });
  expect(result.current.source).toBe(btoa('square'));
  // One call for each shape; going back to the square added none.
  expect(fetchImage).toHaveBeenCalledTimes(2);

  rerender({ cacheKey: { id: 2 } });
  expect(result.current.source).toBeNull();
  await waitFor(() => expect(fetchImage).toHaveBeenCalledTimes(3));
});

test('the old picture stays until its successor comes, and a failed answer never becomes one', async () => {
  const first = async () => answer('old');
  // It has a readable body, so only `ok: false` keeps the error text from being taken for a
  // picture.
  const failing = jest.fn(async () => answer('Server error', false));
  const third = async () => answer('new');
  const { result, rerender } = renderHook(({ fetchImage }) => useModalShare(fetchImage), {
    initialProps: { fetchImage: first },
  });
  await waitFor(() => expect(result.current.source).toBe(btoa('old')));

  rerender({ fetchImage: failing });
  await waitFor(() => expect(failing).toHaveBeenCalledTimes(1));
  // Lets the failed answer run through the hook before the check; otherwise the old picture could
  // be there merely because nothing had happened yet.
  await act(async () => {});
  expect(result.current.source).toBe(btoa('old'));

  rerender({ fetchImage: third });
  await waitFor(() => expect(result.current.source).toBe(btoa('new')));
});

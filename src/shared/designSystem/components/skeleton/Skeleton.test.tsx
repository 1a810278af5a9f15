/*
 * Checks that a bone renders only inside a skeleton, and that its pulse depends on whether the
 * screen around it is lazy.
 */
import { render, screen } from '@testing-library/react';
import { LazyProvider } from '#/shared/navigation/core/LazyProvider';
import { BoneText } from './BoneText';
import { Skeleton } from './Skeleton';

function pulses(testID: string): boolean {
  // The test ID lands on the bone's outer box, while the animation is on the layer inside it,
  // hence the step to the child.
  const layer = screen.getByTestId(testID).firstElementChild!;
  return /animationKeyframes/.test(layer.className);
}

test('bones pulse with the skeleton around them, and rest on a screen that is out of view', () => {
  render(
    <>
      <BoneText testID="outside" />
      <Skeleton>
        <BoneText testID="shown" />
      </Skeleton>
      <LazyProvider value>
        <Skeleton>
          <BoneText testID="hidden" />
        </Skeleton>
      </LazyProvider>
    </>,
  );
  expect(screen.queryByTestId('outside')).toBeNull();
  expect([pulses('shown'), pulses('hidden')]).toEqual([true, false]);
});

import { useEffect, useEffectEvent, useRef } from 'react';
import { pinLockWaitUntilOpen } from '#/features/security/core/pin/pinLock';
import { modalWaitUntilNonePresented, type useModalQueue } from '#/shared/designSystem';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

/**
 * Queues `present` the first time that it is due, and never again while the caller lives. Lower
 * priorities go first. Its turn waits until the user has the home screen before them.
 */
export function usePrompt(
  { addToQueue }: PromptQueue,
  priority: number,
  isDue: boolean,
  present: () => Promise<unknown>,
): void {
  const navigation = useNavigation();
  const state = useRef<'idle' | 'queued'>('idle');
  const isGone = useRef(false);

  const enqueue = useEffectEvent(() =>
    addToQueue(async () => {
      await frontAwait(navigation);
      if (!isGone.current) await present();
    }, priority),
  );
  useEffect(() => {
    if (!isDue || state.current === 'queued') return;
    state.current = 'queued';
    enqueue();
  }, [isDue]);
  useEffect(() => {
    isGone.current = false;
    return () => {
      isGone.current = true;
    };
  }, []);
}

export type PromptQueue = ReturnType<typeof useModalQueue>;

/** An earlier prompt may have led to another screen, or the app may have locked. */
async function frontAwait(navigation: StackNavigation): Promise<void> {
  do {
    if (!navigation.isFocused()) {
      await new Promise<void>((resolve) => {
        const stop = navigation.addListener('focus', () => {
          stop();
          resolve();
        });
      });
    }
    await pinLockWaitUntilOpen();
    await modalWaitUntilNonePresented();
  } while (!navigation.isFocused());
}

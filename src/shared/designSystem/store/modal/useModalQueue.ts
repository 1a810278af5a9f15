import { useEffect, useState } from 'react';
import { modalWaitUntilNonePresented } from './modalStore';

type ModalQueueItem = { modal: () => unknown; priority: number };

type ModalQueue = {
  /** Lower priorities go first. */
  addToQueue: (modal: () => Promise<unknown>, priority: number) => void;
};

function modalQueueMake() {
  let items: ModalQueueItem[] = [];
  let isRunning = false;
  let isClosed = false;

  const run = async () => {
    if (isRunning) return;
    isRunning = true;
    while (items.length > 0) {
      await modalWaitUntilNonePresented();
      const [next, ...rest] = items.toSorted((a, b) => a.priority - b.priority);
      items = rest;
      try {
        await next?.modal();
      } catch {
        // A prompt that was closed or failed must not hold up the next one.
      }
    }
    isRunning = false;
  };

  return {
    queue: {
      addToQueue: (modal, priority) => {
        if (!isClosed) {
          items.push({ modal, priority });
          void run();
        }
      },
    } satisfies ModalQueue,
    open: () => {
      isClosed = false;
    },
    close: () => {
      isClosed = true;
      items = [];
    },
  };
}

/** Presents automatic prompts one at a time, and only while no modal is shown. */
export function useModalQueue(): ModalQueue {
  const [{ queue, open, close }] = useState(modalQueueMake);
  useEffect(() => {
    open();
    return close;
  }, [open, close]);
  return queue;
}

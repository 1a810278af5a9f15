const STEPS: Record<string, number> = { ArrowDown: -1, ArrowLeft: -1, ArrowRight: 1, ArrowUp: 1 };

/**
 * What lets arrow keys move a slider by its stops. A screen reader's "increment" and "decrement"
 * reach a browser as such keys.
 */
export function arrowKeySteps(onStep: (step: number) => void): object {
  return {
    onKeyDown: (event: { key: string; preventDefault: () => void }) => {
      const step = STEPS[event.key];
      if (!step) return;
      event.preventDefault();
      onStep(step);
    },
  };
}

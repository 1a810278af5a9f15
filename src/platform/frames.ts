/** Gets the milliseconds since its previous frame; nothing on its first one. */
export type FrameStep = (sincePrevious: number | undefined) => void;

const steps = new Map<FrameStep, { previous?: number }>();
const paints = new Set<() => void>();
let request: number | undefined;

function frameRun(now: number): void {
  request = undefined;
  frameRequest();
  for (const [step, state] of [...steps]) {
    // A step may have stopped another one.
    if (steps.get(step) !== state) continue;
    const { previous } = state;
    state.previous = now;
    step(previous === undefined ? undefined : now - previous);
  }
  const due = [...paints];
  paints.clear();
  for (const paint of due) paint();
}

function frameRequest(): void {
  if (request === undefined && (steps.size || paints.size)) {
    request = requestAnimationFrame(frameRun);
  }
}

/** Moves something with every frame of the display. Returns the way to stop. */
export function framesRun(step: FrameStep): () => void {
  const own: FrameStep = (sincePrevious) => step(sincePrevious);
  steps.set(own, {});
  frameRequest();
  return () => {
    steps.delete(own);
  };
}

/**
 * Paints once, in the next frame, after everything has moved; in this one when something that moves
 * asks for it. Returns the way to prevent it.
 */
export function framePaint(paint: () => void): () => void {
  paints.add(paint);
  frameRequest();
  return () => {
    paints.delete(paint);
  };
}

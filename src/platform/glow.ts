// A soft light that the browser moves and recolours by itself, without script for any frame.

type GlowLoop = {
  runningSet: (isRunning: boolean) => void;
  /** Ends the movement; gives the milliseconds that it has run for. */
  stop: () => number;
};

type Loop = { frames: Keyframe[]; duration: number; elapsed: number };

function isAnimatable(element: unknown): element is HTMLElement {
  return element instanceof HTMLElement && typeof element.animate === 'function';
}

/** An endless movement, which rests at `elapsed` until it is set running. */
export function glowLoopMake(element: unknown, { frames, duration, elapsed }: Loop): GlowLoop {
  if (!isAnimatable(element)) return { runningSet: () => {}, stop: () => elapsed };
  const animation = element.animate(frames, { duration, iterations: Number.POSITIVE_INFINITY });
  animation.pause();
  animation.currentTime = elapsed;
  return {
    runningSet: (isRunning) => (isRunning ? animation.play() : animation.pause()),
    stop: () => {
      const time = Number(animation.currentTime);
      animation.cancel();
      return time;
    },
  };
}

const registered = new Set<string>();

/** The browser blends a property's values only once it knows that they are colours. */
function stopName(index: number): string {
  const name = `--glow-${index}`;
  if (!registered.has(name)) {
    registered.add(name);
    globalThis.CSS?.registerProperty?.({
      name,
      syntax: '<color>',
      inherits: false,
      initialValue: 'transparent',
    });
  }
  return name;
}

type Paint = { colors: readonly string[]; previous: readonly string[]; duration: number };

/** Fills an element from centre to rim. Each colour blends from its predecessor, if it has one. */
export function glowPaint(element: unknown, { colors, previous, duration }: Paint): void {
  if (!isAnimatable(element)) return;
  const from: Keyframe = {};
  const to: Keyframe = {};
  const stops = colors.map((color, index) => {
    const name = stopName(index);
    element.style.setProperty(name, color);
    from[name] = previous[index] ?? color;
    to[name] = color;
    return `var(${name})`;
  });
  element.style.backgroundImage = `radial-gradient(closest-side, ${stops.join(', ')})`;
  if (previous.length > 0) element.animate([from, to], { duration });
}

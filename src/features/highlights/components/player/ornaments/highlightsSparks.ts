import type { EnumValue } from '#/shared/other/core/EnumValue';

export const HighlightsSparkColor = { Glow: 'glow', Lime: 'lime', White: 'white' } as const;
export type HighlightsSparkColor = EnumValue<typeof HighlightsSparkColor>;

export const HIGHLIGHTS_SPARK_FRAMES_PER_SECOND = 60;

/** A particle of a burst; its times are frames, its speeds distances per frame. */
type HighlightsSpark = {
  color: HighlightsSparkColor;
  /** The life that it loses per frame. */
  decay: number;
  delay: number;
  gravity: number;
  isStar: boolean;
  radius: number;
  rotation: number;
  velocityX: number;
  velocityY: number;
  x: number;
  y: number;
};

export type HighlightsBurst = {
  count: number;
  /** Angles in radians. */
  direction: number;
  spread: number;
  speed: number;
  /** Seconds. */
  delay: number;
  gravity: number;
  x: number;
  y: number;
};

const COLORS = [HighlightsSparkColor.Lime, HighlightsSparkColor.White, HighlightsSparkColor.Glow];
/** What is left of a speed after a frame. */
const DRAG = 0.985;
const SPIN = 0.05;
const FADE = 1.4;

/** Every burst differs. */
export function highlightsSparks(burst: HighlightsBurst): HighlightsSpark[] {
  return Array.from({ length: burst.count }, (_, index) => {
    const angle = burst.direction + (Math.random() - 0.5) * burst.spread;
    const speed = burst.speed * (0.45 + Math.random() * 0.9);
    const isStar = Math.random() < 0.45;
    return {
      color: COLORS[index % COLORS.length]!,
      decay: 0.012 + Math.random() * 0.018,
      delay: burst.delay * HIGHLIGHTS_SPARK_FRAMES_PER_SECOND,
      gravity: burst.gravity,
      isStar,
      radius: isStar ? 4 + Math.random() * 7 : 1 + Math.random() * 1.6,
      rotation: Math.random() * 6,
      velocityX: Math.cos(angle) * speed,
      velocityY: Math.sin(angle) * speed,
      x: burst.x,
      y: burst.y,
    };
  });
}

/** The spark so many frames after its burst; nothing before it starts and after it has died. */
export function highlightsSparkAt(
  spark: HighlightsSpark,
  frames: number,
): { opacity: number; size: number; x: number; y: number } | undefined {
  const age = frames - spark.delay;
  const life = 1 - spark.decay * age;
  if (age < 0 || life <= 0) return undefined;
  const travel = (DRAG * (1 - DRAG ** age)) / (1 - DRAG);
  const fall = (DRAG / (1 - DRAG)) * (age - travel);
  return {
    opacity: Math.min(1, life * FADE),
    size: spark.isStar
      ? spark.radius * 2.2 * (0.7 + 0.3 * Math.sin(3 * (spark.rotation + SPIN * age)))
      : spark.radius,
    x: spark.x + spark.velocityX * travel,
    y: spark.y + spark.velocityY * travel + spark.gravity * fall,
  };
}

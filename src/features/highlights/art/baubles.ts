/*
 * Paints a shiny glass ball hung from a cap and an eye, on the caller's context. A look brings the
 * colours and the width sets the sizes, so one drawing serves both looks. It works from back to
 * front: eye, cap, opaque body, then, clipped to the ball, the mirrored room, the rim light and
 * two highlights, which let the body show through.
 */
import type { PictureContext } from '#/platform/drawnPicture';
import { colorWithOpacity } from '#/shared/designSystem/core/theme/color';

type Stops = readonly (readonly [at: number, color: string])[];

/** What a bauble's glass shows: the body from its lit side on, and what it mirrors. */
export type BaubleLook = {
  body: Stops;
  /** From above the horizon that it mirrors to below. */
  mirror: Stops;
  rim: string;
  shine: string;
};

/**
 * The mirror drops from near white to near black between 0.52 and 0.545, which makes the horizon a
 * hard line.
 */
export const BAUBLE_BLACK_CHROME: BaubleLook = {
  body: [
    [0, '#5b5876'],
    [0.22, '#2b2842'],
    [0.55, '#0d0b18'],
    [0.86, '#05040b'],
    [1, '#1d1a30'],
  ],
  mirror: [
    [0, 'rgba(226, 224, 255, 0)'],
    [0.4, 'rgba(196, 192, 240, 0.34)'],
    [0.52, 'rgba(240, 240, 255, 0.62)'],
    [0.545, 'rgba(6, 5, 14, 0.9)'],
    [0.72, 'rgba(10, 8, 22, 0.35)'],
    [1, 'rgba(221, 242, 24, 0.22)'],
  ],
  rim: 'rgba(221, 242, 24, 0.75)',
  shine: 'rgba(255, 255, 255, 0.96)',
};

export const BAUBLE_LIME_GLOSS: BaubleLook = {
  body: [
    [0, '#fbffd0'],
    [0.2, '#ecfb63'],
    [0.5, '#cfe611'],
    [0.8, '#8ba30a'],
    [1, '#5c7208'],
  ],
  mirror: [
    [0, 'rgba(255, 255, 255, 0)'],
    [0.45, 'rgba(255, 255, 255, 0.12)'],
    [0.55, 'rgba(90, 110, 0, 0.16)'],
    [1, 'rgba(56, 74, 0, 0.32)'],
  ],
  rim: 'rgba(240, 252, 130, 0.8)',
  shine: 'rgba(255, 255, 255, 0.98)',
};

const CAP: Stops = [
  [0, '#5f5f6c'],
  [0.18, '#e9e9f2'],
  [0.36, '#9292a2'],
  [0.62, '#3c3c4a'],
  [0.82, '#b9b9c8'],
  [1, '#4a4a58'],
];

/**
 * Returns the gradient that it was given, so that it can be assigned at once. Canvas throws for a
 * position outside 0 to 1.
 */
function fillOf(gradient: CanvasGradient, stops: Stops): CanvasGradient {
  for (const [at, color] of stops) gradient.addColorStop(at, color);
  return gradient;
}

/** A glass ball with its cap and eye. The eye touches the top edge, in the middle of the width. */
export function baublePaint(context: PictureContext, width: number, look: BaubleLook): void {
  const radius = width * 0.47;
  const x = width / 2;
  const capHeight = width * 0.13;
  const eye = width * 0.07;
  // The ball begins at 0.8 of the cap's height and hides the cap's lower end. At width 160 the
  // middle is at 22.4 + 16.64 + 75.2 = 114.24, so the ball ends at 189.44.
  const y = 2 * eye + capHeight * 0.8 + radius;

  const ball = () => {
    context.beginPath();
    context.arc(x, y, radius, 0, 2 * Math.PI);
  };

  context.lineWidth = width * 0.016;
  context.strokeStyle = '#b9b9c8';
  context.beginPath();
  context.ellipse(x, eye, eye * 0.7, eye * 0.92, 0, 0, 2 * Math.PI);
  context.stroke();

  const capWidth = width * 0.11;
  context.fillStyle = fillOf(context.createLinearGradient(x - capWidth, 0, x + capWidth, 0), CAP);
  context.beginPath();
  context.roundRect(x - capWidth, 2 * eye - 1, 2 * capWidth, capHeight * 1.3, width * 0.02);
  context.fill();

  context.fillStyle = fillOf(
    context.createRadialGradient(x - radius * 0.36, y - radius * 0.42, radius * 0.04, x, y, radius),
    look.body,
  );
  ball();
  context.fill();

  context.save();
  ball();
  context.clip();

  // The room around it: a bright horizon, bent by the ball.
  context.save();
  context.translate(x, y);
  context.scale(1, 0.78);
  // The circles are centred 1.5 radii above the ball's middle, so the horizon sags. Stop 0.52 lies
  // at 0.75 + 2.1 * 0.52 = 1.84 radii, thus 0.34 below the middle, or 0.27 once squeezed.
  context.fillStyle = fillOf(
    context.createRadialGradient(0, -radius * 1.5, radius * 0.75, 0, -radius * 1.5, radius * 2.85),
    look.mirror,
  );
  context.fillRect(-radius, -radius * 1.4, 2 * radius, 2.8 * radius);
  context.restore();

  // Light from below runs along the rim.
  const rim = context.createRadialGradient(
    x - radius * 0.1,
    y - radius * 0.14,
    radius * 0.8,
    x,
    y,
    radius * 1.03,
  );
  // Clear up to here. The inner circle sits towards the upper left, so the glow is broad at the
  // lower right and almost gone on the opposite side.
  rim.addColorStop(0.45, colorWithOpacity(look.rim, 0));
  rim.addColorStop(1, look.rim);
  context.fillStyle = rim;
  context.fillRect(x - radius, y - radius, 2 * radius, 2 * radius);

  // A window, with its bars, high on the left.
  context.save();
  context.translate(x - radius * 0.4, y - radius * 0.46);
  context.rotate(-0.62);
  const pane = context.createLinearGradient(0, -radius * 0.2, 0, radius * 0.2);
  pane.addColorStop(0, look.shine);
  pane.addColorStop(1, 'rgba(255, 255, 255, 0.25)');
  context.fillStyle = pane;
  context.beginPath();
  context.ellipse(0, 0, radius * 0.3, radius * 0.15, 0, 0, 2 * Math.PI);
  context.fill();
  context.restore();

  context.fillStyle = 'rgba(255, 255, 255, 0.5)';
  context.beginPath();
  context.ellipse(
    x + radius * 0.44,
    y + radius * 0.56,
    radius * 0.16,
    radius * 0.05,
    -0.86,
    0,
    2 * Math.PI,
  );
  context.fill();
  context.restore();
}

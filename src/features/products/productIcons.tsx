// Products that the icon library has no picture for, drawn with its line.

import { Path } from 'react-native-svg';
import { Drawing, type DrawingProps } from '#/shared/designSystem';

/**
 * Both paths use the coordinates of a 24 by 24 box. `accent` is drawn after `main`, so it lies on
 * top where they cross, and without it the icon has a single colour.
 */
function Lines({ accent, main, ...props }: DrawingProps & { accent?: string; main: string }) {
  const line = { strokeLinecap: 'round', strokeLinejoin: 'round', strokeWidth: 1.75 } as const;
  return (
    <Drawing viewBox="0 0 24 24" {...props}>
      <Path {...line} d={main} stroke={props.mainColor} />
      {accent && <Path {...line} d={accent} stroke={props.accentColor} />}
    </Drawing>
  );
}

/**
 * A circle as path text, made of two half arcs because one arc can't end where it starts.
 * `ring(8.5, 12, 6.5)` starts at (2, 12), goes 13 to the right and 13 back. The pen ends on the
 * left edge, so whatever is joined on has to begin with its own `M`.
 */
const ring = (x: number, y: number, r: number) =>
  `M${x - r} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0`;

export function SvgBundles(props: DrawingProps) {
  const arrows = 'M5.5 11.5a3 3 0 0 1 5.5-1.5V8.5M11.5 12.5A3 3 0 0 1 6 14v1.5';
  return (
    <Lines
      {...props}
      main={`${ring(8.5, 12, 6.5)}${arrows}M15.5 6.5a7 7 0 0 1 0 11M19.5 7.5a7 7 0 0 1 0 9`}
    />
  );
}

/**
 * The accent ring reaches 17 + 5 = 22, and half the line's width brings it to 22.875, still inside
 * the box; a larger radius would soon be cut off.
 */
export function SvgFutures(props: DrawingProps) {
  return (
    <Lines
      {...props}
      accent={`${ring(17, 17, 5)}M16 16h2v2h-2z`}
      main="M10 20H5a2 2 0 0 1-2-2v-2h3M6 20V5a2 2 0 0 1 2-2h9a2 2 0 0 1 2 2v4M10 7h5M10 11h3"
    />
  );
}

/**
 * The beam, its stand and the right-hand ring share one path and one colour; only the small ring
 * on the left takes the accent.
 */
export function SvgMargin(props: DrawingProps) {
  return (
    <Lines
      {...props}
      accent={ring(5, 8, 2)}
      main={`M2 13l20 4M12 16l-3 5h6z${ring(17, 9, 5)}M17 7a2 2 0 0 1 2 2`}
    />
  );
}

export function SvgOverview(props: DrawingProps) {
  return (
    <Lines
      {...props}
      accent="M3 8h17"
      main={`M10 19H5a2 2 0 0 1-2-2V6a2 2 0 0 1 2-2h13a2 2 0 0 1 2 2v5${ring(16, 16, 3)}M19 19l2 2`}
    />
  );
}

export function SvgQuickTransfer(props: DrawingProps) {
  return (
    <Lines
      {...props}
      accent="M7 17l-4 4M4 15l-2 2M9 20l-2 2"
      main="M21 3l-6 16-3-7-7-3zM21 3l-9 9"
    />
  );
}

export function SvgKxVip(props: DrawingProps) {
  return (
    <Lines
      {...props}
      main={`M11 18H5L2 7l5 3 4-7 4 7 5-3-1 4${ring(18, 18, 4)}M18 17a1 1 0 0 1 1 1`}
    />
  );
}

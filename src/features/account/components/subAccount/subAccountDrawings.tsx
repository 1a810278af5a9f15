/*
 * Draws the pictures of the sub-account screens as SVG. The four small glyphs hand one path to
 * `SvgGlyph`, which puts its stroke on a round disc, while `SvgSubAccounts` has a larger canvas of
 * its own. The lock pair fixes its colours here; the other drawings take theirs from the caller.
 */
import { Circle, Path, Rect } from 'react-native-svg';
import { COLOR_WHITE, Drawing, type DrawingProps } from '#/shared/designSystem';

const LOCK_DISC = '#3A3A3C';
/**
 * Shared by both lock drawings, so that they differ in the shackle alone. It ends where an
 * absolute `M` can follow.
 */
const LOCK_BODY = 'M23.5 30h18v14h-18zM32.5 35.5v3';

/** A line drawing on a disc. */
function SvgGlyph({ d, mainColor, accentColor, ...props }: DrawingProps & { d: string }) {
  return (
    <Drawing viewBox="0 0 65 64" {...props}>
      <Circle cx={32.5} cy={32} fill={mainColor} r={32} />
      <Path
        d={d}
        stroke={accentColor}
        strokeLinecap="round"
        strokeLinejoin="round"
        strokeWidth={2.5}
      />
    </Drawing>
  );
}

export function SvgLock(props: DrawingProps) {
  // The shackle rises from the body's top at y 30, bends over 11 units from x 27 to 38, and comes
  // down to y 30 again.
  const d = `${LOCK_BODY}M27 30v-5a5.5 5.5 0 0 1 11 0v5`;
  // The colours stand after the spread, so a caller's own colours don't reach the lock.
  return <SvgGlyph {...props} accentColor={COLOR_WHITE} d={d} mainColor={LOCK_DISC} />;
}

export function SvgUnlock(props: DrawingProps) {
  // The arc stops at about x 37.7, y 23.2, with no line down, which leaves the right side open.
  const d = `${LOCK_BODY}M27 30v-5a5.5 5.5 0 0 1 10.7-1.8`;
  return <SvgGlyph {...props} accentColor={COLOR_WHITE} d={d} mainColor={LOCK_DISC} />;
}

export function SvgDeleteAccount(props: DrawingProps) {
  return (
    <SvgGlyph {...props} d="M21.5 25h22M28.5 25v-5h8v5M24.5 25l1 19h14l1-19M30 31v7M35 31v7" />
  );
}

export function SvgPlus(props: DrawingProps) {
  return <SvgGlyph {...props} d="M32.5 21v22M21.5 32h22" />;
}

/**
 * The middles of the three lower tiles. A tile is 52 wide and starts at x - 26, so 26 covers 0 to
 * 52 and 146 covers 120 to 172, the full width of the canvas.
 */
const BRANCHES = [26, 86, 146];

/** One account above three that belong to it. */
export function SvgSubAccounts({ mainColor, accentColor, tertiaryColor, ...props }: DrawingProps) {
  return (
    <Drawing viewBox="0 0 172 180" {...props}>
      <Path
        d="M86 76v48M26 124v-12a12 12 0 0 1 12-12h96a12 12 0 0 1 12 12v12"
        opacity={0.4}
        stroke={mainColor}
        strokeWidth={2}
      />
      <Circle cx={86} cy={40} fill={mainColor} r={36} />
      <Circle cx={86} cy={32} fill={accentColor} r={9} />
      <Path d="M69 58a17 13 0 0 1 34 0z" fill={accentColor} />
      {BRANCHES.map((x) => (
        <Rect fill={tertiaryColor} height={52} key={x} rx={16} width={52} x={x - 26} y={124} />
      ))}
      {BRANCHES.map((x) => (
        <Path
          d={`M${x - 11} 162a11 9 0 0 1 22 0zM${x} 138a6 6 0 1 0 .01 0z`}
          fill={mainColor}
          key={x}
        />
      ))}
    </Drawing>
  );
}

import { Circle, Path } from 'react-native-svg';
import { Drawing } from './Drawing';
import type { DrawingProps } from './Icon';

// Filled status signs: the body in the accent colour, the sign on it in the main one, or, for the
// signs whose body is the main colour, the other way round.

const sign = { strokeLinecap: 'round', strokeLinejoin: 'round', strokeWidth: 2 } as const;

/** Alerts and badges give their icon one colour, in which the sign would vanish. */
function signOn(body: string | undefined, color: string | undefined) {
  return { ...sign, stroke: color === body ? 'white' : color };
}

const TRIANGLE = 'M10.26 3.47a2 2 0 0 1 3.48 0l8 14.02A2 2 0 0 1 20 20.5H4a2 2 0 0 1-1.74-3.01Z';

export function SvgAlertFilled({ mainColor, accentColor, ...props }: DrawingProps) {
  return (
    <Drawing viewBox="0 0 24 24" {...props}>
      <Path d={TRIANGLE} fill={accentColor} />
      <Path d="M12 9v4.25M12 16.75h.01" {...signOn(accentColor, mainColor)} />
    </Drawing>
  );
}

/** The alert sign with its colours exchanged: the triangle in the main colour. */
export function SvgWarningFilled({ mainColor, accentColor, ...props }: DrawingProps) {
  return <SvgAlertFilled accentColor={mainColor} mainColor={accentColor} {...props} />;
}

export function SvgCheckFilled({ mainColor, accentColor, ...props }: DrawingProps) {
  return (
    <Drawing viewBox="0 0 24 24" {...props}>
      <Circle cx={12} cy={12} fill={accentColor} r={10} />
      <Path d="m7.75 12.25 2.9 2.9 5.6-6.05" {...signOn(accentColor, mainColor)} />
    </Drawing>
  );
}

export function SvgCloseFilled({ mainColor, accentColor, ...props }: DrawingProps) {
  return (
    <Drawing viewBox="0 0 24 24" {...props}>
      <Circle cx={12} cy={12} fill={accentColor} r={10} />
      <Path d="m8.75 8.75 6.5 6.5m0-6.5-6.5 6.5" {...signOn(accentColor, mainColor)} />
    </Drawing>
  );
}

export function SvgWaitingFilled({ mainColor, accentColor, ...props }: DrawingProps) {
  return (
    <Drawing viewBox="0 0 24 24" {...props}>
      <Circle cx={12} cy={12} fill={accentColor} r={10} />
      <Path d="M12 7v5.25l3.25 1.9" {...signOn(accentColor, mainColor)} />
    </Drawing>
  );
}

/** The disc in the main colour and the sign on it in the accent one. */
export function SvgInfoFilled({ mainColor, accentColor, ...props }: DrawingProps) {
  return (
    <Drawing viewBox="0 0 24 24" {...props}>
      <Circle cx={12} cy={12} fill={mainColor} r={10} />
      <Path d="M12 11.25v5M12 7.75h.01" {...signOn(mainColor, accentColor)} />
    </Drawing>
  );
}

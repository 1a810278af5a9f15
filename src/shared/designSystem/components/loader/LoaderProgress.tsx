/*
 * Draws progress as two circles in one SVG: a full grey track, and over it a coloured stroke whose
 * dash offset shows just the part that is done.
 */
import { Circle, Svg, type SvgProps } from 'react-native-svg';
import { t } from '#/shared/localization/t';
import { useTheme } from '../../core/style/StyleScope';

type LoaderProgressProps = SvgProps & {
  /** From 0 to 1. */
  progress: number;
  size?: number;
};

/** The ring's circumference. */
const LENGTH = 37.7;

/** A small ring that fills clockwise from the top. */
export function LoaderProgress({ progress, size = 16, style, ...props }: LoaderProgressProps) {
  const { color } = useTheme();
  // An offset of one LENGTH shows only the gap, and two show the full dash. At 0.25 the offset is
  // 1.25 lengths, so the path's last quarter is drawn; the flip and the turn bring it between
  // twelve and three o'clock.
  return (
    <Svg
      accessibilityLabel={t('loader.label')}
      accessibilityRole="progressbar"
      aria-valuemax={100}
      aria-valuemin={0}
      aria-valuenow={Math.round(progress * 100)}
      fill="none"
      height={size}
      viewBox="0 0 16 16"
      width={size}
      {...props}
      style={[{ transform: [{ rotate: '-90deg' }, { scaleY: -1 }] }, style]}
    >
      <Circle cx={8} cy={8} r={6} stroke={color.border} strokeWidth={2} />
      <Circle
        cx={8}
        cy={8}
        r={6}
        stroke={progress === 1 ? color.accentGreen : color.accentBlue}
        strokeDasharray={[LENGTH, LENGTH]}
        strokeDashoffset={LENGTH * (1 + progress)}
        strokeWidth={2}
      />
    </Svg>
  );
}

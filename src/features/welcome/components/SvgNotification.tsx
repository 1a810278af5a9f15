/*
 * Draws a bell with a clapper and two ringing arcs on a filled disc. `mainColor` fills the disc
 * and `accentColor` strokes the lines.
 */
import { Circle, Path } from 'react-native-svg';
import { Drawing, type DrawingProps } from '#/shared/designSystem';

/** A bell that rings. */
export function SvgNotification({ mainColor, accentColor, ...props }: DrawingProps) {
  // Shared by the three paths, so that their strokes stay alike.
  const line = {
    stroke: accentColor,
    strokeLinecap: 'round',
    strokeLinejoin: 'round',
    strokeWidth: 2.667,
  } as const;
  // The spread follows the defaults, so a caller's width and height replace 64. The shapes keep
  // their coordinates within the viewBox.
  return (
    <Drawing height={64} viewBox="0 0 64 64" width={64} {...props}>
      <Circle cx={32} cy={32} fill={mainColor} r={32} />
      <Path
        d="M32 18.700a9.300 9.300 0 0 0-9.300 9.300c0 5.300-1.400 8.200-3.100 10.200-.9 1.100-.2 2.800 1.300 2.800h22.200c1.500 0 2.200-1.700 1.300-2.800-1.700-2-3.100-4.900-3.100-10.200a9.300 9.300 0 0 0-9.300-9.300Z"
        {...line}
      />
      <Path d="M28.700 45.700a3.900 3.900 0 0 0 6.600 0" {...line} />
      <Path
        d="M17.800 17.300a15.500 15.500 0 0 0-3.600 6.400M46.200 17.300a15.500 15.500 0 0 1 3.600 6.400"
        {...line}
      />
    </Drawing>
  );
}

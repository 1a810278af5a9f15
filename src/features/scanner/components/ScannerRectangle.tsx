import { View } from 'react-native';
import { Path, Svg } from 'react-native-svg';
import { COLOR_WHITE } from '#/shared/designSystem';

const SIDE = 100;
const ARM = 16;
const RADIUS = 8;

/** One corner, drawn at the top left and turned into the others. */
const corner = `M2 ${ARM + RADIUS} V${RADIUS + 2} A${RADIUS} ${RADIUS} 0 0 1 ${RADIUS + 2} 2 H${ARM + RADIUS}`;

/** The corners of the square into which the user brings a code. */
export function ScannerRectangle() {
  return (
    <View style={{ aspectRatio: 1, width: '75%' }}>
      <Svg height="100%" viewBox={`0 0 ${SIDE} ${SIDE}`} width="100%">
        {[0, 90, 180, 270].map((angle) => (
          <Path
            d={corner}
            fill="none"
            key={angle}
            stroke={COLOR_WHITE}
            strokeLinecap="round"
            strokeWidth={1.5}
            transform={`rotate(${angle} ${SIDE / 2} ${SIDE / 2})`}
          />
        ))}
      </Svg>
    </View>
  );
}

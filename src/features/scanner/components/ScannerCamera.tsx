import { useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Path, Svg } from 'react-native-svg';
import { CameraView } from '#/platform/CameraView';
import { COLOR_WHITE, Styles } from '#/shared/designSystem';
import { buildIsDevelopment } from '#/shared/env/core/buildInfo';
import { useIsLazy } from '#/shared/navigation/core/useIsLazy';
import { frameIsScannableCode } from '../core/frameIsScannableCode';
import { ScannerError } from './ScannerError';
import { ScannerTyped } from './ScannerTyped';

const SIDE = 100;
const ARM = 16;
const RADIUS = 8;

/** One corner, drawn at the top left and turned into the others. */
const corner = `M2 ${ARM + RADIUS} V${RADIUS + 2} A${RADIUS} ${RADIUS} 0 0 1 ${RADIUS + 2} 2 H${ARM + RADIUS}`;

/** The corners of the square into which the user brings a code. */
function ScannerRectangle() {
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

export type ScannedCode = { value: string };

export type ScannerCameraProps = {
  /** Called with the codes that the user aims at, again and again while they are in sight. */
  onScan: (codes: ScannedCode[]) => void;
  style?: StyleProp<ViewStyle>;
  torchEnabled?: boolean;
  testID?: string;
};

/** The picture of the camera, with the square that codes are read in. */
export function ScannerCamera({ onScan, style, torchEnabled, testID }: ScannerCameraProps) {
  const [error, setError] = useState<unknown>();
  // Nobody wants the camera on behind another screen.
  const isLazy = useIsLazy();

  return (
    <View style={[styles.camera, style]} testID={testID}>
      {!isLazy && !error && (
        <CameraView
          onCodes={(codes) => {
            // Browsers turn the picture upright themselves.
            const aimed = codes.filter(({ box, picture, preview }) =>
              frameIsScannableCode(picture, box, preview, 'portrait'),
            );
            if (aimed.length > 0) onScan(aimed);
          }}
          onError={setError}
          torchEnabled={torchEnabled}
        />
      )}
      {error ? <ScannerError error={error} /> : <ScannerRectangle />}
      {buildIsDevelopment() && <ScannerTyped onScan={onScan} />}
    </View>
  );
}

const styles = Styles.create({
  camera: { alignItems: 'center', flex: 1, justifyContent: 'center', overflow: 'hidden' },
});

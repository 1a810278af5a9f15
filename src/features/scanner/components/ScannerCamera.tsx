import { useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { CameraView } from '#/platform/CameraView';
import { Styles } from '#/shared/designSystem';
import { buildIsDevelopment } from '#/shared/env/core/buildInfo';
import { useIsLazy } from '#/shared/navigation/core/useIsLazy';
import { frameIsScannableCode } from '../core/frameIsScannableCode';
import { ScannerError } from './ScannerError';
import { ScannerRectangle } from './ScannerRectangle';
import { ScannerTyped } from './ScannerTyped';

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

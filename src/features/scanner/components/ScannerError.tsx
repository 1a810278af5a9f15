/*
 * Shows a camera failure as a panel with a code and a message.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { CodeError } from '#/shared/api/core/error/CodeError';
import { Text } from '#/shared/designSystem';
import { CameraPermissionError } from '../core/CameraPermissionError';
import { ScannerPanel } from './ScannerPanel';

type ScannerErrorProps = { error: unknown; style?: StyleProp<ViewStyle> };

export function ScannerError({ error, style }: ScannerErrorProps) {
  // A CodeError keeps its own code. Anything else, such as a plain Error from the camera view,
  // becomes code 0 with its message, so both lines below can rely on the same shape.
  const known = error instanceof CodeError ? error : CameraPermissionError.Unknown(error);
  return (
    <View style={style}>
      <ScannerPanel testID="ScannerError">
        <Text.Heading style={{ textAlign: 'center' }} variant="h3">
          {known.fmtCode()}
        </Text.Heading>
        <Text style={{ textAlign: 'center' }} variant="body">
          {known.message}
        </Text>
      </ScannerPanel>
    </View>
  );
}

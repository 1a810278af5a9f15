/*
 * Shows the scanner over the full screen and hands the first code's value to DevCodepushSelect as
 * scanResult.
 */
import { Scanner } from '#/features/scanner/components/Scanner';
import { removeInsets, Screen, useStyleScope } from '#/shared/designSystem';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

const EDGES = { noTop: true, noBottom: true, noHorizontal: true };

/** Reads a deployment key from a code. */
export function DevCodepushScanScreen() {
  const navigation = useNavigation();
  const scope = useStyleScope();
  return (
    <Screen testID="DevCodepushScan">
      <Scanner
        onScan={([code]) => {
          // A read without a value is ignored. popTo goes back to the waiting select screen and
          // doesn't push a second one.
          if (code?.value) navigation.popTo('DevCodepushSelect', { scanResult: code.value });
        }}
        style={removeInsets(scope, { flex: 1 }, EDGES)}
      />
    </Screen>
  );
}

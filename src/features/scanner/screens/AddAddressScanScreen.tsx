/*
 * Shows the camera in a dark theme and passes the first code it reads to the callback kept by
 * `useAddressScan`, then closes itself. The text travels through that module and not through the
 * route, so the form has to open this screen with the function from `useAddressScan` for the text
 * to arrive.
 */
import { useState } from 'react';
import { Scanner } from '#/features/scanner/components/Scanner';
import type { ScannedCode } from '#/features/scanner/components/ScannerCamera';
import { ScannerHeader } from '#/features/scanner/components/ScannerHeader';
import { Screen, Styles, ThemeProvider } from '#/shared/designSystem';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { addressScanHandBack } from '../utils/useAddressScan';

/** Reads an address from a code and takes it to the form that asked for it. */
export function AddAddressScanScreen() {
  const { name } = useRoute<'AddAddressScan'>();
  const navigation = useNavigation();
  const [isTorchOn, setIsTorchOn] = useState(false);

  const onScan = ([code]: ScannedCode[]) => {
    // The camera may report again while the screen is closing. Without the focus check a second
    // `goBack` would close the form as well.
    if (!code?.value || !navigation.isFocused()) return;
    addressScanHandBack(code.value);
    navigation.goBack();
  };

  return (
    <ThemeProvider value="dark">
      <ScannerHeader onTorchToggle={() => setIsTorchOn(!isTorchOn)} />
      <Screen style={styles.screen}>
        <Scanner onScan={onScan} testID={name} torchEnabled={isTorchOn} />
      </Screen>
    </ThemeProvider>
  );
}

const styles = Styles.create({
  screen: { paddingBottom: 0, paddingLeft: 0, paddingRight: 0, paddingTop: 0 },
});

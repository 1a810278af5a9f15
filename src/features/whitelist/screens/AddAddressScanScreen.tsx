/*
 * Shows the camera scanner with a torch switch and sends the first scanned value back to a screen
 * below in the stack. The route's params choose that screen: a claim first, then a ticker, and
 * otherwise the whitelist form.
 */
import { useState } from 'react';
import { Scanner } from '#/features/scanner/components/Scanner';
import type { ScannedCode } from '#/features/scanner/components/ScannerCamera';
import { ScannerHeader } from '#/features/scanner/components/ScannerHeader';
import { Screen, Styles, ThemeProvider } from '#/shared/designSystem';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';

/** Reads an address from a code and takes it to the form that asked for it. */
export function AddAddressScanScreen() {
  const { name, params } = useRoute<'AddAddressScan'>();
  const navigation = useNavigation();
  const [isTorchOn, setIsTorchOn] = useState(false);

  const onScan = ([code]: ScannedCode[]) => {
    const scannedAddress = code?.value;
    // A code without a value is ignored. The focus check drops scans that arrive once this screen
    // has been left, which would otherwise navigate a second time.
    if (!scannedAddress || !navigation.isFocused()) return;
    const { claim, ticker } = params ?? {};
    // The claim's own params are passed again beside the address, while the withdrawal relies on
    // `merge` to keep the params it already has.
    if (claim) navigation.popTo('ChecksWalletAddress', { ...claim, scannedAddress });
    else if (ticker) navigation.popTo('Withdrawal', { scannedAddress, ticker }, { merge: true });
    else navigation.popTo('AddAddress', { scannedAddress });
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

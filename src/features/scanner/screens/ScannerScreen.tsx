/*
 * Keeps the camera running and hands the first code of a report to `useProcessQrCode`, whose
 * answer decides what comes next. True makes the screen ignore further reports until it is in
 * front again, and false lets the next one through.
 */
import { useEffect, useRef, useState } from 'react';
import { Screen, Styles, ThemeProvider } from '#/shared/designSystem';
import { useIsLazy } from '#/shared/navigation/core/useIsLazy';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { Scanner } from '../components/Scanner';
import type { ScannedCode } from '../components/ScannerCamera';
import { ScannerHeader } from '../components/ScannerHeader';
import { useProcessQrCode } from '../utils/useProcessQrCode';

/** Reads any code that the app understands, and goes where it leads. */
export function ScannerScreen() {
  const { name } = useRoute();
  const [isTorchOn, setIsTorchOn] = useState(false);
  const processQrCode = useProcessQrCode();
  const isLazy = useIsLazy();
  // A ref and not state, because the next report can come before a render: state would still read
  // false in the old `onScan` and the same code would be acted on twice.
  const isBusy = useRef(false);

  // Whatever a code opened is over when the scanner is in front again.
  useEffect(() => {
    if (!isLazy) isBusy.current = false;
  }, [isLazy]);

  const onScan = ([code]: ScannedCode[]) => {
    if (isBusy.current || !code) return;
    isBusy.current = processQrCode(code.value);
  };

  return (
    <ThemeProvider value="dark">
      <ScannerHeader onTorchToggle={() => setIsTorchOn(!isTorchOn)} />
      <Screen style={styles.screen} testID={name}>
        <Scanner onScan={onScan} testID="Camera" torchEnabled={isTorchOn} />
      </Screen>
    </ThemeProvider>
  );
}

const styles = Styles.create({
  screen: { paddingBottom: 0, paddingLeft: 0, paddingRight: 0, paddingTop: 0 },
});

/*
 * Draws the header's scanner icon, which captures the click and then opens the scanner screen, as
 * long as the app's features make scanning available.
 */
import ScanLine from 'lucide-react-native/icons/scan-line';
import { ButtonIcon, ButtonPlainPrimary } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { scannerIsAvailable } from '#/shared/other/features/featureCombined';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { homeCaptureQrCodeClick } from '../utils/analytics/homeCapture';

/** Opens the camera for codes, where any of them would lead somewhere. */
export function HomeQrScannerButton() {
  const navigation = useNavigation();
  // Both hooks, the navigation above and the features in this condition, run before the return, so
  // their order stays the same when availability changes.
  if (!scannerIsAvailable(useAppFeatures())) return null;
  return (
    <ButtonIcon
      accessibilityLabel={t('screen.scanner.header')}
      Button={ButtonPlainPrimary}
      Icon={ScanLine}
      onPress={() => {
        homeCaptureQrCodeClick();
        navigation.navigate('Scanner');
      }}
      testID="Scanner"
    />
  );
}

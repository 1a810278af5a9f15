/*
 * Draws the scanner's title over the camera picture, with a torch button at the right. It keeps no
 * state of its own: a press just calls onTorchToggle, and the owner holds whether the light is on.
 */
import Zap from 'lucide-react-native/icons/zap';
import { ButtonIcon, ButtonPlain } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { NavigationHeader } from '#/shared/navigation/components/NavigationHeader';

/** The header over a camera's picture, with the switch of its light. */
export function ScannerHeader({ onTorchToggle }: { onTorchToggle: () => void }) {
  return (
    <NavigationHeader
      overlaysContent
      right={
        <ButtonIcon
          accessibilityLabel={t('scanner.button.torch')}
          Button={ButtonPlain}
          Icon={Zap}
          onPress={onTorchToggle}
          testID="Flash"
        />
      }
      title={t('screen.scanner.header')}
      titleTestID="ScannerTitle"
    />
  );
}

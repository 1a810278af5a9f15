/*
 * Draws an icon button that passes each press straight to handlePress and holds no state; the
 * label gives the icon a name for screen readers.
 */
import RotateCw from 'lucide-react-native/icons/rotate-cw';
import { ButtonIcon } from '#/shared/designSystem/components/button/ButtonIcon';
import { ButtonPlainPrimary } from '#/shared/designSystem/components/button/buttons';
import { t } from '#/shared/localization/t';

/** For the header of a screen that shows a web page. */
export function ReloadButton({ handlePress }: { handlePress: () => void }) {
  return (
    <ButtonIcon
      accessibilityLabel={t('navigation.webView.reload')}
      Button={ButtonPlainPrimary}
      Icon={RotateCw}
      onPress={handlePress}
      testID="Reload"
    />
  );
}

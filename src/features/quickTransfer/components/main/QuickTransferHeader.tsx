/*
 * Makes up the top of the quick transfer screen: a search field with buttons for the scanner and
 * the user's own account, and a separate button that starts the shake search. The search text
 * belongs to the parent, and the buttons only navigate, after a capture or a permission request.
 * Two of the buttons are wrapped in onboarding tooltips, whose place in the tour comes from
 * QuickTransferOnboardingStep.
 */
import QrCode from 'lucide-react-native/icons/qr-code';
import ScanLine from 'lucide-react-native/icons/scan-line';
import Vibrate from 'lucide-react-native/icons/vibrate';
import { View } from 'react-native';
import { shakePermissionAsk } from '#/platform/shake';
import {
  ButtonIcon,
  ButtonPlainPrimary,
  ButtonSimple,
  FieldInputSearch,
  SPACE,
  Styles,
  TooltipView,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { NavigationBackButton } from '#/shared/navigation/components/NavigationBackButton';
import { NAVIGATION_LIQUID_GLASS } from '#/shared/navigation/core/navigationHeaderGlass';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { QuickTransferOnboardingStep } from '../../core/quickTransferRecords';
import {
  quickTransferCaptureQrClick,
  quickTransferCaptureQrScanClick,
} from '../../utils/quickTransferCapture';

type Props = { onSearchChange: (text: string) => void; search: string };

/**
 * The field is controlled: typing only calls onSearchChange, and the text changes once the parent
 * passes a new search. The header draws its own back button only where NAVIGATION_LIQUID_GLASS is
 * off.
 */
export function QuickTransferHeader({ onSearchChange, search }: Props) {
  const navigation = useNavigation();
  return (
    <View style={styles.header}>
      {!NAVIGATION_LIQUID_GLASS && <NavigationBackButton style={styles.back} />}
      <FieldInputSearch
        accessibilityLabel={t('quickTransfer.header.search')}
        autoCapitalize="none"
        onChangeText={onSearchChange}
        placeholder={t('quickTransfer.header.search')}
        size="m"
        style={styles.search}
        value={search}
      />
      <ButtonIcon
        accessibilityLabel={t('quickTransfer.header.scan')}
        Button={ButtonPlainPrimary}
        Icon={ScanLine}
        onPress={() => {
          quickTransferCaptureQrScanClick();
          navigation.navigate('Scanner');
        }}
        testID="QuickTransferScanner"
      />
      <TooltipView
        name={t('quickTransfer.onboarding.profile.title')}
        order={QuickTransferOnboardingStep.PersonalProfile}
        text={t('quickTransfer.onboarding.profile.text')}
      >
        <ButtonIcon
          accessibilityLabel={t('quickTransfer.account.screen.title')}
          Button={ButtonPlainPrimary}
          Icon={QrCode}
          onPress={() => {
            // The location tells this way to the account screen from other places that may report
            // the same click.
            quickTransferCaptureQrClick({ location: 'main_header' });
            navigation.navigate('QuickTransferAccount');
          }}
          testID="QuickTransferAccountButton"
        />
      </TooltipView>
    </View>
  );
}

/**
 * Kept apart from the header so that the parent can place it on its own.
 */
export function QuickTransferSearchHeaderActions() {
  const navigation = useNavigation();
  return (
    <TooltipView
      name={t('quickTransfer.onboarding.shake.title')}
      order={QuickTransferOnboardingStep.Shake2Send}
      text={t('quickTransfer.onboarding.shake.text')}
    >
      <ButtonSimple
        Button={ButtonPlainPrimary}
        IconLeft={Vibrate}
        onPress={() => {
          // The request is made in the press itself and isn't awaited. The shake screen therefore
          // opens at once, and may be showing before the user has answered.
          shakePermissionAsk();
          navigation.navigate('QuickTransferShake');
        }}
        size="m"
        testID="Shake"
        text={t('quickTransfer.header.shake')}
      />
    </TooltipView>
  );
}

/**
 * The negative margin of the back button cancels the header's gap of the same size, so the search
 * field starts right beside it while the other items keep their distance.
 */
const styles = Styles.create({
  back: { marginRight: -SPACE.l },
  header: { alignItems: 'center', flexDirection: 'row', gap: SPACE.l },
  search: { flex: 1 },
});

import { SupportButton } from '#/features/support/components/SupportButton';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { homeCaptureContactSupportClick } from '../utils/analytics/homeCapture';

export function HomeSupportButton() {
  const navigation = useNavigation();
  const open = () => {
    homeCaptureContactSupportClick();
    navigation.navigate('Support');
  };
  return <SupportButton onPress={open} testID="HomeSupport" />;
}

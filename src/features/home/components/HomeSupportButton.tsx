/*
 * Wraps the support button in a mark for unread messages of the VIP chat, and opens the support
 * screen when pressed.
 */
import { SupportButton } from '#/features/support/components/SupportButton';
import {
  SupportVipChatUnreadIndicator,
  useSupportVipChatHasUnread,
} from '#/features/support/vipChat/components/SupportVipChatUnreadIndicator';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { homeCaptureContactSupportClick } from '../utils/analytics/homeCapture';

export function HomeSupportButton() {
  const navigation = useNavigation();
  // Read here and passed down, so the indicator itself is told whether to show and the button
  // stays the same either way.
  const hasUnread = useSupportVipChatHasUnread();
  const open = () => {
    homeCaptureContactSupportClick();
    navigation.navigate('Support');
  };
  return (
    <SupportVipChatUnreadIndicator isVisible={hasUnread}>
      <SupportButton onPress={open} testID="HomeSupport" />
    </SupportVipChatUnreadIndicator>
  );
}

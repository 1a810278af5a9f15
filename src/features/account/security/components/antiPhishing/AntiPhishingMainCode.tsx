/*
 * Shows the current anti-phishing code in large type, or nothing when there is no enabled code.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useScreenshotSecureScreen } from '#/features/security/utils/screenshot/useScreenshotSecureScreen';
import { SPACE, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { AntiPhishingInfo } from '../../core/api/antiPhishing';

type AntiPhishingMainCodeProps = { info: AntiPhishingInfo; style?: StyleProp<ViewStyle> };

/** The code in force. */
export function AntiPhishingMainCode({ info, style }: AntiPhishingMainCodeProps) {
  // Runs ahead of the condition, so it is active even when no code is rendered. Hooks may not be
  // called conditionally.
  useScreenshotSecureScreen();
  // Both are needed: a code that is present but not enabled renders null.
  return info.antiPhishingCode && info.isAntiPhishingCodeEnabled ? (
    <View style={[{ gap: SPACE.xxs, paddingVertical: SPACE.s }, style]}>
      <Text>{t('antiPhishing.main.currentCode')}</Text>
      <Text testID="AntiPhishingCode" variant="h1">
        {info.antiPhishingCode}
      </Text>
    </View>
  ) : null;
}

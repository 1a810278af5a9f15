import { Text } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { linkingOpenExternalUrl } from '#/shared/navigation/links/linkingOpenExternalUrl';
import { CHANNEL_URL } from '../core/channelUrl';

/** Leads to the exchange's channel, where its state is told while the app can't. */
export function Telegram() {
  const { t } = useTranslation();
  return (
    <Text
      accessibilityRole="link"
      color="link"
      onPress={() => linkingOpenExternalUrl(CHANNEL_URL)}
      style={{ textDecorationLine: 'underline' }}
    >
      {t('maintenance.telegram')}
    </Text>
  );
}

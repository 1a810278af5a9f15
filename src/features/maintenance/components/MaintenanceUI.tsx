import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import { useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { ButtonSecondary, ButtonSimple, Styles } from '#/shared/designSystem';
import { BaseTrans } from '#/shared/localization/BaseTrans';
import { useTranslation } from '#/shared/localization/useTranslation';
import { MaintenanceTitle } from './MaintenanceTitle';
import { Telegram } from './Telegram';

type MaintenanceUIProps = { onRefresh: () => unknown; style?: StyleProp<ViewStyle> };

/** Says that the exchange is down, and lets the user look again. */
export function MaintenanceUI({ onRefresh, style }: MaintenanceUIProps) {
  const { t } = useTranslation();
  const [isLoading, setIsLoading] = useState(false);

  const refresh = async () => {
    setIsLoading(true);
    try {
      await onRefresh();
    } finally {
      setIsLoading(false);
    }
  };

  return (
    <View style={[styles.screen, style]}>
      <View style={styles.message}>
        <MaintenanceTitle />
        <BaseTrans
          components={{ Telegram: <Telegram /> }}
          i18nKey="maintenance.description"
          style={styles.text}
        />
      </View>
      <View style={styles.footer}>
        <ButtonSimple
          Button={ButtonSecondary}
          IconLeft={RefreshCw}
          loading={isLoading}
          onPress={refresh}
          size="l"
          style={styles.button}
          testID="MaintenanceRefresh"
          text={t('maintenance.refresh')}
        />
      </View>
    </View>
  );
}

const styles = Styles.create({
  screen: { alignItems: 'center', flex: 1 },
  message: { flex: 1, gap: 8, justifyContent: 'center', margin: 16, maxWidth: 318 },
  text: { textAlign: 'center' },
  footer: { alignItems: 'center', alignSelf: 'stretch', padding: 16 },
  button: { maxWidth: 342, width: '100%' },
});

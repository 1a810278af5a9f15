/*
 * Lays out the maintenance message, with a refresh button at the foot of the screen. It holds no
 * state and asks for nothing itself: the caller passes onRefresh and decides what an answer leads
 * to. The description is a translated sentence in which the Telegram link stands where the
 * translation names it.
 */
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { ButtonSecondary, ButtonSimple, Styles, Text } from '#/shared/designSystem';
import { BaseTrans } from '#/shared/localization/BaseTrans';
import { t } from '#/shared/localization/t';
import { linkingOpenExternalUrl } from '#/shared/navigation/links/linkingOpenExternalUrl';
import { MaintenanceTitle } from './MaintenanceTitle';

/** Where the exchange tells its news; a build may name another channel. */
const CHANNEL_URL = process.env.EXPO_PUBLIC_CHANNEL_URL || 'https://t.me/korvex';

/** Leads to the exchange's channel, where its state is told while the app can't. */
function Telegram() {
  // A pressable text and not a button, so that it can run on within the sentence around it.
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

/**
 * The result of onRefresh goes to the button as it is, so it may be a promise. The style is
 * applied after the screen's own and wins where both set the same property.
 */
type MaintenanceUIProps = { onRefresh: () => unknown; style?: StyleProp<ViewStyle> };

/** Says that the exchange is down, and lets the user look again. */
export function MaintenanceUI({ onRefresh, style }: MaintenanceUIProps) {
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
          autoLoading
          onPress={onRefresh}
          size="l"
          style={styles.button}
          testID="MaintenanceRefresh"
          text={t('maintenance.refresh')}
        />
      </View>
    </View>
  );
}

/**
 * The message takes all the free height, which keeps the footer at the bottom. The footer must
 * stretch because the screen centres its children; otherwise the button's full width would be
 * measured against a footer that has shrunk to its content. In a footer 390 wide the padding
 * leaves 358 and the button stops at 342; in one of 320 it fills the 288 that are left.
 */
const styles = Styles.create({
  screen: { alignItems: 'center', flex: 1 },
  message: { flex: 1, gap: 8, justifyContent: 'center', margin: 16, maxWidth: 318 },
  text: { textAlign: 'center' },
  footer: { alignItems: 'center', alignSelf: 'stretch', padding: 16 },
  button: { maxWidth: 342, width: '100%' },
});

/*
 * Shows a strip while the bot demo store says that demo mode is on, with an exit link set inside
 * the translated sentence. Pressing the link opens the switch modal with Live as its target; the
 * mode isn't changed here.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { modalPresent, SPACE, Styles, Text, useInsets, useStyles } from '#/shared/designSystem';
import { BaseTrans } from '#/shared/localization/BaseTrans';
import { t } from '#/shared/localization/t';
import { useBotDemoStore } from '../core/botDemoStore';
import { BotDemoSwitchModal, BotDemoSwitchTarget } from './modal/demoModals';

/**
 * BaseTrans places this element by the name ExitLink, so the translation must contain that tag for
 * the link to appear.
 */
function ExitLink() {
  const { link } = useStyles(sheet);
  const exit = () => modalPresent(BotDemoSwitchModal, { target: BotDemoSwitchTarget.Live });
  return (
    <Text color="white" onPress={exit} role="button" style={link} testID="BotDemoBannerExit">
      {t('bots.demo.banner.exit')}
    </Text>
  );
}

/** A strip from edge to edge that says that the money isn't real. */
export function BotDemoBanner({ style }: { style?: StyleProp<ViewStyle> }) {
  const styles = useStyles(sheet);
  // The insets pad the text away from the screen's sides, while the background still reaches both
  // edges.
  const { left, right } = useInsets();
  if (!useBotDemoStore((state) => state.isDemoMode)) return null;
  return (
    <View
      style={[styles.strip, { paddingLeft: left, paddingRight: right }, style]}
      testID="BotDemoBanner"
    >
      <BaseTrans
        color="white"
        components={{ ExitLink: <ExitLink /> }}
        i18nKey="bots.demo.banner.text"
        style={styles.text}
      />
    </View>
  );
}

const sheet = Styles.create(({ theme }) => ({
  strip: { backgroundColor: theme.color.accentGrey, paddingVertical: SPACE.xs },
  text: { textAlign: 'center' },
  link: { textDecorationLine: 'underline' },
}));

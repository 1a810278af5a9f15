/*
 * Offers a voice call to support in front of an animated background. A press awaits `supportCall`,
 * and its answer sets the one state here, which turns the light from blue to green and the
 * button's words from starting to calling again. That state isn't set back while the screen is
 * mounted, so a later call that fails leaves both as they are.
 */
import { useState } from 'react';
import { View } from 'react-native';
import {
  ButtonSimple,
  colorWithOpacity,
  Screen,
  SPACE,
  Styles,
  Text,
  useStyles,
  useTheme,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { AnimatedBackground } from '../components/call/AnimatedBackground';
import { KycAnimatedPhoneIcon } from '../components/call/KycAnimatedPhoneIcon';
import { supportCall } from '../utils/supportCall';

/** From the light's centre to its rim. */
const GLOW_OPACITIES = [0.32, 0.14, 0];

/** The light travels behind the header too. */
const OPTIONS = {
  headerBackground: null,
  headerStyle: { backgroundColor: 'transparent' },
  headerTransparent: true,
};

/** Lets the user talk to support, in a page that covers this one. */
export function KycSupportCallScreen() {
  const { color } = useTheme();
  const styles = useStyles(sheet);
  useNavigationOptions(useNavigation(), OPTIONS);
  const [wasOpened, setWasOpened] = useState(false);
  // The three opacities are laid on this one colour: 0.32 at the centre, 0.14 further out and 0 at
  // the rim, where the light has faded out.
  const glow = wasOpened ? color.accentGreen : color.accentBlue;
  const call = async () => {
    // `supportCall` catches its own failures and answers `false`, so nothing is thrown here and
    // the button can simply be pressed again. `true` means that the call was started, not that
    // somebody has answered.
    if (await supportCall()) setWasOpened(true);
  };
  return (
    <Screen testID="KycSupportCall">
      <AnimatedBackground
        gradientColors={[color.bgLayer1, color.bg]}
        radialGradientColors={GLOW_OPACITIES.map((opacity) => colorWithOpacity(glow, opacity))}
      />
      <View style={styles.content}>
        <View style={styles.disc}>
          <KycAnimatedPhoneIcon size={40} />
        </View>
        <Text.Heading style={styles.text}>{t('kyc.call.title')}</Text.Heading>
        <Text style={styles.text}>{t('kyc.call.text')}</Text>
      </View>
      <ButtonSimple
        autoLoading
        onPress={call}
        size="l"
        testID="KycCallStart"
        text={t(wasOpened ? 'kyc.call.again' : 'kyc.call.start')}
      />
    </Screen>
  );
}

/**
 * The disc's radius of 48 is half its width and height of 96, which makes it a circle; the three
 * have to change together.
 */
const sheet = Styles.create(({ theme }) => ({
  content: { alignItems: 'center', flex: 1, gap: SPACE.s, justifyContent: 'center' },
  disc: {
    alignItems: 'center',
    backgroundColor: theme.color.accentBlueA10,
    borderRadius: 48,
    height: 96,
    justifyContent: 'center',
    marginBottom: SPACE.l,
    width: 96,
  },
  text: { maxWidth: 320, textAlign: 'center' },
}));

/*
 * Introduces checks with a drawing, a short text and three cards, and goes back when the user
 * presses the button. The screen holds no state and loads nothing: the texts come from
 * localization and the cards from a constant list. The dark backdrop is shared by the header and
 * the screen, and the lighter sheet is pulled up over its lower edge.
 */
import CalendarCheck from 'lucide-react-native/icons/calendar-check';
import Signature from 'lucide-react-native/icons/signature';
import Wallet from 'lucide-react-native/icons/wallet';
import { View } from 'react-native';
import { Path, Rect, Svg } from 'react-native-svg';
import { reducedMotion } from '#/platform/reducedMotion';
import {
  ButtonSimple,
  IconFramed,
  motion,
  RADIUS,
  Screen,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { CHECK_INK } from '../components/CheckBackdrop';
import { NAVIGATION_LIGHT_BACK_BUTTON } from '../components/checksHeaders';

/**
 * Shown in this order. `as const` keeps each name a literal, so the text key built from it stays a
 * known one; a new card needs its own entry under `checks.intro.info`.
 */
const CARDS = [
  { name: 'writeAndSend', color: 'accentBlue', Drawing: Signature },
  { name: 'noRecipientAccount', color: 'accentViolet', Drawing: Wallet },
  { name: 'claimAnytime', color: 'accentGreen', Drawing: CalendarCheck },
] as const;

function ChecksIntroInfoSection() {
  const styles = useStyles(sheet);
  return (
    <View style={styles.cards}>
      {CARDS.map(({ color, Drawing, name }) => (
        <View key={name} style={styles.card}>
          <IconFramed color={color} Icon={Drawing} />
          <Text style={styles.cardText} variant="h4-marketing">
            {t(`checks.intro.info.${name}`)}
          </Text>
        </View>
      ))}
    </View>
  );
}

/**
 * `flexGrow` in the sheet style lets this section fill the height left under the drawing, so the
 * backdrop doesn't show below a short text.
 */
function ChecksIntro() {
  const styles = useStyles(sheet);
  return (
    <Screen.BottomSection style={styles.sheet}>
      <Text.Heading>{t('checks.intro.title')}</Text.Heading>
      <Text variant="body">{t('checks.intro.description')}</Text>
      <ChecksIntroInfoSection />
    </Screen.BottomSection>
  );
}

/** A blank check, with a signature. */
function Illustration() {
  const styles = useStyles(sheet);
  // The resting tilt is in `check` and the entrance in `landing`, so with reduced motion the
  // drawing simply stands at its final angle. The 343 by 156 view box is drawn 260 wide, a scale
  // of about 0.76, which gives the height of 118; change one size and the other has to follow.
  return (
    <View style={[styles.check, !reducedMotion() && styles.landing]}>
      <Svg height={118} viewBox="0 0 343 156" width={260}>
        <Rect fill="#2f6bff" height={156} rx={20} width={343} />
        <Path
          d="M32 34h84M32 128h170"
          stroke="#fff"
          strokeLinecap="round"
          strokeOpacity={0.5}
          strokeWidth={6}
        />
        <Path d="M226 42h85" stroke="#fff" strokeLinecap="round" strokeWidth={18} />
        <Path
          d="M38 108c22-6 40-44 26-42s-14 56 2 44 14-22 22-14 6 16 18 6 12-10 18-2 34 2 62-6"
          fill="none"
          stroke="#fff"
          strokeLinecap="round"
          strokeWidth={4}
        />
        <Path
          d="M266 82h20v20h-20zM298 82h20v20h-20zM266 114h20v20h-20zM298 114h8v20h12v-10"
          fill="none"
          stroke="#fff"
          strokeLinejoin="round"
          strokeWidth={4}
        />
      </Svg>
    </View>
  );
}

/**
 * Built once, outside the component, so each render passes the same object to the options hook.
 * `headerStyle` comes after the spread and so wins over one from the shared options.
 */
const HEADER = { ...NAVIGATION_LIGHT_BACK_BUTTON, headerStyle: { backgroundColor: CHECK_INK } };

/**
 * The button leads back and not on, so this screen has to be opened on top of another one.
 */
export function ChecksIntroScreen() {
  const navigation = useNavigation();
  const styles = useStyles(sheet);
  useNavigationOptions(navigation, HEADER);
  return (
    <Screen style={styles.screen} testID="ChecksIntro">
      <Screen.Content>
        <View style={styles.stage}>
          <Illustration />
        </View>
        <ChecksIntro />
      </Screen.Content>
      <Screen.ButtonContainer style={styles.buttons}>
        <ButtonSimple
          onPress={() => navigation.goBack()}
          testID="Continue"
          text={t('global.action.understood')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/**
 * The last keyframe of `landing` has to match the transform in `check`, both -6deg, or the drawing
 * would jump when the animation ends. It turns by 10 degrees, from 4 to -6, while it rises 32px.
 */
const sheet = Styles.create(({ theme }) => ({
  screen: { backgroundColor: CHECK_INK },
  stage: { alignItems: 'center', height: 220, justifyContent: 'center', paddingBottom: SPACE.xl },
  check: { transform: 'rotate(-6deg)' },
  landing: motion({
    animationKeyframes: {
      from: { opacity: 0, transform: 'translateY(32px) rotate(4deg)' },
      to: { opacity: 1, transform: 'translateY(0) rotate(-6deg)' },
    },
    animationDuration: '900ms',
    animationTimingFunction: 'ease-out',
  }),
  sheet: { flexGrow: 1, gap: SPACE.s, marginTop: -SPACE.l, paddingTop: SPACE.xl },
  cards: { gap: SPACE.s, marginTop: SPACE.m },
  card: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer2,
    borderRadius: RADIUS.l,
    flexDirection: 'row',
    gap: SPACE.m,
    padding: SPACE.m,
    ...theme.shadow.s,
  },
  cardText: { flexShrink: 1 },
  buttons: {
    backgroundColor: theme.color.bgLayer1,
    borderTopLeftRadius: 0,
    borderTopRightRadius: 0,
  },
}));

/*
 * Draws the introduction to quick transfer: a section on shaking, a feature card and three
 * advantages, above a start button. The sections take no props; their texts come from the
 * translations, two of them with the app name of the region filled in. Pressing start records the
 * click and puts the main screen in the place of this one.
 */
import HandCoins from 'lucide-react-native/icons/hand-coins';
import MessageCircleHeart from 'lucide-react-native/icons/message-circle-heart';
import WandSparkles from 'lucide-react-native/icons/wand-sparkles';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import {
  AnimationRive,
  ButtonSimple,
  type Color,
  Icon,
  type IconDrawing,
  RADIUS,
  Screen,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { envRegion } from '#/shared/env/utils/envRegion';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { QuickTransferGradientAndRive } from '../components/QuickTransferGradientAndRive';
import { quickTransferCaptureQuickSendLandingClick } from '../utils/quickTransferCapture';

/**
 * One `color` serves both the text and the icon. `style` is for the outer row, not for the card
 * inside it.
 */
type ItemProps = { color: Color; image: IconDrawing; style?: StyleProp<ViewStyle>; text: string };

/**
 * The passed `style` comes last in the array, so it wins over the row's own: this is how
 * `row-reverse` replaces `row`.
 */
function QuickTransferLandingAdvantagesItem({ color, image, style, text }: ItemProps) {
  // The sheet depends on the theme, so its styles have to come from the hook during rendering and
  // cannot be read from the module directly.
  const styles = useStyles(sheet);
  return (
    <View style={[styles.advantage, style]}>
      <View style={styles.advantageCard}>
        <Text color={color} style={styles.centred} variant="h2">
          {text}
        </Text>
      </View>
      <Icon color={color} Icon={image} size={52} />
    </View>
  );
}

/**
 * The middle item is reversed so that the icons change sides. In a left-to-right layout they stand
 * right, left, right.
 */
function QuickTransferLandingAdvantagesSection() {
  return (
    <View style={{ gap: SPACE.m }}>
      <Text.Heading style={{ marginBottom: SPACE.xs }} variant="h4-marketing">
        {t('quickTransfer.landing.advantages.title')}
      </Text.Heading>
      <QuickTransferLandingAdvantagesItem
        color="accentBlue"
        image={MessageCircleHeart}
        text={t('quickTransfer.landing.advantages.sendCrypto')}
      />
      <QuickTransferLandingAdvantagesItem
        color="accentRose"
        image={HandCoins}
        style={{ flexDirection: 'row-reverse' }}
        text={t('quickTransfer.landing.advantages.zeroFees')}
      />
      <QuickTransferLandingAdvantagesItem
        color="accentOrange"
        image={WandSparkles}
        text={t('quickTransfer.landing.advantages.instant')}
      />
    </View>
  );
}

function QuickTransferLandingShakeToSendSection() {
  // Read while rendering, not once when the module loads, so the text gets the name that holds at
  // that moment.
  const { appName } = envRegion();
  return (
    <View>
      <Text.Heading variant="h1">{t('quickTransfer.landing.shakeTwoSend.title')}</Text.Heading>
      <Text style={{ marginBottom: SPACE.xl, marginTop: SPACE.s }}>
        {t('quickTransfer.landing.shakeTwoSend.text', { appName })}
      </Text>
      <QuickTransferGradientAndRive name="quick_transfer_shake_send" />
    </View>
  );
}

/**
 * The animation has a fixed size of 40 by 40, and the texts take the rest of the row and wrap
 * within it.
 */
function QuickTransferLandingFeatureSection() {
  const styles = useStyles(sheet);
  const { appName } = envRegion();
  return (
    <View style={styles.feature}>
      <View style={styles.animation}>
        <AnimationRive resourceName="quick_transfer_shake" />
      </View>
      <View style={styles.featureTexts}>
        <Text variant="h4-marketing">{t('quickTransfer.landing.feature.title')}</Text>
        <Text color="textHead" variant="body-s">
          {t('quickTransfer.landing.feature.text', { appName })}
        </Text>
      </View>
    </View>
  );
}

/** Introduces quick transfer. */
export function QuickTransferLandingScreen() {
  const navigation = useNavigation();
  const start = () => {
    quickTransferCaptureQuickSendLandingClick({ button: 'start' });
    // `replace` takes this screen off the stack, so going back from the main screen does not lead
    // to the introduction again. With `navigate` it would stay underneath.
    navigation.replace('QuickTransferMain');
  };
  return (
    <Screen testID="QuickTransferLanding">
      <Screen.Content tabIndex={0}>
        <QuickTransferLandingShakeToSendSection />
        <QuickTransferLandingFeatureSection />
        <QuickTransferLandingAdvantagesSection />
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          onPress={start}
          testID="QuickTransferLandingStart"
          text={t('quickTransfer.landing.start')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

const sheet = Styles.create(({ theme }) => {
  // The common look of the feature card and the advantage cards. It is spread first in both, so
  // entries that follow can add to it or override it, and a change here reaches both.
  const card = { backgroundColor: theme.color.bgLayer1, borderRadius: RADIUS.l, padding: SPACE.l };
  return {
    advantage: { alignItems: 'center', flexDirection: 'row', gap: SPACE.l },
    advantageCard: { ...card, flex: 1 },
    animation: { height: 40, width: 40 },
    centred: { textAlign: 'center' },
    feature: {
      ...card,
      alignItems: 'center',
      flexDirection: 'row',
      gap: SPACE.l,
      marginBottom: SPACE.xxl,
    },
    featureTexts: { flex: 1, gap: SPACE.s },
  };
});

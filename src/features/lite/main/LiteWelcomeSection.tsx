/*
 * Draws a foldable card with a progress bar and a list of steps, in which unfinished steps are
 * buttons and finished ones are plain rows with a check mark. The caller supplies the states;
 * Steps sorts them into what is left and what is done. A press goes through useStepOpen, which
 * reports the click and then opens the step, leaving the card step to the caller's `onCardPress`.
 * While the states are absent, bones take the place of the progress bar and no steps are listed.
 */
import Check from 'lucide-react-native/icons/check';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import CreditCard from 'lucide-react-native/icons/credit-card';
import IdCard from 'lucide-react-native/icons/id-card';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import Wallet from 'lucide-react-native/icons/wallet';
import { useState } from 'react';
import { View } from 'react-native';
import {
  LiteCaptureOnboardingStep,
  liteCaptureOnboardingStepClick,
} from '#/shared/appMode/liteCapture';
import {
  ACCORDION_ANIMATION_DURATION,
  AnimationSection,
  BaseBone,
  BoneText,
  Icon,
  type IconDrawing,
  IconFramed,
  motion,
  Pressable,
  ProgressBar,
  RADIUS,
  Skeleton,
  SPACE,
  Styles,
  SvgBullhead,
  Text,
  ThemeProvider,
  useStyles,
  useTheme,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { liteReceive } from '../utils/liteReceive';
import type { LiteWelcomeStepStates } from './liteWelcomeSteps';

type LiteWelcomeStepProps = {
  Icon: IconDrawing;
  isCompleted: boolean;
  onPress: () => void;
  testID: string;
  title: string;
};

/**
 * A completed step isn't pressable, so `onPress` matters only for a pending one. Both kinds carry
 * the same test id.
 */
function LiteWelcomeStep(props: LiteWelcomeStepProps) {
  // The prop is renamed because the design system's Icon is used below and would otherwise be
  // shadowed.
  const { Icon: Drawing, isCompleted, onPress, testID, title } = props;
  const styles = useStyles(sheet);
  return isCompleted ? (
    <View style={[styles.step, styles.completed]} testID={testID}>
      <Text numberOfLines={1} style={styles.free} variant="body-s">
        {title}
      </Text>
      <Icon
        accessibilityLabel={t('liteMain.welcome.done')}
        color="accentGreen"
        Icon={Check}
        size={16}
      />
    </View>
  ) : (
    <Pressable onPress={onPress} style={[styles.step, styles.pending]} testID={testID}>
      <IconFramed color="accentBlue" Icon={Drawing} />
      <Text color="textHead" numberOfLines={1} style={styles.free} variant="body">
        {title}
      </Text>
      <Icon color="iconSecondary" Icon={ChevronRight} />
    </Pressable>
  );
}

function LiteWelcomeProgressSkeleton() {
  return (
    <Skeleton style={{ gap: SPACE.s }}>
      <BoneText style={{ height: 20, width: 40 }} />
      <BaseBone style={{ borderRadius: RADIUS.xs, height: 8 }} />
    </Skeleton>
  );
}

/**
 * The order here is the order on screen within each group. The Step type is derived from this
 * list, so a new entry won't compile until LOOKS and the handlers in useStepOpen cover it.
 */
const STEPS = ['kyc', 'security', 'deposit', 'card'] as const;
type Step = (typeof STEPS)[number];

/**
 * `name` is what the click report uses and may differ from the step's own key, as with `deposit`
 * and FundBalance. Test ids and translations go by the key.
 */
const LOOKS: Record<Step, { Icon: IconDrawing; name: LiteCaptureOnboardingStep }> = {
  kyc: { Icon: IdCard, name: LiteCaptureOnboardingStep.Kyc },
  security: { Icon: ShieldCheck, name: LiteCaptureOnboardingStep.Security },
  deposit: { Icon: Wallet, name: LiteCaptureOnboardingStep.FundBalance },
  card: { Icon: CreditCard, name: LiteCaptureOnboardingStep.Card },
};

function useStepOpen(cardOpen: () => void) {
  const navigation = useNavigation();
  const open: Record<Step, () => void> = {
    kyc: () => navigation.navigate('Kyc'),
    security: () => navigation.navigate('Account2FA'),
    deposit: liteReceive,
    card: cardOpen,
  };
  // The click is reported first, before the handler can take the user to another screen.
  return (step: Step) => {
    liteCaptureOnboardingStepClick(LOOKS[step].name);
    open[step]();
  };
}

type StepsProps = { onCardPress: () => void; states: LiteWelcomeStepStates };

/**
 * Pending steps are listed before completed ones, so a step moves down to the second group once it
 * is done.
 */
function Steps({ onCardPress, states }: StepsProps) {
  const open = useStepOpen(onCardPress);
  // What isn't known is neither asked for nor praised.
  const left = STEPS.filter((step) => states[step] === false);
  const done = STEPS.filter((step) => states[step]);
  // Unknown steps are left out of the total. With `kyc` and `card` done, `security` not done and
  // `deposit` unknown, the total is 3 and the progress 2/3. Only `deposit` can be unknown, so the
  // total is at least 3 and the division below never meets a zero.
  const total = left.length + done.length;
  const progress = t('liteMain.welcome.progress', { count: done.length, total });
  return (
    <>
      <View style={{ gap: SPACE.s }}>
        <Text variant="body-s">{progress}</Text>
        <ProgressBar accessibilityLabel={progress} progress={done.length / total} />
      </View>
      <View style={{ gap: SPACE.s }}>
        {[...left, ...done].map((step) => (
          <LiteWelcomeStep
            Icon={LOOKS[step].Icon}
            isCompleted={states[step] === true}
            key={step}
            onPress={() => open(step)}
            testID={`LiteWelcome/${step}`}
            title={t(`liteMain.welcome.step.${step}`)}
          />
        ))}
      </View>
    </>
  );
}

type LiteWelcomeSectionProps = {
  onCardPress: () => void;
  /** Absent while they are being looked up. */
  states: LiteWelcomeStepStates | undefined;
};

/** A new user's first steps, on a card that is dark in both themes. */
export function LiteWelcomeSection(props: LiteWelcomeSectionProps) {
  // Welcome is a component of its own because its style and theme hooks must run beneath the
  // provider; called here, they would read the surrounding theme.
  return (
    <ThemeProvider value="dark">
      <Welcome {...props} />
    </ThemeProvider>
  );
}

function Welcome({ onCardPress, states }: LiteWelcomeSectionProps) {
  const styles = useStyles(sheet);
  const theme = useTheme();
  // Kept in local state, so a card that is mounted again starts open.
  const [isOpen, setIsOpen] = useState(true);
  return (
    <AnimationSection style={styles.card} testID="LiteWelcome">
      <View aria-hidden style={styles.picture}>
        <SvgBullhead height={110} mainColor={theme.color.accentWhite} width={110} />
      </View>
      <Pressable
        aria-expanded={isOpen}
        onPress={() => setIsOpen(!isOpen)}
        style={styles.header}
        testID="LiteWelcomeFold"
      >
        <Text style={styles.free} variant="h5">
          {t('liteMain.welcome.title')}
        </Text>
        <View style={[styles.fold, isOpen && styles.foldOpen]}>
          <Icon Icon={ChevronDown} />
        </View>
      </Pressable>
      {isOpen && (
        <>
          <Text style={styles.text} variant="body-s">
            {t('liteMain.welcome.text')}
          </Text>
          {states ? (
            <Steps onCardPress={onCardPress} states={states} />
          ) : (
            <LiteWelcomeProgressSkeleton />
          )}
        </>
      )}
    </AnimationSection>
  );
}

/**
 * `picture` is positioned absolutely and takes no room from the text. `fold` spells out a rotation
 * of 0deg so that the transition has a value to start from when `foldOpen` turns the arrow by
 * 180deg.
 */
const sheet = Styles.create(({ theme }) => ({
  card: {
    ...theme.shadow.s,
    backgroundColor: theme.color.liteBanner,
    borderRadius: RADIUS.l,
    gap: SPACE.m,
    padding: SPACE.l,
  },
  picture: {
    alignItems: 'flex-end',
    height: 110,
    opacity: 0.08,
    position: 'absolute',
    right: 0,
    top: 0,
    width: 175,
  },
  header: { alignItems: 'center', flexDirection: 'row', minHeight: 24 },
  free: { flex: 1 },
  text: { maxWidth: '75%' },
  fold: motion({
    transform: [{ rotate: '0deg' }],
    transitionDuration: `${ACCORDION_ANIMATION_DURATION}ms`,
    transitionProperty: 'transform',
  }),
  foldOpen: { transform: [{ rotate: '180deg' }] },
  step: { alignItems: 'center', borderRadius: RADIUS.l, flexDirection: 'row', gap: SPACE.m },
  completed: {
    borderColor: theme.color.border,
    borderWidth: 1,
    paddingHorizontal: SPACE.l,
    paddingVertical: SPACE.m,
  },
  pending: { backgroundColor: theme.color.accentBlueA10, padding: SPACE.m },
}));

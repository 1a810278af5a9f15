// What several steps of an operation show.
import Timer from 'lucide-react-native/icons/timer';
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import {
  BadgeSimple,
  BadgeWarning,
  RADIUS,
  SPACE,
  StepperCounterLine,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { DurationClock } from '#/shared/time/DurationClock';
import { useDurationUntil } from '#/shared/time/useDurationUntil';

/**
 * The object gives the values and the type of the same name their union, so one import serves both
 * uses.
 */
export const P2pStep = {
  Amount: 'amount',
  Destination: 'destination',
  Confirm: 'confirm',
} as const;
export type P2pStep = EnumValue<typeof P2pStep>;

export function P2pStepper({ step }: { step: P2pStep }) {
  // Amount gives no finished step, Destination one and Confirm two. The last entry stays
  // unfinished because no step follows it here. A new step needs its own entry and a change to
  // these comparisons, since the object's order isn't read.
  const steps = [
    { isDone: step !== P2pStep.Amount },
    { isDone: step === P2pStep.Confirm },
    { isDone: false },
  ];
  return <StepperCounterLine horizontal steps={steps} style={{ marginTop: SPACE.l }} />;
}

/** The stepper and the step's title; the children stand at the title's end. */
export function P2pStepHeading({
  children,
  step,
  title,
}: {
  children?: ReactNode;
  step: P2pStep;
  title: string;
}) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.heading}>
      <P2pStepper step={step} />
      <View style={styles.title}>
        <Text.Heading style={{ flexShrink: 1 }}>{title}</Text.Heading>
        {children}
      </View>
    </View>
  );
}

/**
 * The amount arrives as finished text; nothing is formatted here.
 */
type P2pAmountSummaryProps = { amount: string; label: string; style?: StyleProp<ViewStyle> };

/**
 * The caller's style comes last in the array, so it can override the card's own.
 */
export function P2pAmountSummary({ amount, label, style }: P2pAmountSummaryProps) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.summary, style]}>
      <Text variant="body-s">{label}</Text>
      <Text variant="h3">{amount}</Text>
    </View>
  );
}

export function P2pDepositCountdownBadge({
  expiresAt,
  size = 's',
}: {
  expiresAt: Date;
  size?: 's' | 'm';
}) {
  // Measured against the clock, so the badge removes itself once the time is up and callers
  // needn't check for that. With exactly 0 left it is already gone.
  const left = useDurationUntil(expiresAt);
  if (left <= 0) return null;
  return (
    <BadgeSimple
      Badge={BadgeWarning}
      IconRight={Timer}
      size={size}
      testID="P2pCountdown"
      text={<DurationClock duration={left} isAlone />}
    />
  );
}

/**
 * The title row pushes its children to the far end; the heading may shrink, so a long title wraps
 * instead of pushing them out.
 */
const sheet = Styles.create(({ theme }) => ({
  heading: { gap: SPACE.xl },
  title: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: SPACE.m,
    justifyContent: 'space-between',
  },
  summary: {
    ...theme.shadow.s,
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    gap: SPACE.xs,
    padding: SPACE.l,
  },
}));

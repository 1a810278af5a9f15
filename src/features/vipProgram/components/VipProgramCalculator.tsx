/*
 * Lets the user slide through the VIP levels and compares the fees at each with those at tier 0
 * for the same volume. The calculator holds the chosen stop and the Spot or Futures tab, while the
 * slider holds just the passing position of the finger and reports a stop once one is chosen. The
 * amounts are computed from that state at each render, so there's nothing to keep in step. Changes
 * of tab and level are also captured for analytics.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { SlidePoint } from '#/platform/pointerSlide';
import {
  AlertWarning,
  arrowKeySteps,
  ButtonSimple,
  hapticPlayPress,
  hapticPlaySliderMove,
  motion,
  RADIUS,
  SPACE,
  Styles,
  TabRadio,
  TabsSimple,
  Text,
  useSlide,
  useStyles,
} from '#/shared/designSystem';
import { envRegion } from '#/shared/env/utils/envRegion';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { Decimal } from '#/shared/other/decimal';
import { getFeeDiscount, VipMembershipMetric, vipAmountText } from '../core/vipMetrics';
import {
  VipProgramAnalyticsCalculatorTab,
  vipProgramCaptureCalculatorClick,
  vipProgramCaptureCalculatorSwitch,
} from '../utils/vipProgramCapture';
import type { VipStanding } from './VipProgramGate';

const THUMB_SIZE = 24;
type SliderProps = { index: number; labels: number[]; onIdxChange: (index: number) => void };

/** Follows the finger, and reports the nearest stop when that lets go. */
function VipProgramSlider({ index, labels, onIdxChange }: SliderProps) {
  const { t } = useTranslation();
  const styles = useStyles(sheet);
  const last = labels.length - 1;
  /** The share of the way at which the finger holds the thumb. */
  const [held, setHeld] = useState<number>();

  // The centre of the thumb travels from 12 to `width` - 12, so half a thumb comes off the
  // position and a whole one off the width: x = 87 in a width of 324 gives 75 / 300 = 0.25.
  // Positions beyond the ends are clamped to 0 and 1.
  const shareOf = ({ width, x }: SlidePoint) =>
    Math.min(Math.max((x - THUMB_SIZE / 2) / (width - THUMB_SIZE), 0), 1);
  // With five levels `last` is 4, so a share of 0.3 gives 1.2 and rounds to stop 1.
  const stopOf = (point: SlidePoint) => Math.round(shareOf(point) * last);
  // Clearing `held` hands the thumb back to `index` and lets it glide to the stop. The parent has
  // to take over the new index, or the thumb returns to the old one.
  const choose = (stop: number) => {
    setHeld(undefined);
    hapticPlayPress();
    onIdxChange(stop);
  };
  const ref = useSlide(
    {
      onMove: (point) => {
        // The stop before this move comes from the previous share, or from `index` on the first
        // move. The haptic therefore plays when the nearest stop changes and not at every move.
        const passed = held === undefined ? index : Math.round(held * last);
        if (stopOf(point) !== passed) hapticPlaySliderMove();
        setHeld(shareOf(point));
      },
      onEnd: (point) => choose(stopOf(point)),
      onTap: (point) => choose(stopOf(point)),
    },
    { disabled: last < 1 },
  );
  // Keys step from the chosen stop. A step past either end is dropped, without a haptic or a
  // report.
  const keys = arrowKeySteps((step) => {
    const stop = index + step;
    if (stop >= 0 && stop <= last) choose(stop);
  });
  // The finger has priority over the chosen stop. Otherwise stop 1 with `last` 4 gives 25%, and
  // `Math.max` prevents 0 / 0 when there's a single level.
  const reach = `${100 * (held ?? index / Math.max(last, 1))}%` as const;
  return (
    <View
      {...keys}
      aria-label={t('vipProgram.calculator.level')}
      aria-valuemax={labels[last]}
      aria-valuemin={labels[0]}
      aria-valuenow={labels[index]}
      ref={ref}
      role="slider"
      tabIndex={0}
      testID="VipSlider"
    >
      <View style={styles.touch}>
        <View style={styles.track} />
        <View style={[styles.fill, held === undefined && styles.gliding, { width: reach }]}>
          <View style={styles.thumb} />
        </View>
      </View>
      <View style={styles.ticks}>
        {labels.map((label, at) => (
          <Text
            color={at === index ? 'textHead' : 'textHint'}
            key={label}
            style={styles.tick}
            variant="body-s"
          >
            {label}
          </Text>
        ))}
      </View>
    </View>
  );
}

/**
 * The card stretches with `flex: 1` and so belongs in a row, even when it's alone there. Its
 * height is fixed, so a long amount shrinks to stay on one line.
 */
function VipProgramStatCard({
  highlighted,
  label,
  value,
}: {
  highlighted?: boolean;
  label: string;
  value: string;
}) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.stat, highlighted && styles.statHighlighted]}>
      <Text color={highlighted ? 'accentWhite' : 'text'} variant="body-s">
        {label}
      </Text>
      <Text
        adjustsFontSizeToFit
        color={highlighted ? 'accentWhite' : 'textHead'}
        numberOfLines={1}
        variant="h4"
      >
        {value}
      </Text>
    </View>
  );
}

function VipProgramSavingsDisclaimer() {
  const navigation = useNavigation();
  const text = t('vipProgram.savings.disclaimer');
  // Where the region doesn't show the fee schedule, the bare text is used, so that no button leads
  // to TradeFees.
  if (!envRegion().isVipProgramFeeScheduleVisible)
    return (
      <Text color="textHint" variant="body-s">
        {text}
      </Text>
    );
  return (
    <AlertWarning testID="VipProgramSavingsDisclaimer">
      <AlertWarning.Text>{text}</AlertWarning.Text>
      <AlertWarning.ButtonContainer>
        <ButtonSimple
          Button={AlertWarning.Button}
          onPress={() => navigation.navigate('TradeFees')}
          testID="VipProgramFeeSchedule"
          text={t('vipProgram.savings.feeSchedule')}
        />
      </AlertWarning.ButtonContainer>
    </AlertWarning>
  );
}

/** A month's taker fees at a level's volume, with and without that level. */
export function VipProgramCalculator({ currentLevel, levels, metrics }: VipStanding) {
  // Tier 0 is the yardstick for the comparison and isn't a stop on the slider.
  const base = levels.find(({ tier }) => tier === 0);
  const offered = levels.filter(({ tier }) => tier > 0);
  // With tier 0 filtered out, and tiers counting up from it by one, position `currentLevel` is the
  // level after the user's: a user at 2 starts on tier 3. `Math.min` keeps a user at the top on
  // the last stop.
  const [index, setIndex] = useState(Math.min(currentLevel, offered.length - 1));
  const [tab, setTab] = useState<VipProgramAnalyticsCalculatorTab>(
    VipProgramAnalyticsCalculatorTab.Spot,
  );
  const level = offered[index];
  // This has to come after the hooks. It covers a missing tier 0 as well as an empty offer, where
  // the index is -1 and finds nothing.
  if (!base || !level) return null;

  const { minVolumeTarget: volume, takerFee } = level[tab];
  // Both products use the chosen level's minimum volume. For 1,000,000 at 0.001 and at 0.0008 they
  // are 1000 and 800, and the card below shows 200 saved. Decimal avoids binary rounding in
  // between.
  const usual = new Decimal(volume).times(new Decimal(base[tab].takerFee));
  const own = new Decimal(volume).times(new Decimal(takerFee));
  const tabChange = (item: VipProgramAnalyticsCalculatorTab) => {
    // Choosing the open tab again is not captured as a switch.
    if (item === tab) return;
    setTab(item);
    vipProgramCaptureCalculatorSwitch({ currentLevel, item });
  };
  const levelChange = (next: number) => {
    setIndex(next);
    // The level is looked up with `next`, as `index` keeps its old value until the next render.
    // The slider reports only stops from 0 to its last label, so the lookup finds one.
    vipProgramCaptureCalculatorClick({ currentLevel, item: tab, level: offered[next]!.tier });
  };
  // Without futures volume among the metrics there are no tabs, and the calculation stays on Spot.
  return (
    <View style={{ gap: SPACE.m }} testID="VipProgramCalculator">
      <Text.Heading>{t('vipProgram.calculator.title')}</Text.Heading>
      {metrics.includes(VipMembershipMetric.FuturesVolume) && (
        <TabsSimple
          onValueChange={tabChange}
          selectedValue={tab}
          shouldStretchHorizontal
          size="m"
          Tab={TabRadio}
          titleOf={(item) => t(`vipProgram.calculator.tab.${item}`)}
          values={Object.values(VipProgramAnalyticsCalculatorTab)}
        />
      )}
      <Text color="textHead">
        {t('vipProgram.calculator.volume', { level: level.tier, volume: vipAmountText(volume) })}
      </Text>
      <VipProgramSlider
        index={index}
        labels={offered.map(({ tier }) => tier)}
        onIdxChange={levelChange}
      />
      <View style={{ flexDirection: 'row', gap: SPACE.s }}>
        <VipProgramStatCard label={t('vipProgram.calculator.usual')} value={vipAmountText(usual)} />
        <VipProgramStatCard
          label={t('vipProgram.calculator.own', { level: level.tier })}
          value={vipAmountText(own)}
        />
      </View>
      <View style={{ flexDirection: 'row' }}>
        <VipProgramStatCard
          highlighted
          label={t('vipProgram.calculator.saved', {
            percent: formatPercent(getFeeDiscount(takerFee, base[tab].takerFee)),
          })}
          value={vipAmountText(usual.minus(own))}
        />
      </View>
      <VipProgramSavingsDisclaimer />
    </View>
  );
}

/**
 * The thumb hangs half its width over the end of `fill`, so its centre marks the value, and
 * `touch` leaves the same half free at both sides. `shareOf` counts on both, so change them
 * together. With 24 over a bar of 8, a `top` of (8 - 24) / 2 = -8 centres the thumb. Ticks at
 * least as wide as the thumb put short labels at the ends under the outer stops.
 */
const sheet = Styles.create(({ theme: { color } }) => ({
  touch: { height: 40, justifyContent: 'center', marginHorizontal: THUMB_SIZE / 2 },
  track: {
    backgroundColor: color.bgLayer3,
    borderRadius: 4,
    height: 8,
    left: 0,
    position: 'absolute',
    right: 0,
  },
  fill: { backgroundColor: color.linkHover, borderRadius: 4, height: 8 },
  gliding: motion({ transitionDuration: '150ms', transitionProperty: 'width' }),
  thumb: {
    backgroundColor: color.bg,
    borderColor: color.linkHover,
    borderRadius: THUMB_SIZE / 2,
    borderWidth: 5,
    height: THUMB_SIZE,
    position: 'absolute',
    right: -THUMB_SIZE / 2,
    top: -8,
    width: THUMB_SIZE,
  },
  ticks: { flexDirection: 'row', justifyContent: 'space-between' },
  tick: { minWidth: THUMB_SIZE, textAlign: 'center' },
  stat: {
    backgroundColor: color.bgLayer1,
    borderRadius: RADIUS.l,
    flex: 1,
    gap: SPACE.xxs,
    height: 80,
    justifyContent: 'center',
    paddingHorizontal: SPACE.l,
  },
  statHighlighted: {
    backgroundColor: color.accentViolet,
    borderColor: color.bgLayer1,
    borderWidth: 4,
    boxShadow: `0 0 8px ${color.accentViolet}`,
    paddingHorizontal: SPACE.m,
  },
}));

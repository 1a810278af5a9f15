/*
 * Lets the user choose a risk level on a row of bars with a knob below, and resolves with it once
 * confirmed. The modal holds the chosen level as a draft, and the picker works with that level's
 * index in RISK_LEVELS. A drag is kept apart in the picker's own state until the finger lifts;
 * taps and arrow keys report a new index directly. The geometry comes from riskPickerMake, which
 * needs the measured width, so the knob and the gestures wait for the first layout.
 */
import ChevronsLeftRight from 'lucide-react-native/icons/chevrons-left-right';
import { useState } from 'react';
import { View } from 'react-native';
import type { BotRiskLevel } from '#/shared/api/core/enums/botEnums';
import {
  arrowKeySteps,
  colorParse,
  colorRaw,
  hapticPlaySliderMove,
  Icon,
  Modal,
  ModalConfirm,
  type ModalProps,
  motion,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useSlide,
  useStyles,
  useTheme,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { RISK_LEVELS, riskColors } from '../form/BotRiskLevelMini';
import {
  BAR_HEIGHTS,
  BLOCKS_COUNT,
  CONTAINER_HEIGHT,
  ICON_PADDING,
  ICON_WIDTH,
  MAX_BAR_HEIGHT,
  riskIndexClamp,
  riskPickerMake,
} from './riskPicker';

/**
 * The icon with its padding on both sides. The track uses the same number as its height, so the
 * knob fills it exactly.
 */
const KNOB = ICON_WIDTH + 2 * ICON_PADDING;

/** The colour at `progress` of a way that has one colour at each whole number. */
function colorAlong(colors: string[], progress: number): string {
  // At 1.25 this mixes colours 1 and 2, a quarter of the way: a red of 100 and one of 200 give
  // 125. At a whole number both ends are the same colour. The progress has to stay between 0 and
  // the last index, as there is no colour to read outside.
  const from = colorParse(colors[Math.floor(progress)]!);
  const to = colorParse(colors[Math.ceil(progress)]!);
  const mix = (part: keyof typeof from) => from[part] + (to[part] - from[part]) * (progress % 1);
  // The colour channels are rounded to whole numbers. Alpha runs from 0 to 1 and would lose its
  // steps, so it stays as mixed.
  const whole = (part: keyof typeof from) => Math.round(mix(part));
  return colorRaw(whole('red'), whole('green'), whole('blue'), mix('alpha'));
}

type PickerProps = { index: number; onIndexChange: (index: number) => void };

/**
 * The settled index belongs to the parent; the picker only reports changes through onIndexChange.
 */
function RiskLevelPicker({ index, onIndexChange }: PickerProps) {
  const styles = useStyles(sheet);
  const { inactive, levels } = riskColors(useTheme());
  const [width, setWidth] = useState(0);
  // Set only during a drag: the level that the knob currently counts for, and its exact position.
  // At rest it is undefined and everything follows from index.
  const [held, setHeld] = useState<{ index: number; sliderX: number }>();
  const picker = riskPickerMake(width);
  const restX = index * picker.step;
  const active = held?.index ?? index;
  // Turns the knob's position into a place on the scale: 120 with a step of 80 is 1.5. The
  // division happens only during a drag, which needs a measured width. The clamp keeps the result
  // within the colours that colorAlong can read.
  const progress = held ? riskIndexClamp(held.sliderX / picker.step) : index;
  const titleOf = (level: number) => t(`bots.main.riskLevel.${RISK_LEVELS[level]}.title`);

  const area = useSlide(
    {
      // The distance counts from where the drag began, so it is added to the resting position and
      // not to the last one. The haptic plays only when the level differs from the one shown so
      // far, not on every move.
      onMove: ({ across }) => {
        const next = picker.drag(restX + across);
        if (next.index !== active) hapticPlaySliderMove();
        setHeld(next);
      },
      // The new index and the end of the drag are set together, so the knob settles from under the
      // finger to its new place without first returning to the old one.
      onEnd: ({ across }) => {
        onIndexChange(picker.drag(restX + across).index);
        setHeld(undefined);
      },
      // A tap that hits no bar gives undefined and is ignored, as is one on the current level. Bar
      // 0 is valid, hence the explicit comparison.
      onTap: ({ x }) => {
        const bar = picker.barAt(x);
        if (bar !== undefined && bar !== index) onIndexChange(bar);
      },
    },
    { disabled: width === 0 },
  );
  // A step can lead off the scale, for example from 0 to -1, so the sum is clamped before it is
  // reported.
  const keys = arrowKeySteps((step) => onIndexChange(riskIndexClamp(index + step)));

  return (
    <View
      accessibilityLabel={t('bots.create.risk.title')}
      aria-valuemax={BLOCKS_COUNT - 1}
      aria-valuemin={0}
      aria-valuenow={active}
      aria-valuetext={titleOf(active)}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      ref={area}
      role="slider"
      style={styles.picker}
      tabIndex={0}
      testID="BotRiskLevelPicker"
      {...keys}
    >
      <View style={styles.bars}>
        {BAR_HEIGHTS.map((height, bar) => {
          // Gives this bar one colour per level: inactive below its own level, the level's colour
          // from there on. With three levels, bar 1 gets inactive, colour 1 and colour 2, so it
          // lights up gradually as the knob moves from 0 to 1.
          const colors = levels.map((color, level) => (bar <= level ? color : inactive));
          // The heights serve as keys and must therefore differ from each other. The transition is
          // left out during a drag, as it would make the colours trail behind the finger.
          return (
            <View key={height} style={{ width: picker.boxWidth }}>
              <View
                style={[
                  styles.bar,
                  !held && styles.settling,
                  { backgroundColor: colorAlong(colors, progress), height },
                ]}
              />
              <Text color={bar === active ? 'textHead' : 'textHint'} style={styles.title}>
                {titleOf(bar)}
              </Text>
            </View>
          );
        })}
      </View>
      <View style={styles.track}>
        {width > 0 && (
          <View
            style={[
              styles.knob,
              !held && styles.settling,
              {
                backgroundColor: colorAlong(levels, progress),
                transform: [{ translateX: (held?.sliderX ?? restX) + picker.iconOffset }],
              },
            ]}
          >
            <Icon color="accentWhite" Icon={ChevronsLeftRight} size={ICON_WIDTH} />
          </View>
        )}
      </View>
    </View>
  );
}

export function BotRiskLevelModal({
  onReject,
  onResolve,
  payload: { selected },
}: ModalProps<{ selected: BotRiskLevel }, BotRiskLevel>) {
  const styles = useStyles(sheet);
  // Starts from the selected level and changes only this draft. Confirming resolves with it;
  // closing rejects and drops it. The level must be in RISK_LEVELS, otherwise indexOf would give
  // the picker -1.
  const [level, setLevel] = useState(selected);
  return (
    <ModalConfirm
      confirmTestID="Apply"
      confirmText={t('bots.spotGrid.increasingModal.button.apply')}
      onClose={onReject}
      onConfirm={() => onResolve(level)}
      testID="BotRiskLevelModal"
    >
      <Modal.Title>{t('bots.create.risk.title')}</Modal.Title>
      <Modal.Text style={styles.text}>{t(`bots.create.risk.${level}`)}</Modal.Text>
      <RiskLevelPicker
        index={RISK_LEVELS.indexOf(level)}
        onIndexChange={(index) => setLevel(RISK_LEVELS[index]!)}
      />
    </ModalConfirm>
  );
}

const sheet = Styles.create(({ theme }) => ({
  bar: { borderRadius: RADIUS.m },
  bars: {
    alignItems: 'flex-end',
    flexDirection: 'row',
    justifyContent: 'space-between',
    minHeight: MAX_BAR_HEIGHT,
  },
  knob: { borderRadius: RADIUS.pill, padding: ICON_PADDING, width: KNOB },
  picker: { height: CONTAINER_HEIGHT, justifyContent: 'space-between' },
  settling: motion({
    transitionDuration: '200ms',
    transitionProperty: 'background-color, transform',
  }),
  // Two lines for every level, so that the sheet keeps its height under the finger.
  text: { marginBottom: SPACE.m, minHeight: 44 },
  title: { marginTop: SPACE.xs, textAlign: 'center' },
  track: { backgroundColor: theme.color.bgLayer2, borderRadius: RADIUS.pill, height: KNOB },
}));

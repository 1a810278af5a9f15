/*
 * Turns drags, taps, mouse wheel and keys into a number of rows, and reports the option that lies
 * that far from the chosen one. The choice belongs to the parent: the wheel rests where
 * defaultValue puts it, so it moves on only when the parent passes the reported value back. While
 * a finger drags, the offset is kept here and the samples of the movement decide on release where
 * the wheel goes.
 */
import { useRef, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { TAP_WAY } from '#/platform/pointerSlide';
import {
  hapticPlaySliderMove,
  motion,
  RADIUS,
  Styles,
  Text,
  useSlide,
  useStyles,
} from '#/shared/designSystem';

const ROW_HEIGHT = 44;
/** Above the chosen row, and as many below it. */
const ROWS_AROUND = 2;
/** Milliseconds of movement that tell the speed of a flick, and for which the wheel then runs on. */
const FLICK_WINDOW = 80;
const FLICK_RUN = 160;

/**
 * Rows for each key. The infinite steps are clamped by the wheel to its last and first row.
 */
const KEY_STEPS: Record<string, number> = {
  ArrowDown: 1,
  ArrowUp: -1,
  PageDown: 5,
  PageUp: -5,
  End: Number.POSITIVE_INFINITY,
  Home: Number.NEGATIVE_INFINITY,
};

export type PickerOption = { label: string; value: string };

type Sample = { y: number; time: number };

/** By how many rows a finger that went this way turns the wheel. */
function rowsTurned(samples: Sample[], now: number): number {
  // Needs at least one sample. A touch that stayed within TAP_WAY is a tap: at a height of 150 it
  // hit row 3 of the five visible ones, counted from 0, which is one below the middle.
  const first = samples[0]!;
  const last = samples.at(-1)!;
  if (samples.every(({ y }) => Math.abs(y - first.y) <= TAP_WAY)) {
    return Math.floor(first.y / ROW_HEIGHT) - ROWS_AROUND;
  }
  // A finger that rested before letting go has no recent sample, so its speed is 0.
  const recent = samples.find(({ time }) => now - time < FLICK_WINDOW) ?? last;
  const speed = (last.y - recent.y) / Math.max(1, now - recent.time);
  // Moving up turns forward. From 150 to 106 without speed is 44 / 44, one row; at -0.5 per
  // millisecond the run adds 80, and 124 / 44 rounds to 3.
  return Math.round((first.y - last.y - speed * FLICK_RUN) / ROW_HEIGHT);
}

type AutoInvestTimePickerProps = {
  accessibilityLabel: string;
  /** The chosen option; the first one is shown when there is none such. */
  defaultValue: string;
  /** Told as soon as the finger lets go, while the wheel is still on its way there. */
  onChange: (value: string) => void;
  pickerData: PickerOption[];
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** A wheel of options that a finger, a mouse and the arrow keys turn. */
export function AutoInvestTimePicker({
  accessibilityLabel,
  defaultValue,
  onChange,
  pickerData,
  style,
  testID = 'Wheel',
}: AutoInvestTimePickerProps) {
  const styles = useStyles(sheet);
  const [dragged, setDragged] = useState<number | null>(null);
  const samples = useRef<Sample[]>([]);
  const scrolled = useRef(0);
  // With no options this gives -1, so turn finds no option and does nothing.
  const within = (row: number) => Math.min(Math.max(row, 0), pickerData.length - 1);
  const index = within(pickerData.findIndex(({ value }) => value === defaultValue));

  // Stays silent at either end, where the clamped row is the chosen one already.
  const turn = (rows: number) => {
    const option = pickerData[within(index + rows)];
    if (!option || option.value === defaultValue) return;
    hapticPlaySliderMove();
    onChange(option.value);
  };

  const surface = useSlide(
    {
      onMove: ({ y }) => {
        // Kept in a ref, as a sample alone needs no render. The first one marks the start of the
        // gesture, so the list must be emptied at its end.
        samples.current.push({ y, time: performance.now() });
        setDragged(samples.current[0]!.y - y);
      },
      onEnd: () => {
        turn(rowsTurned(samples.current, performance.now()));
        samples.current = [];
        setDragged(null);
      },
    },
    { isSurface: true },
  );

  const keysAndMouse = {
    onKeyDown: (event: { key: string; preventDefault: () => void }) => {
      const rows = KEY_STEPS[event.key];
      if (rows === undefined) return;
      event.preventDefault();
      turn(rows);
    },
    onWheel: ({ deltaY }: { deltaY: number }) => {
      // Small deltas add up until they make a row: 30 and 30 turn one, and the rest is dropped.
      scrolled.current += deltaY;
      if (Math.abs(scrolled.current) < ROW_HEIGHT) return;
      turn(Math.sign(scrolled.current));
      scrolled.current = 0;
    },
  };

  // Fractional during a drag, so 22 is half a row, and clamped so that the wheel can't be pulled
  // past its ends.
  const position = within(index + (dragged ?? 0) / ROW_HEIGHT);
  return (
    <View
      {...keysAndMouse}
      accessibilityLabel={accessibilityLabel}
      aria-valuemax={pickerData.length - 1}
      aria-valuemin={0}
      aria-valuenow={index}
      aria-valuetext={pickerData[index]?.label}
      ref={surface}
      role="spinbutton"
      style={[styles.wheel, style]}
      tabIndex={0}
      testID={testID}
    >
      <View style={styles.band} />
      <View
        aria-hidden
        style={[
          dragged === null && styles.settling,
          { transform: [{ translateY: (ROWS_AROUND - position) * ROW_HEIGHT }] },
        ]}
      >
        {pickerData.map(({ label, value }, row) => (
          <WheelRow
            distance={Math.min(Math.abs(row - Math.round(position)), ROWS_AROUND)}
            key={value}
            label={label}
          />
        ))}
      </View>
    </View>
  );
}

/**
 * Rows fade by distance from the middle: 1, 0.65, then 0.3.
 */
function WheelRow({ distance, label }: { distance: number; label: string }) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.row, { opacity: 1 - 0.35 * distance }]}>
      <Text color="textHead" numberOfLines={1} variant={distance === 0 ? 'h4' : 'body-l'}>
        {label}
      </Text>
    </View>
  );
}

const sheet = Styles.create(({ theme }) => ({
  wheel: {
    borderRadius: RADIUS.m,
    height: (2 * ROWS_AROUND + 1) * ROW_HEIGHT,
    overflow: 'hidden',
  },
  band: {
    ...Styles.absoluteFill,
    backgroundColor: theme.color.bgLayer3,
    borderRadius: RADIUS.m,
    marginVertical: ROWS_AROUND * ROW_HEIGHT,
  },
  settling: motion({
    transitionDuration: '320ms',
    transitionProperty: 'transform',
    transitionTimingFunction: 'cubic-bezier(0.2, 0.8, 0.3, 1)',
  }),
  row: { alignItems: 'center', height: ROW_HEIGHT, justifyContent: 'center' },
}));

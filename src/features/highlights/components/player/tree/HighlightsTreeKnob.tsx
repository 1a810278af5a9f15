/*
 * Draws a round button with a pulsing ring, which can be dragged upward or pressed. The drag's
 * share, from 0 to 1, goes into two live numbers: `drag` moves and shrinks the button and hides
 * the ring, while `riseTo` belongs to the parent. A drop above the threshold calls `onLight` and
 * leaves both as they are. Any other end sets `riseTo` to 0 at once and eases `drag` back frame by
 * frame. A press calls `onLight` too, unless a touch has just ended.
 */
import bezierEasing from 'bezier-easing';
import ChevronUp from 'lucide-react-native/icons/chevrons-up';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { View } from 'react-native';
import { pointerDragListen } from '#/platform/pointerDrag';
import { colorWithOpacity, Pressable, Styles, useLiveStyle } from '#/shared/designSystem';
import { liveFrom, liveMake } from '#/shared/other/core/live';
import { HighlightsCanvas, useHighlightsPaint } from '../HighlightsCanvas';
import { useHighlightsFrames } from '../highlightsContexts';
import { useHighlightsFrame } from '../highlightsFrame';
import { HIGHLIGHTS_COLOR_LIME } from '../highlightsLook';
import { useHighlightsClock } from '../ornaments/highlightsSwing';
import {
  HIGHLIGHTS_TREE_KNOB_SIZE,
  highlightsTreeCenter,
  highlightsTreeKnobRow,
} from './highlightsTreeLayout';

/** Lengths are in design points, times in milliseconds. */
const DRAG = 240;
/**
 * The knob lags behind the finger: a full drag of 240 points lifts it by 150.
 */
const TRAVEL = 150;
const SHRINK = 0.25;
/** Of a full drag: letting go above it lights the tree. */
const LIGHT = 0.45;
const RETURN_MS = 350;
const returnEasing = bezierEasing(0.25, 0.1, 0.25, 1);
const AFTER_TOUCH_MS = 400;
const PULSE = 24;
const PULSE_MS = 2400;
const pulseEasing = bezierEasing(0, 0, 0.58, 1);
const PULSE_OPACITY = 0.4;
/**
 * Half the side of the ring's canvas. At full pulse the ring's outer edge is exactly this far from
 * the centre, so a larger `PULSE` still fits.
 */
const REACH = HIGHLIGHTS_TREE_KNOB_SIZE / 2 + PULSE;

type LiveNumber = ReturnType<typeof liveMake<number>>;

type HighlightsTreeKnobProps = {
  label: string;
  onLight: () => void;
  /** How far the tree shall rise, from 0 to 1. */
  riseTo: LiveNumber;
};

/** Dragged upward, it lifts the tree with its light; let go high enough, it lights the tree. */
export function HighlightsTreeKnob({ label, onLight, riseTo }: HighlightsTreeKnobProps) {
  const frame = useHighlightsFrame();
  const { scale } = frame;
  const knob = useRef<View>(null);
  const [drag] = useState(() => liveMake(0));
  const light = useDrag({ drag, knob, onLight, riseTo });
  useLiveStyle(knob, drag, (share) => ({
    transform: `translateY(${-share * TRAVEL * scale}px) scale(${1 - share * SHRINK})`,
  }));

  const size = HIGHLIGHTS_TREE_KNOB_SIZE * scale;
  // This and `top` give the knob's centre. The canvas and the button are each set back by half
  // their own size, so that they share it.
  const left = frame.left + highlightsTreeCenter(frame) * scale;
  const top = frame.top + highlightsTreeKnobRow(frame) * scale;
  return (
    <>
      <HighlightsCanvas
        size={{ height: 2 * REACH, width: 2 * REACH }}
        style={{ left: left - REACH * scale, top: top - REACH * scale }}
      >
        <PulseRing drag={drag} />
      </HighlightsCanvas>
      <View ref={knob} style={[styles.place, { left: left - size / 2, top: top - size / 2 }]}>
        <Pressable
          accessibilityLabel={label}
          accessibilityRole="button"
          onPress={light}
          pressIndication={null}
          style={[styles.knob, { height: size, width: size }]}
          testID="Highlights/TreeKnob"
        >
          <ChevronUp color={HIGHLIGHTS_COLOR_LIME} size={28 * scale} strokeWidth={2} />
        </Pressable>
      </View>
    </>
  );
}

/** Gives what a press of a key or of a screen reader does: it has no way to drag. */
function useDrag({
  drag,
  knob,
  onLight,
  riseTo,
}: Pick<HighlightsTreeKnobProps, 'onLight' | 'riseTo'> & {
  drag: LiveNumber;
  knob: React.RefObject<View | null>;
}) {
  const { scale } = useHighlightsFrame();
  // Minus infinity lets a press through when no touch came before it.
  const touchedAt = useRef(Number.NEGATIVE_INFINITY);
  const back = useRef({ elapsed: 0, from: 0 });
  const [isReturning, setIsReturning] = useState(false);

  const move = useEffectEvent((down: number) => {
    // Upward movement is negative. At scale 1, 60 points up give 0.25, and anything below the
    // start gives 0.
    const share = Math.min(1, Math.max(0, -down / (DRAG * scale)));
    drag.set(share);
    riseTo.set(share);
  });
  const end = useEffectEvent((isDropped: boolean) => {
    // Noted before the branch, since a press can follow either outcome.
    touchedAt.current = Date.now();
    if (isDropped && drag.get() > LIGHT) {
      onLight();
      return;
    }
    riseTo.set(0);
    back.current = { elapsed: 0, from: drag.get() };
    setIsReturning(true);
  });
  // The effect events read the latest scale and callbacks, so the listener needn't be attached
  // anew on each render. What it returns serves as the cleanup.
  useEffect(
    () =>
      pointerDragListen(knob.current, {
        // A new touch stops a running return, which would otherwise overwrite the finger's share.
        onStart: () => setIsReturning(false),
        onMove: (down) => move(down),
        onEnd: (isDropped) => end(isDropped),
      }),
    [knob],
  );
  useHighlightsFrames((sincePrevious = 0) => {
    const { elapsed, from } = back.current;
    // The cap makes the last step land exactly on 350, even after a long frame. Only then does
    // `drag` reach 0 and the comparison below end the loop.
    const now = Math.min(RETURN_MS, elapsed + sincePrevious);
    back.current = { elapsed: now, from };
    drag.set(from * (1 - returnEasing(now / RETURN_MS)));
    if (now === RETURN_MS) setIsReturning(false);
  }, isReturning);

  // A touch ends with a press too.
  return () => {
    if (Date.now() - touchedAt.current > AFTER_TOUCH_MS) onLight();
  };
}

function PulseRing({ drag }: { drag: LiveNumber }) {
  const clock = useHighlightsClock(PULSE_MS);
  const [isDragged] = useState(() => liveFrom([drag], () => drag.get() > 0));
  useHighlightsPaint(
    (context) => {
      const pulse = pulseEasing(clock.get());
      // A canvas ignores a line width of 0 and would keep the former one, so nothing is stroked
      // then.
      if (isDragged.get() || pulse === 0) return;
      const width = pulse * PULSE;
      context.strokeStyle = colorWithOpacity(HIGHLIGHTS_COLOR_LIME, PULSE_OPACITY * (1 - pulse));
      context.lineWidth = width;
      context.beginPath();
      // The stroke's middle moves out by half its width, which keeps its inner edge on the knob's
      // rim. At a pulse of 0.5 it is 12 wide and its middle lies 6 outside.
      context.arc(REACH, REACH, HIGHLIGHTS_TREE_KNOB_SIZE / 2 + width / 2, 0, 2 * Math.PI);
      context.stroke();
    },
    [clock, isDragged],
  );
  return null;
}

const styles = Styles.create({
  place: { position: 'absolute' },
  knob: {
    alignItems: 'center',
    backgroundColor: colorWithOpacity(HIGHLIGHTS_COLOR_LIME, 0.1),
    borderColor: HIGHLIGHTS_COLOR_LIME,
    borderRadius: 1000,
    borderWidth: 1.5,
    justifyContent: 'center',
  },
});

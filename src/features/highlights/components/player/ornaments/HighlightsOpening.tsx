import { useRef, useState } from 'react';
import { View } from 'react-native';
import { Styles } from '#/shared/designSystem';
import { type Live, liveMake } from '#/shared/other/core/live';
import { HighlightsCanvas, useHighlightsPaint } from '../HighlightsCanvas';
import { useHighlightsFrames } from '../highlightsContexts';
import { useHighlightsFrame } from '../highlightsFrame';
import { HIGHLIGHTS_COLOR_LIME, HIGHLIGHTS_COLOR_WHITE } from '../highlightsLook';
import { highlightsCometDraw, highlightsCometMake } from '../tree/highlightsComet';
import { HighlightsWipe } from './HighlightsWipe';
import { useHighlightsStrokeDust } from './highlightsDust';
import { highlightsPathPoints } from './highlightsPath';
import {
  HIGHLIGHTS_OPENING_FLOOD_MS,
  HIGHLIGHTS_OPENING_HOLD_MS,
  HIGHLIGHTS_OPENING_INK,
  HIGHLIGHTS_OPENING_LEAVE_MS,
  HIGHLIGHTS_OPENING_RELEASE_MS,
  HIGHLIGHTS_OPENING_STEPS,
  HIGHLIGHTS_OPENING_SURGE,
  highlightsOpeningFlash,
  highlightsOpeningPath,
  highlightsOpeningReach,
} from './openingFlight';

/** Milliseconds: a screen that is slow to come shall not swallow the flight. */
const FRAME_MAX = 50;
/** The share of the flight from which on the screen closes. */
const CLOSING = 0.84;

const ease = (share: number) => (share < 0.5 ? 4 * share ** 3 : 1 - (2 - 2 * share) ** 3 / 2);

type HighlightsOpeningProps = {
  /** The tapped point, in points of the screen. */
  origin: { x: number; y: number };
  /** It leaves in a white flash rather than by the wipe. */
  isFlash: boolean;
  /** What lies beneath is ready to be seen. */
  isLeaving: boolean;
  /** Nothing is seen any more of the screen beneath. */
  onCovered: () => void;
  /** The story may begin. */
  onRelease: () => void;
  onDone: () => void;
};

/** A lime comet that shoots out of the tapped point and floods the screen, until the story is ready. */
export function HighlightsOpening(props: HighlightsOpeningProps) {
  const { isFlash, isLeaving, onCovered, onDone, onRelease, origin } = props;
  const [flood] = useState(() => liveMake(0));
  const [leave] = useState(() => liveMake(0));
  const elapsed = useRef({ flood: 0, leave: 0 });
  const [isReleased, setIsReleased] = useState(false);
  const [isDone, setIsDone] = useState(false);

  useHighlightsFrames((sincePrevious = 0) => {
    const time = elapsed.current;
    const since = Math.min(FRAME_MAX, sincePrevious);
    if (flood.get() < 1) {
      time.flood += since;
      flood.set(Math.min(1, time.flood / HIGHLIGHTS_OPENING_FLOOD_MS));
      if (flood.get() === 1) onCovered();
      return;
    }
    if (!isLeaving) return;
    time.leave += since;
    const left = time.leave - HIGHLIGHTS_OPENING_HOLD_MS;
    const share = Math.max(0, Math.min(1, left / HIGHLIGHTS_OPENING_LEAVE_MS));
    leave.set(isFlash ? share : ease(share));
    if (!isReleased && (!isFlash || left >= HIGHLIGHTS_OPENING_RELEASE_MS)) {
      setIsReleased(true);
      onRelease();
    }
    if (share === 1) {
      setIsDone(true);
      onDone();
    }
  }, !isDone);

  return (
    <View pointerEvents={isReleased ? 'none' : 'auto'} style={Styles.absoluteFill}>
      <HighlightsCanvas>
        <Surge flood={flood} isFlash={isFlash} leave={leave} origin={origin} />
      </HighlightsCanvas>
      {isLeaving && !isFlash && <HighlightsWipe end={FULL} start={leave} />}
    </View>
  );
}

const FULL = liveMake(1);

type SurgeProps = Pick<HighlightsOpeningProps, 'isFlash' | 'origin'> & {
  flood: Live<number>;
  leave: Live<number>;
};

function Surge({ flood, isFlash, leave, origin }: SurgeProps) {
  const frame = useHighlightsFrame();
  const dust = useHighlightsStrokeDust();
  const [comet] = useState(() => {
    const x = (origin.x - frame.left) / frame.scale;
    const y = (origin.y - frame.top) / frame.scale;
    const points = highlightsPathPoints(highlightsOpeningPath(x, y), HIGHLIGHTS_OPENING_STEPS);
    return highlightsCometMake(points, HIGHLIGHTS_OPENING_SURGE);
  });
  const fill = (context: CanvasRenderingContext2D, color: string, opacity: number) => {
    context.globalAlpha = opacity;
    context.fillStyle = color;
    context.fillRect(
      -frame.left / frame.scale,
      -frame.top / frame.scale,
      frame.width / frame.scale,
      frame.height / frame.scale,
    );
  };
  useHighlightsPaint(
    (context) => {
      if (flood.get() < 1) {
        const to = highlightsOpeningReach(flood.get());
        highlightsCometDraw(context, comet, { from: 0, to }, HIGHLIGHTS_OPENING_INK);
        dust.paint(context, comet.specks, to, (flood.get() * HIGHLIGHTS_OPENING_FLOOD_MS) / 1000);
        // What the comet leaves free in the corners closes softly.
        fill(context, HIGHLIGHTS_COLOR_LIME, Math.max(0, (flood.get() - CLOSING) / (1 - CLOSING)));
      } else if (leave.get() === 0) {
        fill(context, HIGHLIGHTS_COLOR_LIME, 1);
      } else if (isFlash) {
        fill(context, HIGHLIGHTS_COLOR_WHITE, highlightsOpeningFlash(leave.get()));
      }
    },
    [flood, leave, ...dust.sources],
  );
  return null;
}

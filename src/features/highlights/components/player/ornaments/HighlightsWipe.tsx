import { useRef } from 'react';
import { View } from 'react-native';
import { useLiveStyle } from '#/shared/designSystem';
import { type Live, liveFrom } from '#/shared/other/core/live';
import { type HighlightsFrame, useHighlightsFrame } from '../highlightsFrame';
import { HIGHLIGHTS_COLOR_LIME } from '../highlightsLook';

/** Where the band begins and towards where it points, in design points. */
const ORIGIN = { x: -420, y: 500 };
const AIM = { x: 820, y: 344 };
const THICKNESS = 1280;
const ANGLE = Math.atan2(AIM.y - ORIGIN.y, AIM.x - ORIGIN.x);
const LENGTH = Math.hypot(AIM.x - ORIGIN.x, AIM.y - ORIGIN.y);

/** What of the band's axis lies over the drawing area, in points, with one to spare at each end. */
function highlightsWipeSpan({
  height,
  left,
  scale,
  top,
  width,
}: Pick<HighlightsFrame, 'height' | 'left' | 'scale' | 'top' | 'width'>) {
  const x = left + ORIGIN.x * scale;
  const y = top + ORIGIN.y * scale;
  const corners = [0, width].flatMap((cornerX) =>
    [0, height].map((cornerY) => (cornerX - x) * Math.cos(ANGLE) + (cornerY - y) * Math.sin(ANGLE)),
  );
  const from = Math.min(...corners) - 1;
  return { from, run: Math.max(...corners) + 1 - from, x, y };
}

type HighlightsWipeProps = {
  /** The shares of the sweep between which the band lies, from 0 to 1. */
  start: Live<number>;
  end: Live<number>;
};

/** A tilted lime band that sweeps over the whole drawing area. */
export function HighlightsWipe({ start, end }: HighlightsWipeProps) {
  const frame = useHighlightsFrame();
  const band = useRef<View>(null);
  const { from, run, x, y } = highlightsWipeSpan(frame);
  const length = LENGTH * frame.scale;
  const thickness = THICKNESS * frame.scale;
  const shares = liveFrom([start, end], () => end.get() - start.get());
  useLiveStyle(band, shares, (covered) => ({
    transform: `rotate(${ANGLE}rad) translateX(${from + run * start.get()}px) scaleX(${(run * covered) / length})`,
    willChange: 'transform',
  }));
  return (
    <View
      pointerEvents="none"
      ref={band}
      style={{
        backgroundColor: HIGHLIGHTS_COLOR_LIME,
        height: thickness,
        left: x,
        position: 'absolute',
        top: y - thickness / 2,
        transformOrigin: 'left center',
        width: length,
      }}
    />
  );
}

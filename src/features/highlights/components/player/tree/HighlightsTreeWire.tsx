import type { Live } from '#/shared/other/core/live';
import { highlightsPicture } from '../../../art/pictures';
import type { HighlightsRows } from '../HighlightsCanvas';
import { HighlightsLayout, useHighlightsFrame } from '../highlightsFrame';
import {
  HIGHLIGHTS_HANG_SWING_MS,
  HIGHLIGHTS_HANG_SWING_STEP_MS,
  HighlightsBaubleHung,
  HighlightsWire,
} from '../ornaments/HighlightsHangs';
import { useHighlightsDecodedImage } from '../ornaments/highlightsTextures';

const TOP = 60;
/** What the wire and its baubles need. */
export const HIGHLIGHTS_TREE_WIRE_ROWS: HighlightsRows = { from: TOP - 10, to: 300 };

/** The two baubles hang beside the slide's texts or, on a wide tablet, over them; in design points. */
function baublesPlace(left: number, width: number, isOverTexts: boolean) {
  const y = TOP + 12;
  return {
    black: { x: left + 38, y, thread: isOverTexts ? 40 : 124, width: 46 },
    lime: { x: left + width - 36, y, thread: 158, width: 38 },
  };
}

type HighlightsTreeWireProps = {
  /** Runs from 0 to 1 in `HIGHLIGHTS_HANG_SWING_MS`. */
  clock: Live<number>;
  /** Its lamps wait for the tree. */
  isDimmed: boolean;
  /** In design points. */
  left: number;
  width: number;
};

/** A garland across the slide with two baubles, as an element of a canvas. */
export function HighlightsTreeWire({ clock, isDimmed, left, width }: HighlightsTreeWireProps) {
  const wire = useHighlightsDecodedImage(highlightsPicture('garlandStraight'));
  const black = useHighlightsDecodedImage(highlightsPicture('baubleBlackChrome'));
  const lime = useHighlightsDecodedImage(highlightsPicture('baubleLimeGloss'));
  const isOverTexts = useHighlightsFrame().layout === HighlightsLayout.Panels;
  const baubles = baublesPlace(left, width, isOverTexts);
  if (!wire || !black || !lime) return null;
  return (
    <>
      <HighlightsWire image={wire} isDimmed={isDimmed} top={TOP} width={width} x={left} />
      <HighlightsBaubleHung clock={clock} image={black} isOnDark phase={0} {...baubles.black} />
      <HighlightsBaubleHung
        clock={clock}
        image={lime}
        isOnDark
        phase={HIGHLIGHTS_HANG_SWING_STEP_MS / HIGHLIGHTS_HANG_SWING_MS}
        {...baubles.lime}
      />
    </>
  );
}

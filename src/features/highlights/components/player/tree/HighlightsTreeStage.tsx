import { useRef, useState } from 'react';
import { View } from 'react-native';
import { useReducedMotion } from '#/platform/useReducedMotion';
import { Styles, useLiveStyle } from '#/shared/designSystem';
import { liveMake } from '#/shared/other/core/live';
import { HighlightsCanvas } from '../HighlightsCanvas';
import { useHighlightsFrame } from '../highlightsFrame';
import { HIGHLIGHTS_HANG_SWING_MS } from '../ornaments/HighlightsHangs';
import { useHighlightsClock } from '../ornaments/highlightsSwing';
import { HighlightsTree } from './HighlightsTree';
import { HighlightsTreeKnob } from './HighlightsTreeKnob';
import { HighlightsTreeLighting } from './HighlightsTreeLighting';
import { HIGHLIGHTS_TREE_WIRE_ROWS, HighlightsTreeWire } from './HighlightsTreeWire';
import { highlightsTreeShake } from './highlightsTreeShake';

type HighlightsTreeStageProps = {
  /** The rows that stand under the lit tree, and where on the design they begin, once known. */
  count: number;
  edge?: number | null;
  isLit: boolean;
  knobLabel: string;
  /** The level of the lit tree, as its shared picture shows it. */
  level: number;
  onLight: () => void;
};

/** The tree with all that belongs to it, behind the slide's texts and rows. */
export function HighlightsTreeStage({
  count,
  edge = null,
  isLit,
  knobLabel,
  level,
  onLight,
}: HighlightsTreeStageProps) {
  const frame = useHighlightsFrame();
  const isStill = useReducedMotion();
  const clock = useHighlightsClock(HIGHLIGHTS_HANG_SWING_MS);
  const [isStartPlaced] = useState(isLit);
  const [isOver, setIsOver] = useState(isLit);
  const [riseTo] = useState(() => liveMake(0));
  const [elapsed] = useState(() => liveMake(0));
  const [shake] = useState(() => highlightsTreeShake(elapsed));
  const trembling = useRef<View>(null);
  useLiveStyle(trembling, shake, (transform) => ({ transform }));

  return (
    <>
      <View pointerEvents="none" ref={trembling} style={Styles.absoluteFill}>
        <HighlightsCanvas rows={HIGHLIGHTS_TREE_WIRE_ROWS}>
          <HighlightsTreeWire
            clock={clock}
            isDimmed={!isLit}
            left={-frame.left / frame.scale}
            width={frame.width / frame.scale}
          />
        </HighlightsCanvas>
        <HighlightsTree
          count={count}
          edge={edge}
          isLit={isLit}
          isStartPlaced={isStartPlaced}
          level={level}
          riseTo={riseTo}
          trigger={elapsed}
        />
      </View>
      {!isLit && <HighlightsTreeKnob label={knobLabel} onLight={onLight} riseTo={riseTo} />}
      {isLit && !isOver && !isStill && (
        <HighlightsTreeLighting elapsed={elapsed} onEnd={() => setIsOver(true)} />
      )}
    </>
  );
}

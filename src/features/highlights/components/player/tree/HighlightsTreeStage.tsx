import { useRef, useState } from 'react';
import { View } from 'react-native';
import { useReducedMotion } from '#/platform/useReducedMotion';
import { Styles, useLiveStyle } from '#/shared/designSystem';
import { liveMake } from '#/shared/other/core/live';
import { HighlightsCanvas } from '../HighlightsCanvas';
import { HighlightsLayout, useHighlightsFrame } from '../highlightsFrame';
import { HIGHLIGHTS_HANG_SWING_MS } from '../ornaments/HighlightsHangs';
import { HIGHLIGHTS_SNOW_SEED_TREE } from '../ornaments/highlightsSnow';
import { useHighlightsClock } from '../ornaments/highlightsSwing';
import { HighlightsSnow } from '../ornaments/slideOrnaments';
import { HighlightsTree } from './HighlightsTree';
import { HighlightsTreeKnob } from './HighlightsTreeKnob';
import { HighlightsTreeLighting } from './HighlightsTreeLighting';
import { HIGHLIGHTS_TREE_WIRE_ROWS, HighlightsTreeWire } from './HighlightsTreeWire';
import { highlightsTreeShake } from './highlightsTreeShake';

/** Snow falls beside texts, never over them: a speck would read as a comma. In design points. */
const HEADING_END = 210;
/** On a wide tablet the texts are left of the tree, and end here. */
const TEXTS_END = 490;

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
  const { frameHeight, layout } = frame;
  const isBeside = layout === HighlightsLayout.Panels;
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
      <HighlightsCanvas
        rows={
          isBeside ? { from: 0, to: frameHeight } : { from: HEADING_END, to: edge ?? frameHeight }
        }
      >
        <HighlightsSnow from={isBeside ? TEXTS_END : undefined} seed={HIGHLIGHTS_SNOW_SEED_TREE} />
      </HighlightsCanvas>
      {!isLit && <HighlightsTreeKnob label={knobLabel} onLight={onLight} riseTo={riseTo} />}
      {isLit && !isOver && !isStill && (
        <HighlightsTreeLighting elapsed={elapsed} onEnd={() => setIsOver(true)} />
      )}
    </>
  );
}

/*
 * Lays the rows of one side over a background drawn from the same row configuration. Asks are
 * reversed and their background is turned upside down, so that both sides begin at the price
 * between them.
 */
import { View } from 'react-native';
import { Styles } from '#/shared/designSystem';
import { Side } from '../../core/Side';
import { DepthBookSide, type DepthBookSideProps } from './DepthBookSide';
import { DepthSideBackground } from './DepthSideBackground';
import { DepthStackRow } from './DepthStackRow';

type DepthStackSideProps = Omit<DepthBookSideProps, 'isReversed' | 'Row' | 'rowStyle' | 'style'> & {
  width: number;
};

/** One side of the stacked order book; the best price is the one next to the other side. */
export function DepthStackSide({ width, ...props }: DepthStackSideProps) {
  // Read without being taken out of `props`, so DepthBookSide still receives them through the
  // spread; `width` goes to the background alone.
  const { depthSide, rowConfig, side } = props;
  const isAsks = side === Side.Sell;
  return (
    <View>
      <View style={[Styles.absoluteFill, isAsks && styles.upsideDown]}>
        <DepthSideBackground
          color={isAsks ? 'accentRedA20' : 'accentGreenA20'}
          rowConfig={rowConfig}
          rows={depthSide.rowTotal}
          rowsLength={depthSide.rows.length}
          rowWidth={-width}
          translateX={width}
        />
      </View>
      <DepthBookSide
        {...props}
        isReversed={isAsks}
        Row={DepthStackRow}
        rowStyle={{ height: rowConfig.height }}
      />
    </View>
  );
}

/**
 * Mirrors top to bottom: what is drawn in the first row's place lands in the last one's.
 */
const styles = Styles.create({
  upsideDown: { transform: [{ scaleY: -1 }] },
});

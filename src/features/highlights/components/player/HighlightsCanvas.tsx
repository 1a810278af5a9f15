import {
  createContext,
  type PropsWithChildren,
  use,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { DrawingSurface, type DrawingSurfaceHandle } from '#/platform/DrawingSurface';
import { displayPixelRatio } from '#/platform/drawnPicture';
import { framePaint } from '#/platform/frames';
import { endAll } from '#/shared/other/core/endAll';
import type { Live } from '#/shared/other/core/live';
import { useHighlightsFrame } from './highlightsFrame';

type Paint = (context: CanvasRenderingContext2D) => void;

/** The elements of a canvas, painted in the order of their places. */
function paintersMake() {
  const paints = new Set<Paint>();
  let surface: { draw: () => void; onLate: () => void } | undefined;

  const paintSoon = () => {
    if (surface) framePaint(surface.draw);
  };
  return {
    add: (paint: Paint) => {
      paints.add(paint);
      // Elements that come together come in order; a late one would be painted over all others.
      surface?.onLate();
      return () => {
        paints.delete(paint);
        paintSoon();
      };
    },
    paint: (context: CanvasRenderingContext2D) => {
      for (const paint of paints) {
        context.save();
        paint(context);
        context.restore();
      }
    },
    paintSoon,
    surfaceSet: (draw: () => void, onLate: () => void) => {
      surface = { draw, onLate };
      const prevent = framePaint(draw);
      return () => {
        surface = undefined;
        prevent();
      };
    },
  };
}

const PaintersContext = createContext<ReturnType<typeof paintersMake> | null>(null);

/**
 * Draws a part of the canvas around the caller, in design points, over what stands before it. It is
 * painted again when the caller renders and when one of `follows` changes; those must stay the same
 * values. What it changes of the context (transform, opacity, clip) is undone for the next one.
 */
export function useHighlightsPaint(paint: Paint, follows: readonly Live<unknown>[] = []): void {
  const painters = use(PaintersContext);
  if (!painters) throw new Error('useHighlightsPaint is used outside of a canvas');
  const paintLatest = useEffectEvent(paint);
  useLayoutEffect(() => painters.add((context) => paintLatest(context)), [painters]);
  useLayoutEffect(() => painters.paintSoon());
  // biome-ignore lint/correctness/useExhaustiveDependencies: a list is made anew with every render
  useEffect(
    () => endAll(follows.map((live) => live.listen(painters.paintSoon))),
    [painters, ...follows],
  );
}

/** From one row of the design's frame to another, in design points. */
export type HighlightsRows = { from: number; to: number };

type HighlightsCanvasProps = PropsWithChildren<{
  /** In design points, with the origin in its corner. Without it: the whole drawing area. */
  size?: { height: number; width: number };
  /** The part of the drawing area that is painted: the less it is, the sooner a frame is done. */
  rows?: HighlightsRows;
  style?: StyleProp<ViewStyle>;
}>;

/**
 * The surface of elements that draw themselves with `useHighlightsPaint`. Without a size it covers
 * the whole drawing area, must begin in its corner, and has its origin where the design's frame has.
 */
export function HighlightsCanvas({ children, rows, size, style }: HighlightsCanvasProps) {
  const frame = useHighlightsFrame();
  const surface = useRef<DrawingSurfaceHandle>(null);
  const width = size ? size.width * frame.scale : frame.width;
  const top = rows ? frame.top + rows.from * frame.scale : 0;
  const rowsHeight = rows ? (rows.to - rows.from) * frame.scale : frame.height;
  const height = size ? size.height * frame.scale : rowsHeight;

  // New ones make every element add itself again, in the order of their places.
  const [painters, setPainters] = useState(paintersMake);
  const draw = useEffectEvent(() =>
    surface.current?.draw((context) => {
      if (!size) context.translate(frame.left, frame.top - top);
      context.scale(frame.scale, frame.scale);
      painters.paint(context);
    }),
  );
  useLayoutEffect(
    () =>
      painters.surfaceSet(
        () => draw(),
        () => setPainters(paintersMake),
      ),
    [painters],
  );
  // A surface of another size is empty.
  useLayoutEffect(() => painters.paintSoon());

  return (
    <View
      pointerEvents="none"
      style={[{ height, position: 'absolute', width }, rows && { top }, style]}
    >
      <DrawingSurface
        height={height}
        pixelRatio={displayPixelRatio()}
        ref={surface}
        width={width}
      />
      <PaintersContext value={painters}>{children}</PaintersContext>
    </View>
  );
}

import { type Ref, useImperativeHandle, useRef } from 'react';

type DrawingContext = Pick<CanvasRenderingContext2D, 'beginPath' | 'fill' | 'fillStyle' | 'rect'>;

export type DrawingSurfaceHandle = {
  /** Clears the surface and draws on it, in points. */
  draw: (paint: (context: DrawingContext) => void) => void;
};

type DrawingSurfaceProps = { height: number; width: number; ref: Ref<DrawingSurfaceHandle> };

/**
 * A surface for shapes that change with every display frame: the browser neither styles nor lays
 * anything out for them. One pixel for each point is enough for upright rectangles.
 */
export function DrawingSurface({ height, width, ref }: DrawingSurfaceProps) {
  const canvas = useRef<HTMLCanvasElement>(null);
  useImperativeHandle(
    ref,
    () => ({
      draw: (paint) => {
        const context = canvas.current?.getContext('2d');
        if (context) {
          context.clearRect(0, 0, width, height);
          paint(context);
        }
      },
    }),
    [height, width],
  );
  return (
    <canvas
      height={height}
      ref={canvas}
      style={{ display: 'block', height, imageRendering: 'pixelated', width }}
      width={width}
    />
  );
}

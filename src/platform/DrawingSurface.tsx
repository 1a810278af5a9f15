import { type Ref, useImperativeHandle, useRef } from 'react';

export type DrawingSurfaceHandle = {
  /** Clears the surface and draws on it, in points. */
  draw: (paint: (context: CanvasRenderingContext2D) => void) => void;
};

type DrawingSurfaceProps = {
  height: number;
  width: number;
  /** For each point; one is enough for upright rectangles, curves need `displayPixelRatio`. */
  pixelRatio?: number;
  ref: Ref<DrawingSurfaceHandle>;
};

/**
 * A surface for shapes that change with every display frame: the browser neither styles nor lays
 * anything out for them.
 */
export function DrawingSurface({ height, width, pixelRatio = 1, ref }: DrawingSurfaceProps) {
  const canvas = useRef<HTMLCanvasElement>(null);
  useImperativeHandle(
    ref,
    () => ({
      draw: (paint) => {
        const context = canvas.current?.getContext('2d');
        if (context) {
          context.setTransform(pixelRatio, 0, 0, pixelRatio, 0, 0);
          context.clearRect(0, 0, width, height);
          paint(context);
        }
      },
    }),
    [height, pixelRatio, width],
  );
  return (
    <canvas
      height={Math.ceil(height * pixelRatio)}
      ref={canvas}
      style={{
        display: 'block',
        height,
        imageRendering: pixelRatio === 1 ? 'pixelated' : undefined,
        width,
      }}
      width={Math.ceil(width * pixelRatio)}
    />
  );
}

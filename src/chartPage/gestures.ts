/*
 * Follows pointers from press to release and turns them into scrolling, zooming, stretching of the
 * price axis, crosshair moves or taps. The place where the first finger lands decides what a drag
 * does until all fingers are lifted. One flag separates taps from everything else: a long press, a
 * second finger or enough movement sets it. Drags of the plot also measure a speed, which carries
 * the chart on after release. Touch events are handled beside pointer events only to refuse the
 * browser's own scrolling and clicks.
 */
import type { MarketChart } from './MarketChart';
import type { Crosshair } from './marks/Crosshair';
import { TIME_AXIS_HEIGHT } from './styles';

type Point = { x: number; y: number };
type Area = 'axis' | 'plot' | 'time';

/** How long a finger rests before the crosshair appears. */
const LONG_PRESS = 350;
/** How far a finger may stray and still tap. */
const TAP_RADIUS = 8;
/** A released chart loses two thirds of its speed in this time. */
const GLIDE = 325;

/** Turns fingers, mouse and wheel into moves of the chart. */
export class Gestures {
  /**
   * Last known places of what is pressed, a mouse included, by pointer id.
   */
  private readonly fingers = new Map<number, Point>();
  private area: Area = 'plot';
  private start: Point = { x: 0, y: 0 };
  /** Whether the finger has done something, so that its release is no tap. */
  private isUsed = false;
  /** Whether the crosshair came by a long press, and so follows all fingers until it goes. */
  private isTracking = false;
  private press: ReturnType<typeof setTimeout> | undefined;
  private speed = 0;
  private movedAt = 0;
  private glide = 0;
  private tappedAxisAt = 0;

  constructor(
    surface: HTMLElement,
    private readonly chart: MarketChart,
    private readonly crosshair: Crosshair,
    private readonly onTap: (price: number) => void,
  ) {
    surface.addEventListener('pointerdown', (event) => this.down(surface, event));
    surface.addEventListener('pointermove', (event) => this.move(event));
    surface.addEventListener('pointerup', (event) => this.up(event, true));
    surface.addEventListener('pointercancel', (event) => this.up(event, false));
    // The browser would press what has come beneath the finger meanwhile, such as the crosshair's button.
    surface.addEventListener('touchend', (event) => this.isUsed && event.preventDefault());
    // The browser ignores preventDefault in passive listeners, so this one must say that it isn't
    // passive.
    surface.addEventListener('touchmove', (event) => this.hold(event), { passive: false });
    surface.addEventListener('pointerleave', ({ pointerType }) => {
      if (pointerType === 'mouse' && !this.fingers.size) this.crosshair.move(null);
    });
    surface.addEventListener('wheel', (event) => this.wheel(event), { passive: false });
    surface.addEventListener('contextmenu', (event) => event.preventDefault());
  }

  private areaAt({ x, y }: Point): Area {
    // Takes viewport coordinates as the chart's own, which requires the surface to begin at the
    // viewport's corner.
    if (x > this.chart.area().width) return 'axis';
    return y > this.chart.chart.getSize()!.height - TIME_AXIS_HEIGHT ? 'time' : 'plot';
  }

  private down(surface: HTMLElement, event: PointerEvent): void {
    // Keeps the moves and the release coming even when the pointer leaves the surface; otherwise a
    // finger could stay in the map.
    surface.setPointerCapture(event.pointerId);
    const point = { x: event.clientX, y: event.clientY };
    // A touch stops a chart that is still gliding.
    cancelAnimationFrame(this.glide);
    this.fingers.set(event.pointerId, point);
    clearTimeout(this.press);
    // A second finger leaves area and start as they are and rules out a tap for the rest of the
    // gesture.
    if (this.fingers.size > 1) {
      this.isUsed = true;
      return;
    }
    this.area = this.areaAt(point);
    this.start = point;
    this.isUsed = false;
    this.speed = 0;
    this.movedAt = event.timeStamp;
    if (event.pointerType !== 'mouse' && this.area === 'plot') {
      this.press = setTimeout(() => {
        this.isUsed = true;
        this.isTracking = true;
        this.crosshair.move(point);
      }, LONG_PRESS);
    }
  }

  /**
   * While the chart fits its prices by itself, a swipe up or down scrolls the page around it. The
   * browser begins with that only when the first movement isn't refused.
   */
  private hold(event: TouchEvent): void {
    const isChart =
      event.touches.length > 1 ||
      this.area === 'axis' ||
      (this.crosshair.isShown && this.isTracking) ||
      !this.chart.isFitted;
    if (isChart && event.cancelable) event.preventDefault();
  }

  private move(event: PointerEvent): void {
    const point = { x: event.clientX, y: event.clientY };
    const before = this.fingers.get(event.pointerId);
    // A mouse moves the crosshair without being pressed, so this comes before the check for a
    // known finger.
    if (event.pointerType === 'mouse') {
      this.crosshair.move(this.areaAt(point) === 'plot' ? point : null);
    }
    if (!before) return;
    if (this.fingers.size === 2) {
      this.pinch(event.pointerId, before, point);
      return;
    }
    const isTapStill =
      !this.isUsed && Math.hypot(point.x - this.start.x, point.y - this.start.y) < TAP_RADIUS;
    // Returns without storing the point, so small movements add up against the start.
    if (isTapStill) return;
    clearTimeout(this.press);
    this.fingers.set(event.pointerId, point);
    if (!this.isUsed) {
      // The way until here decided that it is no tap: dropping it keeps the chart from jumping.
      this.isUsed = true;
      return;
    }
    this.drag(point.x - before.x, point.y - before.y, event);
  }

  private drag(x: number, y: number, { pointerType, timeStamp }: PointerEvent): void {
    const { chart } = this.chart;
    if (this.area === 'axis') {
      // The exponential makes equal ways up and down cancel out, wherever the drag began.
      this.chart.stretch({ zoom: Math.exp(y / 150) });
    } else if (this.area === 'time') {
      this.zoom(Math.exp(x / 200), this.chart.area().width);
    } else if (this.crosshair.isShown && pointerType !== 'mouse') {
      this.crosshair.moveBy(x, y);
    } else {
      const elapsed = Math.max(1, timeStamp - this.movedAt);
      // Smooths the speed, in pixels per millisecond, so one uneven event doesn't decide the
      // glide: two moves of 10 pixels in 10 milliseconds each give 0.7, then 0.91.
      this.speed = 0.7 * (x / elapsed) + 0.3 * this.speed;
      this.movedAt = timeStamp;
      if (x) chart.scrollByDistance(x);
      if (!this.chart.isFitted) this.chart.stretch({ shift: y / this.chart.area().height });
    }
  }

  /** Keeps what lies between the fingers between them. */
  private pinch(id: number, before: Point, point: Point): void {
    // Found for certain, as this runs only with two fingers down, one of which is the moving one.
    const [, other] = [...this.fingers].find(([each]) => each !== id)!;
    this.fingers.set(id, point);
    // The least distance keeps the factor from leaping when the fingers nearly touch.
    const distance = (finger: Point) =>
      Math.max(24, Math.hypot(finger.x - other.x, finger.y - other.y));
    // The middle between the fingers moves half as far as the one that moved.
    this.chart.chart.scrollByDistance((point.x - before.x) / 2);
    this.zoom(distance(point) / distance(before), (point.x + other.x) / 2);
  }

  private zoom(factor: number, x: number): void {
    const { chart } = this.chart;
    const { bar } = chart.getBarSpace();
    // Limits the bar's width first and derives the scale from the result: at 40 pixels, a factor
    // of 2 gives 47.9 / 40, about 1.2.
    const target = Math.min(47.9, Math.max(1.21, bar * factor));
    if (target !== bar) chart.zoomAtCoordinate(target / bar, { x, y: 0 });
  }

  private up(event: PointerEvent, isDone: boolean): void {
    clearTimeout(this.press);
    // While other fingers remain, the gesture goes on. Its speed is dropped, so lifting the
    // fingers of a pinch one by one starts no glide.
    if (!this.fingers.delete(event.pointerId) || this.fingers.size) {
      this.speed = 0;
      return;
    }
    // A cancelled pointer, as when the browser takes over to scroll the page, neither taps nor
    // glides.
    if (!isDone) return;
    if (!this.isUsed) this.tap(event);
    else if (this.area === 'plot' && event.timeStamp - this.movedAt < 60) this.glideOn();
  }

  private tap({ pointerType, timeStamp }: PointerEvent): void {
    if (this.area === 'axis') {
      const isDouble = timeStamp - this.tappedAxisAt < 350;
      // Forgetting the time after a double tap makes a third one start a new pair.
      this.tappedAxisAt = isDouble ? 0 : timeStamp;
      if (isDouble) {
        this.chart.fit();
        this.chart.redraw();
      }
      return;
    }
    if (this.area !== 'plot') return;
    const picksPrice = this.chart.config.enabled_features.includes('chart_crosshair_menu');
    if (pointerType !== 'mouse') {
      // For fingers, a tap first puts away a crosshair that is shown; a mouse goes straight on to
      // picking the price.
      if (this.crosshair.isShown) {
        this.crosshair.move(null);
        return;
      }
      if (!picksPrice) {
        this.isTracking = false;
        this.crosshair.move(this.start);
        return;
      }
    }
    // Taps below the price area have no price and do nothing.
    if (this.start.y < this.chart.area().height) this.onTap(this.chart.priceAt(this.start.y));
  }

  private glideOn(): void {
    let last = performance.now();
    const step = (now: number) => {
      // A late frame counts as 64 milliseconds at most, so the chart doesn't leap after a pause.
      const elapsed = Math.min(64, now - last);
      last = now;
      this.chart.chart.scrollByDistance(this.speed * elapsed);
      // Decay goes by elapsed time, not by frames, so the glide is about as long at any refresh
      // rate.
      this.speed *= Math.exp(-elapsed / GLIDE);
      if (Math.abs(this.speed) > 0.02) this.glide = requestAnimationFrame(step);
    };
    if (Math.abs(this.speed) > 0.1) this.glide = requestAnimationFrame(step);
  }

  private wheel(event: WheelEvent): void {
    event.preventDefault();
    cancelAnimationFrame(this.glide);
    const { deltaX, deltaY, ctrlKey, clientX, shiftKey } = event;
    // With shift held, a plain wheel scrolls sideways too, and its deltaY serves when deltaX is
    // zero.
    const isSideways = Math.abs(deltaX) > Math.abs(deltaY) || shiftKey;
    if (isSideways) this.chart.chart.scrollByDistance(-(deltaX || deltaY));
    else this.zoom(Math.exp(-deltaY / (ctrlKey ? 100 : 500)), clientX);
  }
}

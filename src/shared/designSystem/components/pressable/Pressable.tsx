import { use, useLayoutEffect, useRef, useState } from 'react';
import { type GestureResponderEvent, StyleSheet, type ViewStyle } from 'react-native';
import { afterPaint } from '#/platform/afterPaint';
import { contextRun } from '#/platform/asyncContext';
import { elementSize } from '#/platform/elementSize';
import { elementWorkingMark } from '#/platform/elementWorking';
import { globalStyleAdd } from '#/platform/globalStyle';
import { reducedMotion } from '#/platform/reducedMotion';
import { isChangedUnder, isUserActing } from '#/platform/touchPause';
import { hapticPlayPress } from '../../core/haptic/haptic';
import { ModalClosedError } from '../../core/modal/ModalClosedError';
import { Styles } from '../../core/style/Styles';
import { TAB_CONTEXT_DEFAULT, TabContext } from '../../core/TabContext';
import { ModalOpenerContext } from '../../store/modal/ModalProviderContext';
import {
  type PressIndication,
  type PressIndicationStyle,
  pressIndicationScale,
} from './pressIndication';
import { ReanimatedPressable, type ReanimatedPressableProps } from './ReanimatedPressable';

type PressHandler = (event: GestureResponderEvent) => unknown;

export type PressableProps = Omit<
  ReanimatedPressableProps,
  'onPress' | 'onLongPress' | 'indication'
> & {
  /** While a promise that it returns is pending, further presses are ignored. Until that, or an action, ends it is dimmed. */
  onPress?: PressHandler | null;
  onLongPress?: PressHandler | null;
  onPendingChange?: (pending: boolean) => void;
  /** Takes no presses for now, but keeps the focus, which a disabled control loses. */
  isBusy?: boolean;
  /** `null` for none at all. */
  pressIndication?: PressIndication | null;
  /** For a control that stands alone: touches count within 44 points around its centre. */
  isControl?: boolean;
};

/** How far a finger may move inside a tab pager and still press; further is a swipe. */
const PAGER_TOLERANCE = 12;

const HIT_AREA =
  '[data-hit]{overflow:visible!important}[data-hit]::before{content:"";position:absolute}';
globalStyleAdd(
  `${HIT_AREA}[data-hit=control]::before{left:50%;top:50%;width:max(100%,44px);height:max(100%,44px);transform:translate(-50%,-50%)}` +
    '[data-hit=slop]::before{inset:var(--hit-slop)}',
);

/** A mouse that is dragged over its label marks none of it, unless that is `selectable`. */
const styles = Styles.create({ pressed: { userSelect: 'none' } as ViewStyle });

function isPromise(value: unknown): value is Promise<unknown> {
  return typeof (value as Promise<unknown> | undefined)?.then === 'function';
}

/** Whoever handles the press tells of its failures. What it forgot must reach the user and the reports. */
async function failureTell(error: unknown): Promise<void> {
  if (error instanceof ModalClosedError) return;
  const { actionErrorReportOnce } = await import('#/shared/action/actionErrorReport');
  actionErrorReportOnce(error);
}

type Point = { pageX: number; pageY: number };
/** A long press that is told to its handler once it is certain. */
type Hold = { event: GestureResponderEvent; run: () => void };

/** The platform's own delay. */
const LONG_PRESS = 450;

function touchPoint({ nativeEvent }: GestureResponderEvent): Point | null {
  return nativeEvent.changedTouches[0] ?? null;
}

function isSwipe(from: Point | null, { nativeEvent }: GestureResponderEvent): boolean {
  const { pageX, pageY } = nativeEvent;
  return from !== null && Math.hypot(pageX - from.pageX, pageY - from.pageY) > PAGER_TOLERANCE;
}

function isRelease({ nativeEvent }: GestureResponderEvent): boolean {
  const { type } = nativeEvent as { type?: string };
  return type === 'touchend' || type === 'mouseup';
}

/** A press that is none comes from the keyboard or a screen reader. */
function isPointer({ nativeEvent }: GestureResponderEvent): boolean {
  return !!(nativeEvent as { detail?: number }).detail;
}

/** For no more milliseconds a finger lies on what it presses. */
const HOLD_MAX = 5_000;

/**
 * Gives what a finger meant: what the control did when it was touched, though it may have become another
 * row or price by itself since. The keyboard and screen readers press what is there.
 */
function useHandlerTouched<Handler>(handler: Handler): (event: GestureResponderEvent) => Handler {
  const shown = useRef([{ handler, since: Number.NEGATIVE_INFINITY }]);
  useLayoutEffect(() => {
    const now = performance.now();
    const since = isUserActing() ? Number.NEGATIVE_INFINITY : now;
    const oldest = shown.current.findLastIndex((each) => each.since < now - HOLD_MAX);
    shown.current = [...shown.current.slice(oldest), { handler, since }];
  }, [handler]);
  return (event) => {
    if (!isPointer(event)) return handler;
    const touched = shown.current.findLast(({ since }) => !isChangedUnder(since));
    return (touched ?? shown.current[0]!).handler;
  };
}

/** Browsers know no hit slop of their own, so it becomes a drawn area behind the content. */
function hitArea(hitSlop: PressableProps['hitSlop'], isControl: boolean | undefined) {
  if (hitSlop) {
    const {
      top = 0,
      right = 0,
      bottom = 0,
      left = 0,
    } = typeof hitSlop === 'number'
      ? { top: hitSlop, right: hitSlop, bottom: hitSlop, left: hitSlop }
      : hitSlop;
    const style = { '--hit-slop': `${-top}px ${-right}px ${-bottom}px ${-left}px` } as object;
    return { dataSet: { hit: 'slop' }, style };
  }
  return isControl ? { dataSet: { hit: 'control' } } : null;
}

/** The one touch target of the app: every button, badge, cell and row that can be tapped. */
export function Pressable({
  onPress,
  onLongPress,
  onPressIn,
  onPressOut,
  onTouchStart,
  onTouchEnd,
  onPendingChange,
  pressIndication = pressIndicationScale,
  isBusy = false,
  isControl,
  hitSlop,
  delayLongPress,
  disabled,
  style,
  ...props
}: PressableProps) {
  const opener = use(ModalOpenerContext);
  const isInPager = use(TabContext) !== TAB_CONTEXT_DEFAULT;
  const touchedAt = useRef<Point | null>(null);
  const isPending = useRef(false);
  const pendingEnd = useRef(Number.NEGATIVE_INFINITY);
  const isHeld = useRef(false);
  const hold = useRef<Hold | null>(null);
  const [indication, setIndication] = useState<PressIndicationStyle>();
  const handlerTouched = useHandlerTouched(isBusy ? null : onPress);

  const handle = (handler: PressHandler, event: GestureResponderEvent) => {
    hapticPlayPress();
    const result = contextRun(opener, () => handler(event));
    if (isPromise(result)) {
      const workingEnd = elementWorkingMark();
      const settle = () => {
        workingEnd();
        isPending.current = false;
        pendingEnd.current = performance.now();
        onPendingChange?.(false);
      };
      isPending.current = true;
      onPendingChange?.(true);
      result.then(settle, (error) => {
        settle();
        return failureTell(error);
      });
    }
  };

  // Before the press-in, which waits a moment in case the touch turns out to be a scroll.
  const handleTouchStart = (event: GestureResponderEvent) => {
    touchedAt.current = touchPoint(event);
    onTouchStart?.(event);
  };

  // A browser makes a click of it, which would close what the long press has opened under the finger.
  const handleTouchEnd = (event: GestureResponderEvent) => {
    if (isHeld.current && event.cancelable) event.preventDefault();
    isHeld.current = false;
    onTouchEnd?.(event);
  };

  const handlePressIn = (event: GestureResponderEvent) => {
    if (pressIndication && !reducedMotion()) {
      const { width, height } = elementSize(event.currentTarget);
      const { transform } = StyleSheet.flatten(style) ?? {};
      setIndication(pressIndication(Math.round(Math.max(width, height)), transform));
    }
    onPressIn?.(event);
  };

  const handlePress = (event: GestureResponderEvent) => {
    const from = isPointer(event) ? touchedAt.current : null;
    touchedAt.current = null;
    const handler = handlerTouched(event);
    const wasPending =
      isPending.current || (isPointer(event) && isChangedUnder(pendingEnd.current));
    if (handler && !isBusy && !wasPending && !(isInPager && isSwipe(from, event))) {
      handle(handler, event);
    }
  };

  // A busy phone may not have heard yet that the touch has ended, or become a scroll.
  const handleLongPress = (handler: PressHandler, event: GestureResponderEvent) => {
    const held = {
      event,
      run: () => {
        hold.current = null;
        isHeld.current = true;
        if (!isBusy && !isPending.current) handle(handler, event);
      },
    };
    hold.current = held;
    afterPaint(() => hold.current === held && held.run());
  };

  const handlePressOut = (event: GestureResponderEvent) => {
    const held = hold.current;
    hold.current = null;
    if (held && isRelease(event) && !isSwipe(held.event.nativeEvent, event)) {
      const isLong = event.timeStamp - held.event.timeStamp >= (delayLongPress ?? LONG_PRESS);
      if (isLong) held.run();
      else handlePress(event);
    }
    onPressOut?.(event);
  };

  const area = hitArea(hitSlop, isControl);
  const { dataSet } = props as { dataSet?: object };
  // A larger area around a control: a screen reader and the keyboard meet the control alone.
  const isAccessible = props.accessible !== false;
  return (
    <ReanimatedPressable
      accessibilityRole={onPress && isAccessible ? 'button' : undefined}
      aria-busy={isBusy || undefined}
      focusable={isAccessible}
      {...props}
      {...(area && { dataSet: { ...dataSet, ...area.dataSet } })}
      delayLongPress={delayLongPress}
      disabled={disabled}
      hitSlop={hitSlop}
      indication={disabled || !pressIndication ? undefined : indication}
      onLongPress={onLongPress ? (event) => handleLongPress(onLongPress, event) : undefined}
      onPress={onPress ? handlePress : undefined}
      onPressIn={handlePressIn}
      onPressOut={handlePressOut}
      onTouchEnd={onLongPress ? handleTouchEnd : onTouchEnd}
      onTouchStart={isInPager ? handleTouchStart : onTouchStart}
      style={[onPress && styles.pressed, style, area?.style]}
    />
  );
}

import { useEffect, useRef } from 'react';
import { type GestureResponderEvent, Pressable } from 'react-native';
import { inputIsFocused } from '#/platform/focusedInput';
import { keyboardDismiss } from '#/platform/keyboard';
import { Styles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { HIGHLIGHTS_HOLD_MIN_MS } from './highlightsSlideRules';

type HighlightsTapZonesProps = {
  /** Nothing on the page is for touching, so not even a text keeps a tap from it. */
  isOverPage: boolean;
  onBack: () => void;
  onNext: () => void;
  /** A finger rests on the page. */
  onPressedChange: (isPressed: boolean) => void;
  /** For so long that it is no tap any more. */
  onHeldChange: (isHeld: boolean) => void;
};

/** The page itself: a tap on its left third turns back, elsewhere on, and a finger that stays holds it. */
export function HighlightsTapZones({
  isOverPage,
  onBack,
  onNext,
  onPressedChange,
  onHeldChange,
}: HighlightsTapZonesProps) {
  const touch = useRef<{ at: number; isWriting: boolean; hold: ReturnType<typeof setTimeout> }>(
    null,
  );
  useEffect(() => () => clearTimeout(touch.current?.hold), []);

  const zone = (turn: () => void) => ({
    accessibilityRole: 'button' as const,
    delayPressIn: 0,
    // A busy phone calls timers late: the events know better how long the finger stayed.
    onPress: ({ timeStamp }: GestureResponderEvent) => {
      const { at = timeStamp, isWriting = false } = touch.current ?? {};
      touch.current = null;
      if (isWriting) keyboardDismiss();
      else if (timeStamp - at < HIGHLIGHTS_HOLD_MIN_MS) turn();
    },
    onPressIn: ({ timeStamp }: GestureResponderEvent) => {
      const hold = setTimeout(() => onHeldChange(true), HIGHLIGHTS_HOLD_MIN_MS);
      touch.current = { at: timeStamp, hold, isWriting: inputIsFocused() };
      onPressedChange(true);
    },
    onPressOut: () => {
      clearTimeout(touch.current?.hold);
      onPressedChange(false);
      onHeldChange(false);
    },
  });

  return (
    <>
      <Pressable
        {...zone(onNext)}
        accessibilityLabel={t('highlights.player.next')}
        style={[styles.zone, styles.next, isOverPage && styles.over]}
        testID="Highlights/Next"
      />
      <Pressable
        {...zone(onBack)}
        accessibilityLabel={t('highlights.player.back')}
        style={[styles.zone, styles.back, isOverPage && styles.over]}
        testID="Highlights/Back"
      />
    </>
  );
}

const styles = Styles.create({
  zone: { bottom: 0, cursor: 'auto', position: 'absolute', top: 0 },
  over: { zIndex: 1 },
  back: { left: 0, width: '33%' },
  next: { right: 0, width: '67%' },
});

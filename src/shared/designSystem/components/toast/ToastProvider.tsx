import CircleAlert from 'lucide-react-native/icons/circle-alert';
import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { type GestureResponderEvent, View } from 'react-native';
import { useStore } from 'zustand';
import { elementIsInSight } from '#/platform/elementIsInSight';
import { elementSize } from '#/platform/elementSize';
import { touchListen } from '#/platform/touchListen';
import { touchPause } from '#/platform/touchPause';
import { useApiSession } from '#/shared/api/core/session/SessionProvider';
import { MODAL_CLOSE_DURATION } from '../../core/modal/modalConstants';
import { Styles } from '../../core/style/Styles';
import type { ThemeColorName } from '../../core/theme/designSystemColor';
import type { IconDrawing } from '../icon/Icon';
import { useInsets } from '../insets/useInsets';
import { overlayTransition } from '../modal/sheetMotion';
import { TouchPause } from '../pressable/useTouchPause';
import { Toast } from './Toast';
import { type ToastMessage, type ToastType, toastStore, toastStoreEnd } from './toastStore';

type ToastLook = { color: ThemeColorName; textColor: ThemeColorName; TitleIcon?: IconDrawing };

const looks: Record<ToastType, ToastLook> = {
  error: { color: 'accentRed', textColor: 'accentWhite', TitleIcon: CircleAlert },
  info: { color: 'bgLayer3', textColor: 'textHead' },
  success: { color: 'accentGreen', textColor: 'accentWhite' },
  warning: { color: 'accentOrange', textColor: 'accentWhite' },
};

/** Milliseconds to read a toast while it is in sight: a moment to notice it, then as long as its text takes. */
function readingTime({ text, config }: ToastMessage): number {
  return Math.min(10_000, 3000 + 50 * (text.length + (config.title?.length ?? 0)));
}

/** So often it is looked whether it is. */
const LOOK_EVERY = 500;

/** Points that a finger pushes a toast up to send it away. */
const PUSH = 12;

/** Points of a screen's header: a notice, which stays, leaves its way back free. */
const HEADER = 48;

function ToastShown({ toast }: { toast: ToastMessage }) {
  // It stays until it could be read and a touch has shown that somebody is there.
  const isNotice = toast.subjects !== undefined;
  const view = useRef<View>(null);
  const touchY = useRef(0);
  const [isVisible, setIsVisible] = useState(false);
  const hide = () => setIsVisible(false);
  // A finger on its way to the header would send the toast away unread, whatever has brought it.
  useLayoutEffect(() => touchPause(view.current, TouchPause.Moving), []);

  useLayoutEffect(() => {
    // Measuring makes the browser take note of the place from which the toast comes.
    elementSize(view.current);
    setIsVisible(true);
  }, []);
  useEffect(() => {
    const hide = () => setIsVisible(false);
    if (toast.subjects?.length === 0) return hide();
    let unread = readingTime(toast);
    let isAlone = isNotice;
    const leave = () => {
      if (unread <= 0 && !isAlone) hide();
    };
    const timer = setInterval(() => {
      if (unread > 0 && elementIsInSight(view.current)) unread -= LOOK_EVERY;
      leave();
    }, LOOK_EVERY);
    const touchStop = touchListen(() => {
      isAlone = false;
      leave();
    });
    return () => {
      clearInterval(timer);
      touchStop();
    };
  }, [isNotice, toast]);
  useEffect(() => {
    if (!isVisible) {
      const timer = setTimeout(() => toastStoreEnd(toast.id), MODAL_CLOSE_DURATION);
      return () => clearTimeout(timer);
    }
  }, [isVisible, toast]);

  return (
    <View
      ref={view}
      onTouchMove={({ nativeEvent }: GestureResponderEvent) => {
        if (touchY.current - nativeEvent.pageY > PUSH) hide();
      }}
      onTouchStart={({ nativeEvent }: GestureResponderEvent) => {
        touchY.current = nativeEvent.pageY;
      }}
      role={toast.type === 'error' || toast.type === 'warning' ? 'alert' : 'status'}
      style={[
        styles.toast,
        isNotice && styles.notice,
        { transform: [{ translateY: isVisible ? '0%' : isNotice ? '-250%' : '-150%' }] },
        overlayTransition('transform', isVisible),
      ]}
      testID={`Toast/${toast.type}`}
    >
      <Toast {...looks[toast.type]} config={toast.config} onPress={hide} text={toast.text} />
    </View>
  );
}

/** Draws toasts above everything; mounted once, last at the app's root. */
export function ToastProvider() {
  const session = useApiSession();
  const { notices: all, toast } = useStore(toastStore);
  const notices = all.filter(({ account }) => !account || account === session?.externalId);
  const { safeArea } = useInsets();
  const paddingTop = safeArea.top + 8 + (notices.length > 0 ? HEADER : 0);
  return (
    <View pointerEvents="box-none" style={[styles.host, { paddingTop }]}>
      {notices.map((notice) => (
        <ToastShown key={notice.id} toast={notice} />
      ))}
      {toast && <ToastShown key={toast.id} toast={toast} />}
    </View>
  );
}

const styles = Styles.create({
  host: {
    ...Styles.absoluteFill,
    alignItems: 'center',
    gap: 8,
    overflow: 'hidden',
    paddingHorizontal: 16,
    zIndex: 1000,
  },
  toast: { maxWidth: 480, width: '100%' },
  // The toast below it leaves behind it.
  notice: { zIndex: 1 },
});

/*
 * Holds a request for a tour back until the screen can show it. `start` on the ref only stores the
 * request; an effect waits until nothing blocks the screen and a step is registered, then begins
 * after START_DELAY. A tour that is shown when the screen becomes blocked is stopped.
 */
import {
  type ReactNode,
  type RefObject,
  use,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useState,
} from 'react';
import { View } from 'react-native';
import { useIsLazy } from '#/shared/navigation/core/useIsLazy';
import { PinActiveContext } from '../../core/PinActiveContext';
import { uiComponentError } from '../../core/uiComponentError';
import { modalIsAnyPresented } from '../../store/modal/modalStore';
import { useTooltipContext } from './TooltipContext';
import type { TooltipHandle } from './tooltipTypes';

/** Milliseconds in which a screen comes to rest before its tour begins. */
const START_DELAY = 300;

type TooltipControllerProps = { children: ReactNode; ref: RefObject<TooltipHandle | null> };

/** Lets a tour begin only while its screen is in front and has something to show. */
export function TooltipController({ children, ref }: TooltipControllerProps) {
  const tour = useTooltipContext();
  if (!tour) throw uiComponentError('TooltipProvider', 'Controller');
  const { events, totalStepsNumber, visible } = tour;
  const isPinActive = use(PinActiveContext);
  const isLazy = useIsLazy();
  const isBlocked = isLazy || isPinActive;
  const isAllowed = !isBlocked && totalStepsNumber > 0;
  // An object rather than a name: asking twice for the same step is a new value and runs the
  // effect again.
  const [request, setRequest] = useState<{ stepName?: string } | null>(null);

  const begin = useEffectEvent((stepName?: string) => {
    setRequest(null);
    // The request is already dropped here, so a tour that meets a modal isn't tried again later. A
    // tour that is shown may be started anew in spite of its own modal.
    if (!modalIsAnyPresented() || visible) void tour.start(stepName);
  });
  useEffect(() => {
    if (request && isAllowed) {
      // If the screen is blocked during the delay, the timer is cleared but the request stays, and
      // the full delay runs again afterwards.
      const timer = setTimeout(() => begin(request.stepName), START_DELAY);
      return () => clearTimeout(timer);
    }
  }, [request, isAllowed]);

  const stop = () => {
    // Without this, a request that still waits would begin a tour after it was stopped.
    setRequest(null);
    tour.stop();
  };
  const stopBlocked = useEffectEvent(stop);
  useEffect(() => {
    if (isBlocked && visible) stopBlocked();
  }, [isBlocked, visible]);

  useImperativeHandle(ref, () => ({
    events,
    start: (stepName) => setRequest({ stepName }),
    stop,
  }));

  return <View style={{ flex: 1 }}>{children}</View>;
}

import {
  Children,
  createContext,
  type ReactNode,
  type RefObject,
  use,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { lazyPart } from '#/shared/other/core/lazyPart';
import { DrawingBoundary, type DrawingFailure } from '../result/DrawingBoundary';

const PartFailed = lazyPart(() => import('./ScreenPartFailed').then((m) => m.ScreenPartFailed));

/**
 * How many parts of a screen act on what the others show, as the buttons at its bottom do. Null outside
 * screens: a sheet stands or falls as a whole.
 */
const ScreenActsContext = createContext<RefObject<number> | null>(null);

/** For the shell of a screen, within the boundary that keeps its errors. */
export function ScreenActsProvider({ children }: { children: ReactNode }) {
  return <ScreenActsContext value={useRef(0)}>{children}</ScreenActsContext>;
}

/** Says that the caller acts on what its whole screen shows, so that nothing of it may be missing. */
export function useScreenActs(isActing = true): void {
  const actsRef = use(ScreenActsContext);
  useLayoutEffect(() => {
    if (!actsRef || !isActing) return;
    actsRef.current += 1;
    return () => {
      actsRef.current -= 1;
    };
  }, [actsRef, isActing]);
}

function PartFallback({ error, passOn, retry }: DrawingFailure) {
  const acts = use(ScreenActsContext);
  const [standsAlone, setStandsAlone] = useState(false);
  // By then, all of a screen that has just come has said what it is.
  useEffect(() => {
    if (acts?.current !== 0) return passOn();
    captureException(error);
    setStandsAlone(true);
  }, [acts, error, passOn]);
  return standsAlone ? <PartFailed onRetry={retry} /> : null;
}

/** A part of a screen that stands alone: when it can't be drawn, the others stay. */
export function ScreenPart({ children }: { children: ReactNode }) {
  if (!use(ScreenActsContext)) return children;
  return (
    <DrawingBoundary fallback={(failure) => <PartFallback {...failure} />} isUndecided>
      {children}
    </DrawingBoundary>
  );
}

/** Makes each of its children a part of its own. What scrolls down a screen is one already. */
export function ScreenParts({ children }: { children: ReactNode }) {
  if (!use(ScreenActsContext)) return children;
  return Children.map(children, (part) =>
    typeof part === 'object' && part ? <ScreenPart>{part}</ScreenPart> : part,
  );
}

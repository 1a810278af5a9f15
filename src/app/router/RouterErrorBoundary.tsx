import type { ReactNode } from 'react';
import { DrawingBoundary } from '#/shared/designSystem/components/result/DrawingBoundary';
import { lazyPart } from '#/shared/other/core/lazyPart';

const RouterError = lazyPart(() => import('./RouterError').then((module) => module.RouterError));

/** When an error stops the whole app, the user can start it anew. Screens and sheets keep their own. */
export function RouterErrorBoundary({ children }: { children: ReactNode }) {
  return <DrawingBoundary fallback={() => <RouterError />}>{children}</DrawingBoundary>;
}

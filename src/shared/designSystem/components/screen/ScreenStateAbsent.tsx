import { ScreenStateFailed } from './ScreenStateFailed';
import { ScreenStateLoading } from './ScreenStateLoading';

type ScreenStateAbsentProps = {
  /** What the screen waits for. */
  queries: readonly { data?: unknown; isError: boolean; refetch: () => unknown }[];
  /** Says what didn't load. */
  title: string;
  text?: string;
};

/** Stands for a screen whose data is on its way, or didn't come. */
export function ScreenStateAbsent({ queries, ...words }: ScreenStateAbsentProps) {
  const failed = queries.filter(({ data, isError }) => isError && data === undefined);
  if (failed.length === 0) return <ScreenStateLoading />;
  const retry = () => Promise.all(failed.map(({ refetch }) => refetch()));
  return <ScreenStateFailed onRetry={retry} {...words} />;
}

/*
 * Fills a simple result block with the error sign and a single retry button; callers can't replace
 * either, as `Result` and `children` are left out of the props.
 */
import { ButtonRetry } from '../button/ButtonRetry';
import { ResultSimple, type ResultSimpleProps } from './ResultSimple';
import { ResultError } from './results';

type LoadFailedProps = Omit<ResultSimpleProps, 'Result' | 'children'> & { onRetry: () => unknown };

/** Stands for data that didn't load. */
export function LoadFailed({ onRetry, ...props }: LoadFailedProps) {
  return (
    <ResultSimple Result={ResultError} {...props}>
      <ButtonRetry onPress={onRetry} />
    </ResultSimple>
  );
}

import { Skeleton } from '#/shared/designSystem';
import { MarketCellSkeleton } from '../market/MarketCellSkeleton';

const ROWS = Array.from({ length: 15 }, (_, index) => index);

/** Stands for a list of markets while they load. */
export function MarketsSkeleton() {
  return (
    <Skeleton style={{ flex: 1, overflow: 'hidden' }} testID="MarketsSkeleton">
      {ROWS.map((row) => (
        <MarketCellSkeleton key={row} />
      ))}
    </Skeleton>
  );
}

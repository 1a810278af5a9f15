import type { ComponentProps, ComponentType, ReactElement } from 'react';
import { BaseFlashList, type BaseFlashListProps, useInsets } from '#/shared/designSystem';
import type { MarketListRow } from '../../core/list/marketListRows';
import { MarketsSkeleton } from './MarketsSkeleton';

/** The list of the screen or sheet that the markets stand in. */
export type MarketListComponent = ComponentType<BaseFlashListProps<MarketListRow>>;

type MarketListProps = Pick<
  ComponentProps<typeof BaseFlashList<MarketListRow>>,
  'extraData' | 'onViewableItemsChanged' | 'renderItem' | 'scrollRef' | 'testID'
> & {
  List?: MarketListComponent;
  /** Absent while they load. */
  rows: MarketListRow[] | undefined;
  /** Stands in place of no rows. */
  empty: ReactElement;
  /** Stands below the last row. */
  footer?: ReactElement;
};

/** Rows kept ready beyond the view, in points: enough for a flick of the finger on a slow phone. */
const DRAW_DISTANCE = 1200;

/** Lets the last row come clear of the tab bar's coin. */
const END_SPACE = 32;

function marketKey({ market }: MarketListRow): string {
  return market;
}

/** Market rows, few of which exist at a time however many markets there are. */
export function MarketList({
  List = BaseFlashList,
  rows,
  empty,
  footer,
  ...props
}: MarketListProps) {
  const { bottom } = useInsets();
  if (!rows) return <MarketsSkeleton />;
  return (
    <List
      {...props}
      ListEmptyComponent={empty}
      ListFooterComponent={footer}
      contentContainerStyle={{ paddingBottom: bottom + END_SPACE }}
      data={rows}
      drawDistance={DRAW_DISTANCE}
      keyExtractor={marketKey}
      withRefresh
    />
  );
}

import type { BaseFlashListProps } from './BaseFlashList';

export type NestedFlashListProps<Item> = BaseFlashListProps<Item> & {
  /** The page's number within the nested scroll. */
  index: number;
};

/** A recycled list that scrolls on with the nested scroll around it. */
export function NestedFlashList<Item>(_props: NestedFlashListProps<Item>): React.ReactNode {
  throw new Error('not built yet');
}

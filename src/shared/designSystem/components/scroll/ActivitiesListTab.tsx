// The list and the empty state that the tabs of the user's activities share.
import type { ReactNode } from 'react';
import { View } from 'react-native';
import {
  BaseFlashList,
  type BaseFlashListProps,
  ResultSimple,
  type ResultSimpleProps,
  ScreenStateLoading,
  SPACE,
  useInsets,
} from '#/shared/designSystem';

/**
 * The caller's `style` comes last and can replace the margin.
 */
export function ActivitiesEmpty({ style, ...props }: Omit<ResultSimpleProps, 'Result'>) {
  return <ResultSimple {...props} style={[{ marginTop: SPACE.l }, style]} />;
}

type ActivitiesListTabProps<Item> = Pick<
  BaseFlashListProps<Item>,
  'keyExtractor' | 'onEndReached' | 'onViewableItemsChanged' | 'renderItem'
> & {
  data: readonly Item[];
  empty: ReactNode;
  footer?: ReactNode;
  isLoading: boolean;
  /** Each row keeps clear of the screen's sides itself. */
  noHorizontalPadding?: boolean;
};

/**
 * Loading is asked about before emptiness, so no rows yet shows the loader and not `empty`.
 * Neither of the two draws `footer`.
 */
export function ActivitiesListTab<Item>({
  empty,
  footer,
  isLoading,
  noHorizontalPadding,
  ...list
}: ActivitiesListTabProps<Item>) {
  // Stands above the early returns, since hooks must run in the same order on every drawing.
  const { left, right, safeArea } = useInsets();
  if (isLoading) return <ScreenStateLoading />;
  if (list.data.length === 0) return empty;
  // The footer is the list's sibling and doesn't scroll with the rows. The side insets are left
  // out where rows bring their own.
  return (
    <View style={{ flex: 1 }}>
      <BaseFlashList
        {...list}
        contentContainerStyle={[
          { paddingBottom: safeArea.bottom + SPACE.l, paddingTop: SPACE.l },
          !noHorizontalPadding && { paddingLeft: left, paddingRight: right },
        ]}
        onEndReachedThreshold={0.5}
        withRefresh
      />
      {footer}
    </View>
  );
}

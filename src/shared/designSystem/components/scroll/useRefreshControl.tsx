import { type JSX, use, useState } from 'react';
import type { ViewStyle } from 'react-native';
import { QueryContext } from '#/shared/api/core/query/QueryContext';
import { HeaderHeightContext } from '#/shared/navigation/core/headerContexts';
import { hapticPlay } from '../../core/haptic/haptic';
import { ScreenContext } from '../screen/ScreenContext';
import { RefreshControl } from './RefreshControl';

/**
 * The control that refreshes what the screen shows when the user pulls it down; null where no query
 * provider encloses the caller. A scroll view draws it as the last child of its content.
 */
export function useRefreshControl(contentContainerStyle?: ViewStyle): JSX.Element | null {
  const queries = use(QueryContext);
  const isHeaderOverlay = use(ScreenContext)?.isHeaderOverlay ?? false;
  const headerHeight = use(HeaderHeightContext) ?? 0;
  const [isRefreshing, setIsRefreshing] = useState(false);

  if (!queries) return null;

  const refresh = async () => {
    setIsRefreshing(true);
    hapticPlay('soft');
    await queries.refresh().finally(() => setIsRefreshing(false));
  };

  const paddingTop = contentContainerStyle?.paddingTop;
  return (
    <RefreshControl
      isRefreshing={isRefreshing}
      offset={
        (typeof paddingTop === 'number' ? paddingTop : 0) + (isHeaderOverlay ? headerHeight : 0)
      }
      onRefresh={refresh}
    />
  );
}

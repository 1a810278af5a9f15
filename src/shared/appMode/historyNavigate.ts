import { isLiteMode } from '#/shared/appMode/isLiteMode';
import { liteHistoryTargetFromButton } from '#/shared/appMode/liteHistoryTarget';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';

export type HistoryRouteParams = {
  tab?: string;
  subTab?: string;
  /** Narrows the list to one market. */
  filterMarket?: string;
  /** Going back then asks whether to stay in the pro app. */
  fromLiteHistory?: boolean;
};

/** Opens the history of the presentation in force. */
export function historyNavigate(navigation: StackNavigation, params?: HistoryRouteParams) {
  if (isLiteMode()) {
    const target = liteHistoryTargetFromButton(params?.subTab);
    navigation.navigate('LiteHistory', target, { pop: true });
  } else {
    navigation.navigate('History', params);
  }
}

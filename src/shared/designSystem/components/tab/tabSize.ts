import type { ViewStyle } from 'react-native';
import { TOUCH_AREA_MIN } from '../../core/theme/tokens';
import type { TextVariant } from '../text/textVariantToStyle';

export type TabSize = 's' | 'm' | 'l' | 'xl';

type TabMeasures = {
  borderRadius: number;
  gap: number;
  minHeight: number;
  paddingHorizontal: number;
  paddingVertical?: number;
};

const measures: Record<TabSize, TabMeasures> = {
  s: { borderRadius: 4, gap: 4, minHeight: 24, paddingHorizontal: 6 },
  m: { borderRadius: 6, gap: 6, minHeight: 32, paddingHorizontal: 8 },
  l: { borderRadius: 6, gap: 8, minHeight: 40, paddingHorizontal: 12, paddingVertical: 4 },
  xl: { borderRadius: 8, gap: 8, minHeight: 48, paddingHorizontal: 12, paddingVertical: 4 },
};

const titles: Record<TabSize, TextVariant> = { s: 'body-s', m: 'body', l: 'body', xl: 'body-l' };

export function tabHeight(size: TabSize): number {
  return measures[size].minHeight;
}

/** The box of a tab; a row without a size gives its tabs no measures at all. */
export function tabStyle(size?: TabSize): ViewStyle {
  return { alignItems: 'center', flexDirection: 'row', ...(size && measures[size]) };
}

/** What a row adds above and below its tabs so that a finger hits them. */
export function tabTouchMargin(size: TabSize): number {
  return Math.max(0, (TOUCH_AREA_MIN - tabHeight(size)) / 2);
}

export function tabBorderRadius(size?: TabSize): number | undefined {
  return size && measures[size]?.borderRadius;
}

export function tabTitleVariant(size?: TabSize): TextVariant | undefined {
  return size && titles[size];
}

export function tabCounterSize(size?: TabSize): 's' | 'm' {
  return size === 's' || size === 'm' ? 's' : 'm';
}

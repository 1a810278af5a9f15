/*
 * Draws bordered tabs of equal share whose colours follow both selection and touch. The cell reads
 * the selected key from the row and the pressed state from `useIsPressed`, turns them into colours
 * and leaves the rest to `TabInternal`.
 */
import { use } from 'react';
import type { ViewStyle } from 'react-native';
import { useTheme } from '../../core/style/StyleScope';
import { Styles } from '../../core/style/Styles';
import { COLOR_TRANSPARENT } from '../../core/theme/color';
import type { Theme } from '../../core/theme/theme';
import { useIsPressed } from '../pressable/useIsPressed';
import { TabContext } from './TabContext';
import { TabInternal } from './TabInternal';
import type { TabContainerProps, TabProps } from './tabFamily';

/**
 * A zero basis with growth replaces the basis that `TabInternal` sets, so the cells divide the row
 * even without `shouldStretchHorizontal`.
 */
const styles = Styles.create({
  cell: {
    alignItems: 'center',
    borderWidth: 1,
    flexBasis: 0,
    flexGrow: 1,
    justifyContent: 'center',
  },
});

/**
 * A press changes only the border and outranks selection there: a selected, pressed cell keeps its
 * blue background but takes `linkHover` as its border.
 */
function cellColors(isSelected: boolean, isPressed: boolean, { color }: Theme): ViewStyle {
  const idle = isSelected ? color.link : color.border;
  return {
    backgroundColor: isSelected ? color.accentBlueA10 : COLOR_TRANSPARENT,
    borderColor: isPressed ? color.linkHover : idle,
  };
}

/**
 * The caller's press handlers are taken out of `props` and given to `useIsPressed`; the handlers
 * it returns go on the cell in their place.
 */
function TabRadioCell({ value, style, onPressIn, onPressOut, ...props }: TabProps) {
  const row = use(TabContext);
  if (!row) throw new Error('TabRadio can only be used inside TabRadio.Container');
  const theme = useTheme();
  const [isPressed, pressHandlers] = useIsPressed({ onPressIn, onPressOut });
  return (
    <TabInternal
      value={value}
      {...props}
      {...pressHandlers}
      style={[styles.cell, cellColors(row.selectedValue === value, isPressed, theme), style]}
    />
  );
}

/**
 * Size `l` is a default that the caller's props can replace.
 */
function Container<Value extends string>(props: TabContainerProps<Value>) {
  return <TabInternal.Container gap={8} size="l" {...props} />;
}

/** Bordered tabs for one of a few options. */
export const TabRadio = Object.assign(TabRadioCell, {
  Container,
  Title: TabInternal.Title,
  Counter: TabInternal.Counter,
  TextBlock: TabInternal.TextBlock,
  Dot: TabInternal.Dot,
});

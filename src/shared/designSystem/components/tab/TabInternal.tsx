/*
 * Draws a row of tabs that scrolls sideways, for the kinds of tabs to build on. The container owns
 * no selection: it puts the selected key, the measures and the callbacks into `TabContext`. A cell
 * compares its value with that key, reports presses through `onSelect` and has itself brought into
 * view when it becomes selected. It passes the outcome to its title through a second context,
 * while titles and counters take their size from the row.
 */
import { createContext, use, useLayoutEffect, useRef } from 'react';
import { type DimensionValue, ScrollView, View } from 'react-native';
import { useTheme } from '../../core/style/StyleScope';
import { Styles } from '../../core/style/Styles';
import { TOUCH_AREA_MIN } from '../../core/theme/tokens';
import { Counter } from '../counter/Counter';
import { Pressable } from '../pressable/Pressable';
import { Text, type TextProps } from '../text/Text';
import { TabContext } from './TabContext';
import type { TabContainerProps, TabCounterProps, TabProps, TabTextBlockProps } from './tabFamily';
import { tabCounterSize, tabHeight, tabStyle, tabTitleVariant, tabTouchMargin } from './tabSize';
import { useTabLayout } from './useTabLayout';

/** Whether the enclosing tab is the selected one. */
const TabSelectedContext = createContext(false);

/** Between tabs, unless their kind sets another distance. */
const GAP = 4;

/**
 * Made once for each size, so that a cell only looks up its box by the size of its row.
 */
const sizes = Styles.create({
  s: tabStyle('s'),
  m: tabStyle('m'),
  l: tabStyle('l'),
  xl: tabStyle('xl'),
});

/**
 * `cellStretched` has to follow the inline basis in the cell's style list, since the later
 * `flexBasis` wins.
 */
const styles = Styles.create({
  cell: { flexShrink: 0, justifyContent: 'center', minWidth: 'max-content' as DimensionValue },
  cellStretched: { flexBasis: 0, flexGrow: 1 },
  row: { flexGrow: 0, flexShrink: 1 },
  content: { minWidth: '100%' },
  tabs: { flexDirection: 'row', flexGrow: 1 },
  textBlock: { flexShrink: 1 },
  dot: { borderRadius: 3, height: 6, width: 6 },
});

/**
 * The row is required, as there would be no one to report a press to. `onPress` is set after the
 * spread props, so selecting can't be replaced by the caller.
 */
function TabCell({ value, style, children, ...props }: TabProps) {
  const row = use(TabContext);
  if (!row) throw new Error('A tab can only be used inside the container of its kind');
  const { gap, size, isStretched, tabShow, onSelect } = row;
  const isSelected = row.selectedValue === value;
  const tab = useRef<View>(null);
  // Runs on mount too, so a tab that starts out selected is scrolled to at once. A tab that loses
  // the selection does nothing.
  useLayoutEffect(() => {
    if (isSelected) tabShow(tab.current);
  }, [isSelected, tabShow]);
  const margin = tabTouchMargin(size);
  // Neighbours share the gap between them: with a gap of 4 each reaches 2 to either side, and the
  // areas meet without overlapping. The basis of `TOUCH_AREA_MIN - gap` plus these two halves
  // makes `TOUCH_AREA_MIN` again.
  return (
    <Pressable
      accessibilityRole="tab"
      aria-selected={isSelected}
      hitSlop={{ bottom: margin, left: gap / 2, right: gap / 2, top: margin }}
      {...props}
      onPress={() => onSelect(value)}
      ref={tab}
      style={[
        sizes[size],
        styles.cell,
        // A short title leaves less than a finger needs.
        { flexBasis: TOUCH_AREA_MIN - gap },
        isStretched && styles.cellStretched,
        style,
      ]}
    >
      <TabSelectedContext value={isSelected}>{children}</TabSelectedContext>
    </Pressable>
  );
}

function Container<Value extends string>({
  selectedValue,
  onValueChange,
  onSelectedPress,
  size = 'm',
  shouldStretchHorizontal = false,
  gap = GAP,
  style,
  contentContainerStyle,
  children,
  ...props
}: TabContainerProps<Value> & { gap?: number }) {
  const { scrollView, tabShow } = useTabLayout();
  // The touch margin is padding inside the scroll view and a negative margin outside it. The tabs'
  // touch areas thus lie within the scroll view, while the row takes no more height than its tabs.
  // Half a gap does the same at the sides: at 4, padding 2 and margin -2.
  const margin = tabTouchMargin(size);
  // A press on the selected tab never reaches `onValueChange`. The cast holds as long as the tabs
  // inside use the keys of `Value`, because the context carries plain strings.
  const onSelect = (value: string) => {
    if (value === selectedValue) onSelectedPress?.();
    else onValueChange(value as Value);
  };
  return (
    <View style={[styles.row, { minHeight: tabHeight(size) }, style]}>
      <ScrollView
        accessibilityRole="tablist"
        horizontal
        keyboardShouldPersistTaps="handled"
        showsHorizontalScrollIndicator={false}
        {...props}
        contentContainerStyle={[
          styles.content,
          { paddingHorizontal: gap / 2, paddingVertical: margin },
        ]}
        ref={scrollView}
        style={{ marginHorizontal: -gap / 2, marginVertical: -margin }}
      >
        <View style={[styles.tabs, { gap }, contentContainerStyle]}>
          <TabContext
            value={{
              selectedValue,
              gap,
              size,
              isStretched: shouldStretchHorizontal,
              onSelect,
              tabShow,
            }}
          >
            {children}
          </TabContext>
        </View>
      </ScrollView>
    </View>
  );
}

/**
 * Outside a tab it takes the unselected colour, and outside a row it passes no variant. The
 * caller's props come last and override both.
 */
function Title(props: TextProps) {
  const isSelected = use(TabSelectedContext);
  return (
    <Text
      color={isSelected ? 'textHead' : 'text'}
      font="InterMedium"
      variant={tabTitleVariant(use(TabContext)?.size)}
      {...props}
    />
  );
}

/**
 * Sizes `s` and `m` give a small counter; `l`, `xl` and a missing row give the `m` one.
 */
function TabCounter(props: TabCounterProps) {
  return <Counter size={tabCounterSize(use(TabContext)?.size)} {...props} />;
}

/**
 * Only an undefined `subTitle` leaves out the second line; null or an empty string still draws its
 * text element.
 */
function TextBlock({ title, subTitle, style }: TabTextBlockProps) {
  return (
    <View style={[styles.textBlock, style]}>
      <Title numberOfLines={1}>{title}</Title>
      {subTitle !== undefined && (
        <Text color="textHint" numberOfLines={1} variant="body-s">
          {subTitle}
        </Text>
      )}
    </View>
  );
}

/** The mark of something new behind a tab. */
function Dot() {
  return <View style={[styles.dot, { backgroundColor: useTheme().color.accentRed }]} />;
}

/** What all kinds of tabs share: the cell, its row and its parts. */
export const TabInternal = Object.assign(TabCell, {
  Container,
  Title,
  Counter: TabCounter,
  TextBlock,
  Dot,
});

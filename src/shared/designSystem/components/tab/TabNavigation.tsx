/*
 * Draws tabs with a line along the bottom of the selected one. Each cell keeps its line mounted
 * and changes only the line's style, which gives the transition two states to move between. The
 * row and the press handling are those of `TabInternal`, with a wider gap and size `l` to start
 * from.
 */
import { use } from 'react';
import { View } from 'react-native';
import { motion } from '../../core/style/motion';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import { TabContext } from './TabContext';
import { TabInternal } from './TabInternal';
import type { TabContainerProps, TabProps } from './tabFamily';

/** Between the tabs, whose titles start at the margin of the screen. */
const GAP = 20;

/**
 * Hidden, the line is transparent and 0.4 of its width, so it fades and widens on selection. The
 * cell's zero padding overrides the 12 of size `l`, which would push the titles inwards.
 */
const sheet = Styles.create(({ theme }) => ({
  line: {
    backgroundColor: theme.color.link,
    borderRadius: 1,
    bottom: 0,
    height: 2,
    left: 0,
    position: 'absolute',
    right: 0,
    ...motion({ transitionProperty: 'transform, opacity', transitionDuration: '200ms' }),
  },
  cell: { paddingHorizontal: 0 },
  lineHidden: { opacity: 0, transform: [{ scaleX: 0.4 }] },
}));

function TabNavigationCell({ children, style, ...props }: TabProps) {
  const styles = useStyles(sheet);
  const isSelected = use(TabContext)?.selectedValue === props.value;
  return (
    <TabInternal {...props} style={[styles.cell, style]}>
      {children}
      <View style={[styles.line, !isSelected && styles.lineHidden]} />
    </TabInternal>
  );
}

/**
 * The caller's props follow the defaults, so another `size` wins over `l`.
 */
function Container<Value extends string>(props: TabContainerProps<Value>) {
  return <TabInternal.Container gap={GAP} size="l" {...props} />;
}

/** The tabs at the top of a screen, each with a page of its own. */
export const TabNavigation = Object.assign(TabNavigationCell, {
  Container,
  Title: TabInternal.Title,
  Counter: TabInternal.Counter,
});

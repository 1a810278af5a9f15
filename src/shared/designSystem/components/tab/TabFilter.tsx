/*
 * Draws a tab that shows its selection by a filled background and leaves presses, measures and
 * scrolling to `TabInternal`. The fill comes before the caller's style, which can therefore
 * replace it.
 */
import { use } from 'react';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import { TabContext } from './TabContext';
import { TabInternal } from './TabInternal';
import type { TabProps } from './tabFamily';

const sheet = Styles.create(({ theme }) => ({
  selected: { backgroundColor: theme.color.bgLayer3 },
}));

function TabFilterCell({ style, ...props }: TabProps) {
  const styles = useStyles(sheet);
  // Outside a row this is merely false; the error comes from `TabInternal`, which needs the row.
  const isSelected = use(TabContext)?.selectedValue === props.value;
  return <TabInternal {...props} style={[isSelected && styles.selected, style]} />;
}

/** Tabs that filter a list or choose a view inside a screen. */
export const TabFilter = Object.assign(TabFilterCell, {
  Container: TabInternal.Container,
  Title: TabInternal.Title,
  Counter: TabInternal.Counter,
});

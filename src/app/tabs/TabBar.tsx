/*
 * Draws one cell per route of the tab navigator and turns presses into navigation. TabBar picks
 * the layout: a column of icons when useNavigationTabBarSide gives a side, otherwise a row with
 * labels above the bottom inset. Both share TabBarCells, which takes the button from the route's
 * options, emits the press as an event and switches tabs only if no listener objects.
 */
import { CommonActions } from '@react-navigation/native';
import { View } from 'react-native';
import { Pressable, Styles, Text, useInsets, useStyles } from '#/shared/designSystem';
import { textBeside } from '#/shared/designSystem/core/style/textBeside';
import { NavigationTabBarColumn } from '#/shared/navigation/tab/NavigationTabBarColumn';
import type { TabBarProps } from '#/shared/navigation/tab/TabScreenOptions';
import {
  TAB_BAR_SIDE_CELL_SIZE,
  TAB_BAR_SIDE_PADDING,
  TAB_BAR_SIDE_WIDTH,
} from '#/shared/navigation/tab/tabBarConstants';
import { useNavigationTabBarSide } from '#/shared/navigation/tab/useNavigationTabBarSide';
import { TAB_BAR_HEIGHT } from './tabBarStyles';

type TabBarCellsProps = TabBarProps & { isColumn: boolean };

function TabBarCells({ state, descriptors, navigation, isColumn }: TabBarCellsProps) {
  const styles = useStyles(sheet);
  return state.routes.map((route, index) => {
    // A route without its own button falls back to a plain Pressable, which shows just the label
    // in the row and nothing visible in the column.
    const { title, tabBarButton: Button = Pressable } = descriptors[route.key]!.options;
    const isFocused = index === state.index;

    const handlePress = () => {
      const event = navigation.emit({
        type: 'tabPress',
        target: route.key,
        canPreventDefault: true,
      });
      // A press on the open tab still emits its event, so listeners can react, but dispatches
      // nothing. A listener that calls preventDefault stops the switch as well.
      if (!isFocused && !event.defaultPrevented) {
        const action = CommonActions.navigate(route.name, route.params);
        // The target ties the action to this tab navigator, so no other navigator handles it by a
        // matching route name.
        navigation.dispatch({ ...action, target: state.key });
      }
    };

    // The label is set on the button because the column shows no text; in the row the visible text
    // is hidden from screen readers, so that the title isn't read twice.
    return (
      <Button
        accessibilityLabel={title}
        accessibilityRole="tab"
        aria-selected={isFocused}
        key={route.key}
        onLongPress={() => {
          navigation.emit({ type: 'tabLongPress', target: route.key });
        }}
        onPress={handlePress}
        style={isColumn ? styles.columnCell : styles.cell}
        testID={`Tab/${route.name}`}
      >
        {!isColumn && (
          <Text
            aria-hidden
            color={isFocused ? 'textHead' : 'iconSecondary'}
            font="InterMedium"
            numberOfLines={1}
            style={textBeside(11, 14)}
            variant="body-xs"
          >
            {title}
          </Text>
        )}
      </Button>
    );
  });
}

/** The pro app's tabs: at the bottom, or in a wide side inset where the screen has one. */
export function TabBar(props: TabBarProps) {
  const styles = useStyles(sheet);
  const side = useNavigationTabBarSide();
  const { bottom } = useInsets().safeArea;
  return side ? (
    <NavigationTabBarColumn side={side} style={styles.column}>
      <TabBarCells {...props} isColumn />
    </NavigationTabBarColumn>
  ) : (
    <View role="tablist" style={[styles.bar, { paddingBottom: bottom }]}>
      <View style={styles.cells}>
        <TabBarCells {...props} isColumn={false} />
      </View>
    </View>
  );
}

/**
 * The cells share the row equally up to this width: five tabs get 78 each on a screen 390 wide,
 * and 112 each from 560 on, where the row stays centred while the bar's background spans the full
 * width.
 */
const CELLS_WIDTH_MAX = 560;

/**
 * The bottom inset is padding on the bar, outside the cells' fixed height, so it makes the bar
 * taller without squeezing the buttons.
 */
const sheet = Styles.create(({ theme }) => ({
  bar: {
    backgroundColor: theme.color.bgLayer1,
    borderTopColor: theme.color.bgLayer2,
    borderTopWidth: 1,
  },
  cells: {
    alignSelf: 'center',
    flexDirection: 'row',
    height: TAB_BAR_HEIGHT,
    maxWidth: CELLS_WIDTH_MAX,
    width: '100%',
  },
  cell: { alignItems: 'center', flex: 1, gap: 3, justifyContent: 'center' },
  column: {
    backgroundColor: theme.color.bgLayer1,
    borderRadius: TAB_BAR_SIDE_WIDTH / 2,
    padding: TAB_BAR_SIDE_PADDING,
    ...theme.shadow.m,
  },
  columnCell: {
    alignItems: 'center',
    height: TAB_BAR_SIDE_CELL_SIZE,
    justifyContent: 'center',
  },
}));

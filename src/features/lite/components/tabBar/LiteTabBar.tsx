/*
 * Draws the tab bar of the lite app, as a floating row at the bottom or as a column when
 * useNavigationTabBarSide gives a side. The routes and the selected index come from the
 * navigator's state; the bar keeps none of its own. A press travels up as an index from the button
 * through the list of items to the handler in LiteTabBar, which emits tabPress and then navigates
 * unless a listener objects. The buy button is not a tab: it opens the Convert screen through
 * useNavigation.
 */
import ChartPie from 'lucide-react-native/icons/chart-pie';
import Compass from 'lucide-react-native/icons/compass';
import House from 'lucide-react-native/icons/house';
import PiggyBank from 'lucide-react-native/icons/piggy-bank';
import Plus from 'lucide-react-native/icons/plus';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { liteCaptureTabsWalletClick } from '#/shared/appMode/liteCapture';
import {
  colorWithOpacity,
  Icon,
  type IconDrawing,
  Pressable,
  SPACE,
  Styles,
  Text,
  useInsets,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { ConvertType } from '#/shared/navigation/routeValues/ConvertType';
import { NavigationTabBarColumn } from '#/shared/navigation/tab/NavigationTabBarColumn';
import type { TabBarProps } from '#/shared/navigation/tab/TabScreenOptions';
import {
  TAB_BAR_SIDE_CELL_SIZE,
  TAB_BAR_SIDE_PADDING,
} from '#/shared/navigation/tab/tabBarConstants';
import { useNavigationTabBarSide } from '#/shared/navigation/tab/useNavigationTabBarSide';
import { LiteGlass } from '../LiteSurfaces';
import { LITE_BUY_SIZE, liteTabBarHeight } from './useLiteTabBarHeight';

/**
 * Keyed by the name of the route. The value type includes undefined, so the compiler makes a
 * lookup deal with names that are not listed.
 */
const ICONS: Record<string, IconDrawing | undefined> = {
  LiteBalance: ChartPie,
  LiteEarn: PiggyBank,
  LiteExplore: Compass,
};

/**
 * LiteEarn gives the piggy bank; a route without an entry gets the house, so a new tab shows the
 * house until it is added to ICONS.
 */
function liteTabIcon(routeKey: string): IconDrawing {
  return ICONS[routeKey] ?? House;
}

type LiteTabBarButtonProps = {
  iconOnly?: boolean;
  onPress: () => void;
  /** The name of the tab's route. */
  routeKey: string;
  selected: boolean;
  style?: StyleProp<ViewStyle>;
  title: string;
};

/**
 * The title is the accessibility label of the whole button, so a tab is announced by name even
 * when just its icon is drawn. The visible text is hidden from screen readers, as it would repeat
 * that label.
 */
function LiteTabBarButton(props: LiteTabBarButtonProps) {
  const { iconOnly = false, onPress, routeKey, selected, style, title } = props;
  const styles = useStyles(sheet);
  const color = selected ? 'iconPrimary' : 'iconSecondary';
  return (
    <Pressable
      accessibilityLabel={title}
      accessibilityRole="tab"
      aria-selected={selected}
      onPress={onPress}
      style={[styles.button, selected && styles.selected, style]}
      testID={`Tab/${routeKey}`}
    >
      <Icon color={color} Icon={liteTabIcon(routeKey)} />
      {!iconOnly && (
        <Text adjustsFontSizeToFit aria-hidden color={color} numberOfLines={1} variant="body-xs">
          {title}
        </Text>
      )}
    </Pressable>
  );
}

type LiteTabBarItemsProps = {
  items: readonly { routeKey: string; title: string }[];
  onSelect: (index: number) => void;
  selectedIndex: number;
  style?: StyleProp<ViewStyle>;
  vertical?: boolean;
};

/**
 * The items must stay in the order of the navigator's routes, because a press reports the position
 * and not the route. The vertical layout drops the names and gives each cell a fixed height.
 */
function LiteTabBarItems(props: LiteTabBarItemsProps) {
  const { items, onSelect, selectedIndex, style, vertical = false } = props;
  const styles = useStyles(sheet);
  return (
    <LiteGlass
      role="tablist"
      style={[styles.items, styles.veil, vertical && styles.itemsVertical, style]}
    >
      {items.map(({ routeKey, title }, index) => (
        <LiteTabBarButton
          iconOnly={vertical}
          key={routeKey}
          onPress={() => onSelect(index)}
          routeKey={routeKey}
          selected={index === selectedIndex}
          style={vertical ? styles.cellVertical : styles.cell}
          title={title}
        />
      ))}
    </LiteGlass>
  );
}

/**
 * There is no text beside the plus, so the accessibility label is what names this button to a
 * screen reader.
 */
function LiteTabBarBuyButton({ onPress }: { onPress: () => void }) {
  const styles = useStyles(sheet);
  return (
    <LiteGlass style={[styles.buy, styles.veil]}>
      <Pressable
        accessibilityLabel={t('lite.buy')}
        onPress={onPress}
        style={styles.buyFill}
        testID="LiteBuy"
      >
        <Icon color="link" Icon={Plus} size={28} />
      </Pressable>
    </LiteGlass>
  );
}

/** The four lite tabs and the way to buy, floating over the screen in front. */
export function LiteTabBar({ descriptors, navigation, state }: TabBarProps) {
  const stack = useNavigation();
  const side = useNavigationTabBarSide();
  const { bottom } = useInsets().safeArea;
  const styles = useStyles(sheet);

  const handleSelect = (index: number) => {
    const route = state.routes[index];
    if (!route) return;
    // Counted before the event is emitted, so a press on the tab that is already open, or one that
    // a listener cancels, is counted too.
    if (route.name === 'LiteBalance') liteCaptureTabsWalletClick();
    // A custom tab bar has to emit this event itself. It is sent for the current tab as well, so a
    // screen can react to a second press on its own tab.
    const event = navigation.emit({
      type: 'tabPress',
      target: route.key,
      canPreventDefault: true,
    });
    // With index 1 open, a press on 1 emits the event and stops there; a press on 2 navigates,
    // unless a listener has called preventDefault.
    if (index !== state.index && !event.defaultPrevented) navigation.navigate(route.name);
  };
  // In the row the items take the width that the buy button leaves, and their height follows the
  // text size: 60 at scale 1, 67 at scale 1.5 (60 + 14 * 0.5), and still 60 at scale 0.8. At the
  // side no such style is passed and the cells set the height. A route without a title shows its
  // name.
  const items = (
    <LiteTabBarItems
      items={state.routes.map(({ key, name }) => ({
        routeKey: name,
        title: descriptors[key]!.options.title ?? name,
      }))}
      onSelect={handleSelect}
      selectedIndex={state.index}
      style={!side && { flex: 1, height: liteTabBarHeight() }}
      vertical={!!side}
    />
  );
  const buy = (
    <LiteTabBarBuyButton onPress={() => stack.navigate('Convert', { type: ConvertType.Buy })} />
  );

  // In the floating layout box-none lets touches beside the items and the button reach the screen
  // behind. The bar keeps at least SPACE.m from the bottom edge, also where the safe area inset is
  // 0.
  return side ? (
    <NavigationTabBarColumn side={side} style={styles.column}>
      {items}
      {buy}
    </NavigationTabBarColumn>
  ) : (
    <View pointerEvents="box-none" style={[styles.bar, { bottom: Math.max(bottom, SPACE.m) }]}>
      {items}
      {buy}
    </View>
  );
}

/**
 * Caps the full-width bar: in a parent 800 wide it is 480 wide and centred, with 160 left on
 * either side.
 */
const BAR_WIDTH_MAX = 480;

/**
 * In a tab button the cell style comes last, so the flex of 0 and the fixed height of cellVertical
 * override the flex of 1 from button.
 */
const sheet = Styles.create(({ theme }) => ({
  // Blurring alone leaves the names unreadable over a card of the other brightness.
  veil: { backgroundColor: colorWithOpacity(theme.color.bgLayer1, 0.7) },
  bar: {
    alignItems: 'center',
    alignSelf: 'center',
    flexDirection: 'row',
    gap: SPACE.s,
    maxWidth: BAR_WIDTH_MAX,
    paddingHorizontal: SPACE.l,
    position: 'absolute',
    width: '100%',
  },
  column: { gap: SPACE.s },
  items: { borderRadius: 999, flexDirection: 'row', padding: 6, ...theme.shadow.m },
  itemsVertical: { flexDirection: 'column', padding: TAB_BAR_SIDE_PADDING },
  cell: { flex: 1 },
  cellVertical: { flex: 0, height: TAB_BAR_SIDE_CELL_SIZE },
  button: { alignItems: 'center', flex: 1, gap: SPACE.xs, justifyContent: 'center' },
  selected: {
    backgroundColor: colorWithOpacity(theme.color.accentWhite, 0.2),
    borderRadius: 999,
    paddingHorizontal: SPACE.xs,
  },
  buy: {
    borderColor: colorWithOpacity(theme.color.border, 0.1),
    borderRadius: 999,
    borderWidth: 1,
    height: LITE_BUY_SIZE,
    padding: SPACE.m,
    width: LITE_BUY_SIZE,
    ...theme.shadow.m,
  },
  buyFill: { alignItems: 'center', flex: 1, justifyContent: 'center' },
}));

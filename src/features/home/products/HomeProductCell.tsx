/*
 * Draws a product as a pressable tile with a picture, a coloured line and a name, and lays such
 * tiles out in a grid. The look comes from `HOME_PRODUCT_LOOKS`, while the corner marks are a part
 * that loads lazily. The same tile serves for opening products and for picking them: `isSelected`
 * tells the two apart. A context carries the dragging state down to the tiles without passing
 * through their props.
 */
import { createContext, type ReactNode, use } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import {
  Icon,
  motion,
  Pressable,
  RADIUS,
  SPACE,
  StyleBreakpoint,
  Styles,
  Text,
  useScreenContentWidth,
  useStyleBreakpoint,
  useStyles,
  useTheme,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { lazyPart } from '#/shared/other/core/lazyPart';
import { HOME_PRODUCT_LOOKS } from './homeProductLooks';
import { HomeProduct } from './homeProducts';

const HomeProductMarks = lazyPart(() =>
  import('./HomeProductMarks').then((m) => m.HomeProductMarks),
);

/** Whether a tile of the enclosing list is being dragged. */
export const HomeProductDraggingContext = createContext(false);

const TILES_IN_LINE = 4;
export const HOME_PRODUCT_CELL_HEIGHT = 104;

/**
 * Splits the content width among the tiles after taking off the gaps between them. With a width of
 * 360 and a gap of 8, each tile gets (360 - 3 * 8) / 4 = 84.
 */
export function useProductGrid() {
  const gap = useStyleBreakpoint() === StyleBreakpoint.Tablet ? 16 : 8;
  const width = (useScreenContentWidth() - (TILES_IN_LINE - 1) * gap) / TILES_IN_LINE;
  return { columns: TILES_IN_LINE, gap, width };
}

type HomeProductCellProps = {
  id: HomeProduct;
  /** While the user picks products: whether this one is among them. */
  isSelected?: boolean;
  onPress: (id: HomeProduct) => void;
  /** What the tile is dragged by. */
  handle?: ReactNode;
  style?: StyleProp<ViewStyle>;
};

export function HomeProductCell({ handle, id, isSelected, onPress, style }: HomeProductCellProps) {
  const styles = useStyles(sheet);
  // During a drag the name and the corner marks fade out, and the panel with its picture stays
  // visible.
  const isDragging = use(HomeProductDraggingContext);
  const { badgeColor, Icon: Picture } = HOME_PRODUCT_LOOKS[id];
  const name = t(id === HomeProduct.Convert ? 'home.v2.product.convert' : `home.product.${id}`);
  // Undefined and false mean different things here. False is a product that can be added, while
  // undefined means that nobody is picking and the label is just the name.
  const isSelectMode = isSelected !== undefined;
  const fading = isDragging ? styles.faded : styles.shown;
  return (
    <Pressable
      accessibilityLabel={
        isSelectMode ? t(isSelected ? 'home.products.remove' : 'home.products.add', { name }) : name
      }
      onPress={() => onPress(id)}
      style={[styles.cell, style]}
      testID={`HomeProduct/${id}`}
    >
      <View style={styles.panel}>
        <Icon color="iconPrimary" color2={badgeColor} Icon={Picture} size={26} />
        <View style={[styles.line, { backgroundColor: useTheme().color[badgeColor] }]} />
        <HomeProductMarks id={id} isSelected={isSelected} style={fading} />
      </View>
      <Text color="textHead" numberOfLines={2} style={[styles.title, fading]} variant="body-s">
        {name}
      </Text>
      {handle}
    </Pressable>
  );
}

type GridProps = Pick<HomeProductCellProps, 'onPress'> & {
  products: HomeProduct[];
  /** Given while the user picks products. */
  selection?: HomeProduct[];
};

/**
 * Without `selection`, the optional call gives each tile an undefined `isSelected`, which keeps it
 * out of select mode. The tile width is cut down to hundredths, as from 84.667 to 84.66, because a
 * width rounded up could push the fourth tile onto the next line.
 */
export function HomeProductGrid({ onPress, products, selection }: GridProps) {
  const { gap, width } = useProductGrid();
  return (
    <View style={{ columnGap: gap, flexDirection: 'row', flexWrap: 'wrap', rowGap: SPACE.m }}>
      {products.map((id) => (
        <HomeProductCell
          id={id}
          isSelected={selection?.includes(id)}
          key={id}
          onPress={onPress}
          style={{ width: Math.floor(width * 100) / 100 }}
        />
      ))}
    </View>
  );
}

const sheet = Styles.create(({ theme }) => ({
  cell: { gap: SPACE.xs },
  panel: {
    ...theme.shadow.s,
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    height: 64,
    justifyContent: 'center',
  },
  line: { borderRadius: 1, bottom: 7, height: 2, position: 'absolute', width: 14 },
  // Long words reach into the gaps between the tiles.
  title: { marginHorizontal: -SPACE.xs, maxWidth: '120%', textAlign: 'center' },
  shown: motion({ transitionDuration: '150ms', transitionProperty: 'opacity, transform' }),
  faded: motion({
    opacity: 0,
    transform: [{ scale: 0.9 }],
    transitionDuration: '120ms',
    transitionProperty: 'opacity, transform',
  }),
}));

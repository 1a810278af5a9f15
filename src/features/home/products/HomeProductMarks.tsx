/*
 * Draws what sits in the corners of a product tile: a promo badge at the top left and a round plus
 * or minus at the top right. The badge text comes from remote config, the plus or minus from
 * `isSelected`. Both take the caller's `style` last, which lets the tile fade them together with
 * its name.
 */
import Minus from 'lucide-react-native/icons/minus';
import Plus from 'lucide-react-native/icons/plus';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { BadgePromo, BadgeSimple, Icon, SPACE, Styles, useStyles } from '#/shared/designSystem';
import { useFirebaseConfigByName } from '#/shared/other/remoteConfig/useFirebaseConfigByName';
import type { HomeProduct } from './homeProducts';

/** The remote value "homeProductMarkers" names the word on a product's tile, such as "New". */
function useMarker(id: HomeProduct) {
  // Narrows the whole marker table to the entry of this one product.
  const select = (markers: Record<string, unknown>) => markers[id];
  const { data } = useFirebaseConfigByName('homeProductMarkers', { select });
  // Remote values are not typed, so anything but a string, a missing entry included, counts as no
  // marker.
  return typeof data === 'string' ? data : undefined;
}

type HomeProductMarksProps = {
  id: HomeProduct;
  /**
   * Undefined draws no mark, false a plus on blue, true a minus.
   */
  isSelected?: boolean;
  style: StyleProp<ViewStyle>;
};

/** In the corners of a tile: its marker, and while the user picks products, what a press does. */
export function HomeProductMarks({ id, isSelected, style }: HomeProductMarksProps) {
  const styles = useStyles(sheet);
  const marker = useMarker(id);
  return (
    <>
      {marker && (
        <BadgeSimple Badge={BadgePromo} size="s" style={[styles.marker, style]} text={marker} />
      )}
      {isSelected !== undefined && (
        <View style={[styles.mark, !isSelected && styles.markAdd, style]}>
          <Icon
            color={isSelected ? 'iconPrimary' : 'accentWhite'}
            Icon={isSelected ? Minus : Plus}
            size={14}
          />
        </View>
      )}
    </>
  );
}

const sheet = Styles.create(({ theme }) => ({
  marker: { left: SPACE.xs, position: 'absolute', top: SPACE.xs },
  mark: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer3,
    borderRadius: 10,
    height: 20,
    justifyContent: 'center',
    position: 'absolute',
    right: -4,
    top: -4,
    width: 20,
  },
  markAdd: { backgroundColor: theme.color.accentBlue },
}));

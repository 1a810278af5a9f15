/*
 * Draws one radio option for each value of `ModalShareOrientation`, in the order in which that
 * object lists them. The component keeps no state: the caller passes the selected value and must
 * pass the new one back after `onValueChange`, or the mark stays where it was.
 */
import RectangleVertical from 'lucide-react-native/icons/rectangle-vertical';
import Square from 'lucide-react-native/icons/square';
import { View } from 'react-native';
import { Icon, Pressable, Styles, Text, useStyles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { ModalShareOrientation } from './modalShareOrientation';

type ModalShareOrientationFilterProps = {
  selectedValue: ModalShareOrientation;
  onValueChange: (orientation: ModalShareOrientation) => void;
};

/**
 * Looked up by orientation while drawing, so a new shape needs an entry here as well as its own
 * translation.
 */
const icons = {
  [ModalShareOrientation.Square]: Square,
  [ModalShareOrientation.Vertical]: RectangleVertical,
};

/** The choice between the shapes of a share picture. */
export function ModalShareOrientationFilter({
  selectedValue,
  onValueChange,
}: ModalShareOrientationFilterProps) {
  const styles = useStyles(sheet);
  return (
    <View role="radiogroup" style={styles.row}>
      {Object.values(ModalShareOrientation).map((orientation) => {
        // Exactly one option matches, as long as the caller passes one of the listed values.
        const isSelected = orientation === selectedValue;
        const color = isSelected ? 'textHead' : 'textHint';
        // The value also forms the test ID and the translation key: `vertical` gives
        // `ModalShareOrientation/vertical` and `modalShare.orientation.vertical`. Pressing the
        // option that is already selected calls `onValueChange` too.
        return (
          <Pressable
            key={orientation}
            accessibilityRole="radio"
            aria-checked={isSelected}
            isControl
            onPress={() => onValueChange(orientation)}
            style={[styles.option, isSelected && styles.selected]}
            testID={`ModalShareOrientation/${orientation}`}
          >
            <Icon Icon={icons[orientation]} color={color} size={16} />
            <Text color={color} font="InterMedium">
              {t(`modalShare.orientation.${orientation}`)}
            </Text>
          </Pressable>
        );
      })}
    </View>
  );
}

const sheet = Styles.create(({ theme }) => ({
  row: {
    alignSelf: 'center',
    backgroundColor: theme.color.bgLayer2,
    borderRadius: 12,
    flexDirection: 'row',
    padding: 4,
  },
  option: {
    alignItems: 'center',
    borderRadius: 8,
    flexDirection: 'row',
    gap: 8,
    minHeight: 36,
    paddingHorizontal: 16,
  },
  selected: { backgroundColor: theme.color.bgLayer1, ...theme.shadow.s },
}));

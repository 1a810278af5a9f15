/*
 * Draws buy and sell as a two-part radio group whose selection is held by the caller. Each side
 * goes through the same rendering, with its enum value picking the custom name, the translation
 * and the background colour.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Pressable, Styles, Text, useStyles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { TradeFormSide } from '../../core/order/TradeFormSide';

/**
 * The enum values must stay equal to the keys buy and sell in names and in the style sheet,
 * because both are indexed by them.
 */
const SIDES = [TradeFormSide.Buy, TradeFormSide.Sell] as const;

/** Buy or sell, in the colours that both have everywhere. */
export function TradeFormSideSwitcherSimple({
  names,
  onValueChange,
  style,
  value,
}: {
  /** Where buying and selling mean more than that. */
  names?: { buy: string; sell: string };
  /**
   * Also called when the side already selected is pressed, so a handler should bear the same value
   * twice.
   */
  onValueChange: (side: TradeFormSide) => void;
  style?: StyleProp<ViewStyle>;
  value: TradeFormSide;
}) {
  const styles = useStyles(sheet);
  return (
    <View accessibilityRole="radiogroup" style={[styles.switcher, style]}>
      {SIDES.map((side) => {
        const isSelected = side === value;
        return (
          <Pressable
            accessibilityRole="radio"
            aria-checked={isSelected}
            isControl
            key={side}
            onPress={() => onValueChange(side)}
            style={[styles.side, isSelected && styles[side]]}
            testID={`TradeFormSide/${side}`}
          >
            <Text
              color={isSelected ? 'accentWhite' : 'text'}
              font={isSelected ? 'InterSemiBold' : 'InterMedium'}
            >
              {names?.[side] ?? t(`trade.form.${side}`)}
            </Text>
          </Pressable>
        );
      })}
    </View>
  );
}

/**
 * The padding of 2 on each edge leaves 36 of the 40 for the coloured part.
 */
const sheet = Styles.create(({ theme: { color, type } }) => ({
  switcher: {
    backgroundColor: color[type === 'dark' ? 'bgLayer2' : 'bgLayer3'],
    borderRadius: 10,
    flexDirection: 'row',
    height: 40,
    padding: 2,
  },
  side: { alignItems: 'center', borderRadius: 8, flex: 1, justifyContent: 'center' },
  buy: { backgroundColor: color.buttonBuy },
  sell: { backgroundColor: color.buttonSell },
}));

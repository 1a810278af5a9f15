/*
 * Draws one chart style as a radio tile with its drawing, its translated name and a mark when it
 * is in use. The tile reads the current style from the trade store itself, but it doesn't write
 * there: a press just hands its key to the parent.
 */
import { View } from 'react-native';
import {
  Icon,
  IconCheck,
  Pressable,
  Styles,
  Text,
  useStore,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { TradeChartStyle } from '../../core/chart/TradeChartStyle';
import { tradeStore } from '../../core/store/tradeStore';
import type { ChartStyleEntry } from './chartStyles';

type StyleOptionProps = { onPress: (style: TradeChartStyle) => void; value: ChartStyleEntry };

/** A tile that offers a chart style; the one in use has a check mark. */
export function StyleOption({ onPress, value: { Icon: Drawing, key, label } }: StyleOptionProps) {
  const styles = useStyles(sheet);
  // Reduces the store's state to a boolean, so a change of style alters the result for two tiles
  // only: the old one and the new one.
  const isSelected = useStore(tradeStore, ({ chartStyle }) => chartStyle === key);
  return (
    <Pressable
      accessibilityRole="radio"
      aria-checked={isSelected}
      onPress={() => onPress(key)}
      style={styles.tile}
    >
      <Icon Icon={Drawing} color="iconPrimary" />
      <Text adjustsFontSizeToFit color="textHead" numberOfLines={1} variant="body">
        {t(label)}
      </Text>
      {isSelected && (
        <View style={styles.mark}>
          <IconCheck size={16} />
        </View>
      )}
    </Pressable>
  );
}

/**
 * The mark is positioned absolutely, so its coming and going doesn't move the drawing or the name.
 */
const sheet = Styles.create(({ theme }) => ({
  tile: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer2,
    borderRadius: 8,
    gap: 8,
    justifyContent: 'center',
    minHeight: 74,
    paddingHorizontal: 4,
  },
  mark: { position: 'absolute', right: 4, top: 4 },
}));

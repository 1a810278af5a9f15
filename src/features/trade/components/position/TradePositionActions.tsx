/*
 * Shows a row of small buttons for one position, built from a list of handlers, test ids and
 * texts. Two of them navigate to a screen and the last opens a modal over the current one. Each
 * hands over just the position's id, so no copy of its amount or price travels along and grows
 * old.
 */
import { View } from 'react-native';
import { ButtonSecondary, ButtonSimple, modalPresent, SPACE, Styles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import type { TradePosition } from '../../core/position/TradePosition';
import { TradePositionCloseModal } from './TradePositionCloseModal';

/** Guards a position, or closes it at a price or at once. */
export function TradePositionActions({ id }: Pick<TradePosition, 'id'>) {
  const navigation = useNavigation();
  const actions = [
    {
      onPress: () => navigation.navigate('TradePositionTpsl', { id }),
      testID: 'PositionTpsl',
      text: t('trade.openPositions.tpsl'),
    },
    {
      onPress: () => navigation.navigate('TradePositionCloseLimit', { id }),
      testID: 'ClosePositionLimit',
      text: t('trade.openPositions.closeLimit'),
    },
    {
      // `void` drops the modal's promise: nothing here waits for the sheet or uses its result, as
      // the modal sends the order itself.
      onPress: () => void modalPresent(TradePositionCloseModal, id),
      testID: 'ClosePosition',
      text: t('trade.openPositions.closeMarket'),
    },
  ];
  return (
    <View style={styles.row}>
      {actions.map((action) => (
        <ButtonSimple
          {...action}
          Button={ButtonSecondary}
          key={action.testID}
          size="s"
          style={styles.button}
        />
      ))}
    </View>
  );
}

const styles = Styles.create({
  row: { flexDirection: 'row', gap: SPACE.s },
  button: { flexGrow: 1, flexShrink: 1, paddingHorizontal: SPACE.s },
});

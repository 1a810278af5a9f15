/*
 * Shows one form for both exit prices of the position that PositionScreen provides, with the
 * position's table inside it, and leaves the screen once the form resolves.
 */
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { PositionData as TradePositionTpslTable } from '../../components/position/positionRows';
import { TradePositionTpslForm } from '../../components/position/TradePositionTpslForm';
import { PositionScreen } from './PositionScreen';

/** The take-profit and the stop-loss of a whole position. */
export function TradePositionTpslScreen() {
  const navigation = useNavigation();
  // Keyed by position id, so the form's state belongs to one position.
  return (
    <PositionScreen>
      {(held) => (
        <TradePositionTpslForm
          {...held}
          key={held.position.id}
          onResolve={() => navigation.goBack()}
        >
          <TradePositionTpslTable {...held} />
        </TradePositionTpslForm>
      )}
    </PositionScreen>
  );
}

/*
 * Renders a limit-order close form for the position that PositionScreen passes to its child
 * function, under a header naming the market. The position's rows sit inside the form, and
 * resolving it navigates back.
 */
import { formatMarket } from '#/shared/localization/formatMarket';
import { t } from '#/shared/localization/t';
import { NavigationHeader } from '#/shared/navigation/components/NavigationHeader';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { LimitCloseForm } from '../../components/position/LimitCloseForm';
import { PositionData } from '../../components/position/positionRows';
import { PositionScreen } from './PositionScreen';

/** Closes a position with a limit order. */
export function TradePositionCloseLimit() {
  const navigation = useNavigation();
  // The position id as key makes another position mount a fresh form, so entries typed for the
  // previous one don't carry over.
  return (
    <PositionScreen>
      {(held) => (
        <>
          <NavigationHeader
            title={t('position.limitClose.title', { market: formatMarket(held.market.market) })}
          />
          <LimitCloseForm {...held} key={held.position.id} onResolve={() => navigation.goBack()}>
            <PositionData {...held} />
          </LimitCloseForm>
        </>
      )}
    </PositionScreen>
  );
}

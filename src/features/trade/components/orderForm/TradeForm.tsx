/*
 * Joins the wanted side and order type, which come from props and the trade store, with what the
 * market's mode and restrictions permit, and renders the form for the result. Until a market is
 * there, a skeleton of the same side and type takes its place. Changes travel outward, to the
 * parent or the store, and come back as new values. Each is also reported to analytics.
 */
import { useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { tradeModeIntoTab } from '#/features/markets/core/market/TradeMode';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { Styles, useStore } from '#/shared/designSystem';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import {
  tradeOrderRestrictionConfigQuery,
  tradeOrderRestrictionTradeType,
} from '../../core/order/restriction/tradeOrderRestrictionConfigQuery';
import { tradeOrderRestrictionResolveFormType } from '../../core/order/restriction/tradeOrderRestrictionTypes';
import { type TradeFormSide, tradeFormSideIsSimple } from '../../core/order/TradeFormSide';
import { TradeFormOrderType } from '../../core/order/tradeOrderEnums';
import { tradeStore, tradeStoreActions } from '../../core/store/tradeStore';
import {
  tradeCaptureOrderTypeSelect,
  tradeCaptureSideChange,
} from '../../utils/analytics/tradeCapture';
import {
  TradeCaptureFormSource,
  TradeSideChangeLocation,
} from '../../utils/analytics/tradeCaptureSources';
import { useTradeFormSide } from '../../utils/orderForm/useTradeFormSide';
import { InnerFormSwitch } from './InnerFormSwitch';
import type { TradeFormBodyProps } from './TradeFormBody';
import { TradeFormSideSwitcherHedge } from './TradeFormSideSwitcherHedge';
import { TradeFormSideSwitcherSimple } from './TradeFormSideSwitcherSimple';
import { TradeFormSkeleton } from './TradeFormSkeleton';
import { TradeFormTypeSelect } from './TradeFormTypeSelect';

type TradeFormProps = Omit<TradeFormBodyProps, 'market'> & {
  /** Nothing while the market is loading. */
  market: MarketMeta | undefined;
  /**
   * Known before the market itself, so a kept market can be checked against it.
   */
  marketName: string;
  onSideChange: (side: TradeFormSide) => void;
  style?: StyleProp<ViewStyle>;
};

/**
 * A sign-in loads every market anew. What a guest has entered outlives that; what a user has entered
 * doesn't outlive a change of accounts.
 */
function useMarketThroughSignIn({
  market,
  marketName,
}: Pick<TradeFormProps, 'market' | 'marketName'>) {
  // A guest's market is remembered here. When a sign-in empties `market`, the remembered one is
  // returned and the form stays mounted. Once the user's own market arrives, the memory is
  // cleared, so that the next gap shows the skeleton and drops what was entered.
  const isLoggedIn = useIsLoggedIn();
  const [guests, setGuests] = useState<MarketMeta>();
  const kept = isLoggedIn ? undefined : market;
  // Set while rendering, so React renders again before it goes on to the children. The comparison
  // ends the loop. Without a `market` nothing is written, or the sign-in would wipe the memory
  // just when it is needed.
  if (market && guests !== kept) setGuests(kept);
  // A kept market of another name is not used: the screen has moved on.
  return market ?? (guests?.market === marketName ? guests : undefined);
}

/** The trade screen's order form: the side, the kind of order, and what that kind asks for. */
export function TradeForm({ market: listed, marketName, style, ...props }: TradeFormProps) {
  const market = useMarketThroughSignIn({ market: listed, marketName });
  // Resolved with the same hook as in LoadedForm, so the skeleton shows the side that the form
  // will have.
  const side = useTradeFormSide(props.side, props.mode);
  const type = useStore(tradeStore, ({ orderType }) => orderType);
  return (
    <View style={[styles.form, style]} testID="TradeForm">
      {market ? (
        <LoadedForm {...props} market={market} />
      ) : (
        <TradeFormSkeleton mode={props.mode} side={side} type={type} />
      )}
    </View>
  );
}

const source = TradeCaptureFormSource.TradeScreen;

/**
 * Mounted only with a market, so its hooks and handlers needn't deal with a missing one.
 */
function LoadedForm({
  onSideChange,
  side: wantedSide,
  ...props
}: TradeFormBodyProps & Pick<TradeFormProps, 'onSideChange'>) {
  const { market, mode } = props;
  const navigation = useNavigation();
  const side = useTradeFormSide(wantedSide, mode);
  // The wish stays in the store as it is; `type` below is what this market's rules make of it. A
  // wish that is refused here can therefore still apply on another market.
  const wantedType = useStore(tradeStore, ({ orderType }) => orderType);
  const tradeType = tradeOrderRestrictionTradeType(mode);
  // `rules` is undefined until the query has answered, and the type is resolved without them till
  // then.
  const { data: rules } = useQuery(
    tradeOrderRestrictionConfigQuery({ market: market.market, tradeType }),
  );
  const type = tradeOrderRestrictionResolveFormType(wantedType, mode, rules);

  // The side isn't held here: the parent must pass the new one back as a prop.
  const sideChange = (next: TradeFormSide) => {
    onSideChange(next);
    const location = TradeSideChangeLocation.Select;
    tradeCaptureSideChange({ location, market: market.market, mode, side: next, source });
  };
  // Reported before the branch, so the choice of a grid is counted as well.
  const typeChange = (value: TradeFormOrderType) => {
    tradeCaptureOrderTypeSelect({ market: market.market, mode, side, source, value });
    // A grid of orders has a screen of its own.
    if (value === TradeFormOrderType.MultiLimit) {
      // The stored type isn't touched, so this form still shows the former kind when the user
      // comes back.
      navigation.navigate('Grid', { market: market.market, mode: tradeModeIntoTab(mode), side });
    } else {
      tradeStoreActions().setOrderType(value);
    }
  };

  // Chosen by the resolved side, not the wanted one, so the switcher can show the value it is
  // given.
  const SideSwitcher = tradeFormSideIsSimple(side)
    ? TradeFormSideSwitcherSimple
    : TradeFormSideSwitcherHedge;
  return (
    <>
      <SideSwitcher onValueChange={sideChange} value={side} />
      <TradeFormTypeSelect
        market={market}
        mode={mode}
        setType={typeChange}
        side={side}
        type={type}
      />
      <InnerFormSwitch {...props} side={side} type={type} />
    </>
  );
}

const styles = Styles.create({ form: { gap: 8 } });

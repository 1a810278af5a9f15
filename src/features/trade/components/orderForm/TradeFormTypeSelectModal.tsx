/*
 * Offers the kinds of order that a market takes in the current mode and resolves with the one that
 * is pressed. The mode gives the trade type, which together with the market selects the
 * restriction rules to query; those rules then filter the keys of ICONS, and each kind that is
 * left becomes a TradeFormTypeOption. Closing the modal rejects instead, so the caller can tell a
 * choice from a dismissal.
 */
import ArrowDownToLine from 'lucide-react-native/icons/arrow-down-to-line';
import ArrowRightLeft from 'lucide-react-native/icons/arrow-right-left';
import Grid from 'lucide-react-native/icons/grid-3x3';
import OctagonPause from 'lucide-react-native/icons/octagon-pause';
import SlidersHorizontal from 'lucide-react-native/icons/sliders-horizontal';
import Split from 'lucide-react-native/icons/split';
import Zap from 'lucide-react-native/icons/zap';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ChoiceRow,
  Icon,
  type IconDrawing,
  Modal,
  type ModalProps,
  Row,
  SPACE,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import {
  tradeOrderRestrictionConfigQuery,
  tradeOrderRestrictionTradeType,
} from '../../core/order/restriction/tradeOrderRestrictionConfigQuery';
import { tradeOrderRestrictionResolveFormType } from '../../core/order/restriction/tradeOrderRestrictionTypes';
import type { TradeFormSide } from '../../core/order/TradeFormSide';
import { TradeFormOrderType } from '../../core/order/tradeOrderEnums';

type TradeFormTypeOptionProps = {
  description: string;
  Icon: IconDrawing;
  isSelected: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  title: string;
};

/** A kind of order and what it is good for. */
export function TradeFormTypeOption(props: TradeFormTypeOptionProps) {
  // The drawing gets another name because Icon is the component that renders it. What remains in
  // choice is what ChoiceRow needs to be pressed and marked.
  const { description, Icon: Drawing, title, ...choice } = props;
  return (
    <ChoiceRow {...choice}>
      <Icon color={choice.isSelected ? 'link' : 'iconPrimary'} Icon={Drawing} />
      <Row.TextBlock subTitle={description} title={title} />
    </ChoiceRow>
  );
}

/** In the order in which they are offered. */
const ICONS: Record<TradeFormOrderType, IconDrawing> = {
  [TradeFormOrderType.LimitSimple]: ArrowDownToLine,
  [TradeFormOrderType.Market]: Zap,
  [TradeFormOrderType.LimitAdvanced]: SlidersHorizontal,
  [TradeFormOrderType.StopLimit]: OctagonPause,
  [TradeFormOrderType.StopMarket]: ArrowRightLeft,
  [TradeFormOrderType.Oco]: Split,
  [TradeFormOrderType.MultiLimit]: Grid,
};

type Payload = { market: string; mode: TradeMode; side: TradeFormSide; type: TradeFormOrderType };

/** Lists the kinds of order that the market takes. */
export function TradeFormTypeSelectModal({
  onReject,
  onResolve,
  payload: { market, mode, type: current },
}: ModalProps<Payload, TradeFormOrderType>) {
  const tradeType = tradeOrderRestrictionTradeType(mode);
  // There are no rules until the query has data. The list is filtered with undefined until then
  // and again once they arrive, so it may change while the modal is open.
  const { data: rules } = useQuery(tradeOrderRestrictionConfigQuery({ market, tradeType }));
  // A kind is offered only when the rules resolve it to itself; one that they would replace by
  // another is left out. String keys keep the order in which ICONS is written, so moving an entry
  // there moves its row. The Record type makes the compiler ask for an icon for every new kind.
  const types = (Object.keys(ICONS) as TradeFormOrderType[]).filter(
    (type) => tradeOrderRestrictionResolveFormType(type, mode, rules) === type,
  );
  // When the current kind was filtered out, no row is marked as selected.
  return (
    <Modal onClose={onReject} testID="TradeFormTypeSelectModal">
      <Modal.Content>
        <Modal.Title>{t('trade.form.select.title')}</Modal.Title>
        <View role="radiogroup" style={{ gap: SPACE.s }}>
          {types.map((type) => (
            <TradeFormTypeOption
              description={t(`trade.form.select.description.${type}`)}
              Icon={ICONS[type]}
              isSelected={type === current}
              key={type}
              onPress={() => onResolve(type)}
              testID={`TradeFormTypeOption/${type}`}
              title={t(`trade.form.select.${type}`)}
            />
          ))}
        </View>
      </Modal.Content>
    </Modal>
  );
}

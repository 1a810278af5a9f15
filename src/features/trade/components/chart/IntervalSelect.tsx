/*
 * Lets the user switch the chart's interval, from a short row of quick tabs or from a modal that
 * holds the market's full list. A tab reports its key to `onSelect` directly, while the modal
 * resolves with the chosen key, which then goes to the same callback. The modal also has an
 * editing mode in which a press changes the stored set of quick intervals instead of choosing one.
 * The row and the modal both take that set from `useTradeIntervals`.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import { useRef, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { textScale } from '#/platform/textScale';
import {
  ButtonPlainLink,
  ButtonSimple,
  Icon,
  Modal,
  type ModalProps,
  modalPresent,
  Pressable,
  Styles,
  TabFilter,
  TabSimple,
  Text,
  useAnnounced,
} from '#/shared/designSystem';
import {
  TouchPause,
  useTouchPause,
} from '#/shared/designSystem/components/pressable/useTouchPause';
import { t } from '#/shared/localization/t';
import {
  tradeChartIntervals,
  tradeQuickIntervalsTurn,
} from '../../core/chart/interval/tradeChartIntervals';
import { useTradeIntervals } from '../../core/chart/interval/useMarketInterval';
import { tradeStoreActions } from '../../core/store/tradeStore';
import { GridOption } from './GridOption';
import { OptionGrid } from './OptionGrid';

/**
 * What the modal is opened with: the market whose intervals it lists, and the interval to mark as
 * chosen.
 */
type IntervalPayload = { market: string; value: string };

/**
 * One grid serves two modes. Choosing resolves the modal with the pressed key; editing leaves it
 * open, so several intervals can be turned on or off in a row.
 */
function IntervalSelectModal({
  onReject,
  onResolve,
  payload: { market, value },
}: ModalProps<IntervalPayload, string>) {
  const quick = Object.keys(useTradeIntervals());
  const [isEditing, setIsEditing] = useState(false);
  const title = isEditing ? t('chart.interval.quick') : t('chart.interval.title');
  // The title changes with the mode while the modal stays open, so it is passed on again for
  // announcing.
  useAnnounced(title);
  // A double tap on either button must not press the other.
  const head = useRef<View>(null);
  useTouchPause(head, isEditing, TouchPause.Standing);
  return (
    <Modal onClose={onReject} testID="IntervalSelectModal">
      <Modal.Content>
        <View ref={head} style={styles.head}>
          <Modal.Title style={styles.title}>{title}</Modal.Title>
          <ButtonSimple
            Button={ButtonPlainLink}
            hitSlop={EDIT_SLOP}
            onPress={() => setIsEditing(!isEditing)}
            style={styles.edit}
            testID="IntervalEdit"
            text={isEditing ? t('chart.interval.done') : t('chart.interval.edit')}
          />
        </View>
        <OptionGrid columns={4} role={isEditing ? 'group' : 'radiogroup'}>
          {tradeChartIntervals(market).map((key) => {
            // The set of quick intervals as it would be after a press on this key, or a falsy
            // value if this key can't be turned now. The latter disables the tile.
            const turned = tradeQuickIntervalsTurn(quick, key);
            const choice = isEditing
              ? ({
                  disabled: !turned,
                  isSelected: quick.includes(key),
                  // Each press is stored at once. The button that ends editing just switches the
                  // mode back, and closing the modal undoes nothing.
                  onPress: () => turned && tradeStoreActions().setQuickIntervals(turned),
                  role: 'checkbox',
                } as const)
              : { isSelected: key === value, onPress: () => onResolve(key) };
            return <GridOption {...choice} key={key} title={t(`chart.interval.${key}`)} />;
          })}
        </OptionGrid>
      </Modal.Content>
    </Modal>
  );
}

type IntervalSelectProps = {
  /** The market's name. */
  market: string;
  /**
   * The chosen interval's key, such as "4h". It needn't be one of the quick ones.
   */
  value: string;
  onSelect: (interval: string) => void;
  style?: StyleProp<ViewStyle>;
};

/** The user's quick intervals, and behind a button all others. */
export function IntervalSelect({ market, onSelect, style, value }: IntervalSelectProps) {
  const quick = Object.keys(useTradeIntervals());
  // When false, no tab matches the value, so the button behind the tabs shows the chosen
  // interval's name in place of the word for more.
  const isQuick = quick.includes(value);
  const handleMorePress = () => {
    // The payload is taken at the press. `onSelect` runs only once the modal resolves with a key;
    // rejecting it leaves the interval as it is.
    void modalPresent(IntervalSelectModal, { market, value }).then(onSelect);
  };
  // One line of text, grown with the user's text size: at a scale of 1.5 it is 18 * 1.5 = 27 high.
  // The fixed height, along with hidden overflow, is what cuts off a word that wraps.
  const line = { height: MORE_LINE * textScale() };
  return (
    <View style={[styles.row, style]}>
      <TabFilter.Container
        onValueChange={onSelect}
        selectedValue={value}
        size="s"
        style={styles.quick}
      >
        {quick.map((key) => (
          <TabSimple
            key={key}
            style={styles.interval}
            Tab={TabFilter}
            title={t(`chart.interval.${key}`)}
            value={key}
          />
        ))}
      </TabFilter.Container>
      <Pressable
        hitSlop={MORE_SLOP}
        onPress={handleMorePress}
        style={[styles.more, isQuick && styles.moreYielding]}
        testID="IntervalMore"
      >
        <View style={[styles.moreLine, line]}>
          <View style={[styles.arrow, line]}>
            <Icon Icon={ChevronDown} color="iconSecondary" size={16} />
          </View>
          <Text color={isQuick ? 'text' : 'textHead'} variant="body-s">
            {isQuick ? t('chart.interval.more') : t(`chart.interval.${value}`)}
          </Text>
        </View>
      </Pressable>
    </View>
  );
}

/** As high as a finger needs, and away from the tiles below. */
const EDIT_SLOP = { bottom: 2, left: 16, right: 16, top: 20 };
/**
 * With the button's minimum height of 24, 10 above and 10 below make 44 to touch. The left side
 * gets just 2, half of the row's gap of 4, to stay clear of the tabs.
 */
const MORE_SLOP = { bottom: 10, left: 2, right: 14, top: 10 };
const MORE_LINE = 18;

const styles = Styles.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: 4 },
  // As narrow as its title: the chart's tools stand in the same row.
  interval: { flexBasis: 'auto' },
  quick: { flexGrow: 0, flexShrink: 1 },
  more: { justifyContent: 'center', minHeight: 24, paddingLeft: 6 },
  // Where four names need the room, only the arrow is left: the word is on a second line, out of sight.
  moreYielding: { flexShrink: 1000, minWidth: 22 },
  moreLine: {
    columnGap: 2,
    flexDirection: 'row-reverse',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    overflow: 'hidden',
  },
  arrow: { justifyContent: 'center' },
  head: {
    alignItems: 'baseline',
    columnGap: 16,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
  },
  title: { flexGrow: 1, flexShrink: 1 },
  edit: { marginBottom: 10 },
});

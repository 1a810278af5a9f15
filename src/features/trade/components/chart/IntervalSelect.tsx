import ChevronDown from 'lucide-react-native/icons/chevron-down';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import {
  Icon,
  Modal,
  type ModalProps,
  modalPresent,
  Pressable,
  Styles,
  TabFilter,
  TabSimple,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { tradeChartIntervals } from '../../core/chart/interval/tradeChartIntervals';
import { useTradeIntervals } from '../../core/chart/interval/useMarketInterval';
import { GridOption } from './GridOption';
import { OptionGrid } from './OptionGrid';

type IntervalPayload = { market: string; value: string };

function IntervalSelectModal({
  onReject,
  onResolve,
  payload: { market, value },
}: ModalProps<IntervalPayload, string>) {
  return (
    <Modal onClose={onReject} testID="IntervalSelectModal">
      <Modal.Content>
        <Modal.Title>{t('chart.interval.title')}</Modal.Title>
        <OptionGrid columns={4}>
          {tradeChartIntervals(market).map((key) => (
            <GridOption
              isSelected={key === value}
              key={key}
              onPress={() => onResolve(key)}
              title={t(`chart.interval.${key}`)}
            />
          ))}
        </OptionGrid>
      </Modal.Content>
    </Modal>
  );
}

type IntervalSelectProps = {
  /** The market's name. */
  market: string;
  value: string;
  onSelect: (interval: string) => void;
  style?: StyleProp<ViewStyle>;
};

/** The user's quick intervals, and behind a button all others. */
export function IntervalSelect({ market, onSelect, style, value }: IntervalSelectProps) {
  const quick = Object.keys(useTradeIntervals());
  const isQuick = quick.includes(value);
  const handleMorePress = () => {
    void modalPresent(IntervalSelectModal, { market, value }).then(onSelect);
  };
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
        style={styles.more}
        testID="IntervalMore"
      >
        <Text color={isQuick ? 'text' : 'textHead'} variant="body-s">
          {isQuick ? t('chart.interval.more') : t(`chart.interval.${value}`)}
        </Text>
        <Icon Icon={ChevronDown} color="iconSecondary" size={16} />
      </Pressable>
    </View>
  );
}

const MORE_SLOP = { bottom: 10, left: 2, right: 8, top: 10 };

const styles = Styles.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: 4 },
  // As narrow as its title: the chart's tools stand in the same row.
  interval: { flexBasis: 'auto' },
  quick: { flexGrow: 0, flexShrink: 1 },
  more: { alignItems: 'center', flexDirection: 'row', gap: 2, minHeight: 24, paddingHorizontal: 6 },
});

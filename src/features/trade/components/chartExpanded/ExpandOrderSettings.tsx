import Settings from 'lucide-react-native/icons/settings-2';
import {
  BaseScrollView,
  ButtonIcon,
  ButtonPlainPrimary,
  type ModalProps,
  modalPresent,
  Row,
  RowToggle,
  useStore,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { noop } from '#/shared/other/core/noop';
import { useAvailableChartLines } from '../../core/chart/display/useAvailableChartLines';
import type { TradeChartLine } from '../../core/chart/TradeChartLine';
import { tradeStore, tradeStoreActions } from '../../core/store/tradeStore';
import { ExpandSidePanel } from './ExpandSidePanel';

function LinesPanel({ onReject }: ModalProps) {
  const { t } = useTranslation();
  const lines: TradeChartLine[] = [...useAvailableChartLines(), 'alerts'];
  const chartLines = useStore(tradeStore, (state) => state.chartLines);
  return (
    <ExpandSidePanel onClose={onReject} testID="ExpandLinesPanel" title={t('chart.settings.lines')}>
      <BaseScrollView contentContainerStyle={{ paddingBottom: 12, paddingTop: 8 }}>
        <Row.Container backgroundColor="bgLayer3" style={{ borderRadius: 8 }}>
          {lines.map((line) => (
            <RowToggle
              key={line}
              onValueChange={(isVisible) =>
                tradeStoreActions().setChartLineVisible(line, isVisible)
              }
              testID={`ExpandLine.${line}`}
              title={t(`chart.line.${line}`)}
              value={chartLines[line] !== false}
            />
          ))}
        </Row.Container>
      </BaseScrollView>
    </ExpandSidePanel>
  );
}

/** The expanded chart's button for the lines that it shows. */
export function ExpandOrderSettings() {
  const { t } = useTranslation();
  return (
    <ButtonIcon
      accessibilityLabel={t('chart.settings.lines')}
      Button={ButtonPlainPrimary}
      Icon={Settings}
      onPress={() => {
        modalPresent(LinesPanel, undefined).catch(noop);
      }}
      testID="ExpandOrderSettings"
    />
  );
}

/*
 * Opens a modal with chart settings, made of switches and the toggles for chart lines. There is no
 * save step: a switch writes to its store at once and is drawn again from the stored value, so
 * closing the modal undoes nothing.
 */
import { View } from 'react-native';
import {
  Modal,
  type ModalProps,
  modalPresent,
  Row,
  RowToggle,
  Text,
  useStore,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import {
  expandChartStore,
  expandChartStoreActions,
} from '../../core/chart/display/expandChartStore';
import { tradeChartRotationEnabled } from '../../core/chart/display/tradeChartRotationEnabled';
import { tradeStore, tradeStoreActions } from '../../core/store/tradeStore';
import { ChartLineToggles } from './ChartLineToggles';

/**
 * The two switches belong to different stores. The rotation switch is left out where
 * tradeChartRotationEnabled says no, though its stored value is still read, because the hook must
 * run on every render.
 */
function ChartToggles() {
  const hasCountdown = useStore(tradeStore, (state) => state.chartIsCandleCountdownEnabled);
  const expandsOnRotation = useStore(expandChartStore, ({ enable }) => enable);
  return (
    <Row.Container>
      <RowToggle
        onValueChange={tradeStoreActions().setChartIsCandleCountdownEnabled}
        testID="CandleCountdown"
        title={t('chart.settings.countdown')}
        value={hasCountdown}
      />
      {tradeChartRotationEnabled() && (
        <RowToggle
          onValueChange={expandChartStoreActions().setEnableScreenRotation}
          testID="ExpandOnRotation"
          title={t('chart.settings.rotation')}
          value={expandsOnRotation}
        />
      )}
    </Row.Container>
  );
}

/**
 * Takes no input and gives no result, so closing is its one way out.
 */
function TradeOrderSettingsModal({ onReject }: ModalProps<undefined, void>) {
  return (
    <Modal onClose={onReject} testID="TradeOrderSettingsModal">
      <Modal.Content>
        <Modal.Title>{t('chart.settings.title')}</Modal.Title>
        <View style={{ gap: 24 }}>
          <ChartToggles />
          <View style={{ gap: 12 }}>
            <Text variant="h4">{t('chart.settings.lines')}</Text>
            <ChartLineToggles />
          </View>
        </View>
      </Modal.Content>
    </Modal>
  );
}

/** Lets the user choose what is drawn on the charts besides prices. */
export function tradeOrderSettingsModalPresent(): void {
  // The result is dropped on purpose, as callers have nothing to wait for.
  void modalPresent(TradeOrderSettingsModal, undefined);
}

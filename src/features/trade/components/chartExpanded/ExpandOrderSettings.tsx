/*
 * A button that opens the chart line toggles in a side panel, so the chart stays partly in view.
 * The toggles are the same component as in the chart settings modal, with another background.
 */
import Settings from 'lucide-react-native/icons/settings-2';
import {
  BaseScrollView,
  ButtonIcon,
  ButtonPlainPrimary,
  type ModalProps,
  modalPresent,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { ChartLineToggles } from '../chart/ChartLineToggles';
import { ExpandSidePanel } from './ExpandSidePanel';

/**
 * The panel's close button and backdrop both end in onReject; no result is passed back.
 */
function LinesPanel({ onReject }: ModalProps) {
  return (
    <ExpandSidePanel onClose={onReject} testID="ExpandLinesPanel" title={t('chart.settings.lines')}>
      <BaseScrollView contentContainerStyle={{ paddingBottom: 12, paddingTop: 8 }}>
        <ChartLineToggles backgroundColor="bgLayer3" style={{ borderRadius: 8 }} />
      </BaseScrollView>
    </ExpandSidePanel>
  );
}

/** The expanded chart's button for the lines that it shows. */
export function ExpandOrderSettings() {
  return (
    <ButtonIcon
      accessibilityLabel={t('chart.settings.lines')}
      Button={ButtonPlainPrimary}
      Icon={Settings}
      onPress={() => {
        // Nothing waits for the panel to close.
        void modalPresent(LinesPanel, undefined);
      }}
      testID="ExpandOrderSettings"
    />
  );
}

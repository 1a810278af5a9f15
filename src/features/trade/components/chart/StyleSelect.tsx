/*
 * Shows the current chart style as a button and changes it through a modal. The chosen key travels
 * from the tile through the modal's promise into the trade store, and from there back to the
 * button's icon.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import {
  ButtonIcon,
  ButtonPlainPrimary,
  Modal,
  type ModalProps,
  modalPresent,
  useStore,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { TradeChartStyle } from '../../core/chart/TradeChartStyle';
import { tradeStore, tradeStoreActions } from '../../core/store/tradeStore';
import { STYLES } from './chartStyles';
import { StyleOptions } from './StyleOptions';

/**
 * The tiles' press handler is the modal's `onResolve` itself, so the first press on a style also
 * answers the modal.
 */
function StyleSelectModal({ onReject, onResolve }: ModalProps<undefined, TradeChartStyle>) {
  return (
    <Modal onClose={onReject} testID="StyleSelectModal">
      <Modal.Content>
        <Modal.Title>{t('chart.style.title')}</Modal.Title>
        <StyleOptions onPress={onResolve} />
      </Modal.Content>
    </Modal>
  );
}

/** The button that shows the charts' style and lets the user choose another. */
export function StyleSelect({ style }: { style?: StyleProp<ViewStyle> }) {
  const chartStyle = useStore(tradeStore, (state) => state.chartStyle);
  // A stored style that `STYLES` doesn't list gets the first entry's icon, so that list must not
  // be empty.
  const { Icon } = STYLES.find(({ key }) => key === chartStyle) ?? STYLES[0]!;
  const handlePress = () => {
    // The store is written only when the modal resolves; closing it without a choice keeps the
    // style.
    void modalPresent(StyleSelectModal, undefined).then(tradeStoreActions().setChartStyle);
  };
  return (
    <ButtonIcon
      accessibilityLabel={t('chart.style.title')}
      Button={ButtonPlainPrimary}
      Icon={Icon}
      onPress={handlePress}
      style={style}
      testID="StyleSelect"
    />
  );
}

/*
 * Offers every layout of the order book as a tile with its icon and marks the one in the trade
 * store. A press writes the choice to the store and resolves the modal; closing it rejects and
 * leaves the store alone.
 */
import { Modal, type ModalProps, useStore } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { TradeDepthStyle } from '../../core/orderBook/TradeDepthStyle';
import { tradeStore, tradeStoreActions } from '../../core/store/tradeStore';
import { GridOption } from '../chart/GridOption';
import { OptionGrid } from '../chart/OptionGrid';

import { DepthStyleIcon } from './DepthStyleIcon';

/** Chooses which sides the stacked order book shows. */
export function DepthStyleModal({ onReject, onResolve }: ModalProps<undefined, void>) {
  // Read from the store rather than passed in, so the mark follows the stored value.
  const chosen = useStore(tradeStore, ({ depthStyle }) => depthStyle);
  return (
    <Modal onClose={onReject} testID="DepthStyleModal">
      <Modal.Content>
        <Modal.Title>{t('trade.depth.style.title')}</Modal.Title>
        <OptionGrid columns={3}>
          {Object.values(TradeDepthStyle).map((depthStyle) => (
            <GridOption
              isSelected={depthStyle === chosen}
              key={depthStyle}
              onPress={() => {
                // Stored before the modal resolves, so whoever waits for it can read the new
                // layout from the store.
                tradeStoreActions().setDepthStyle(depthStyle);
                onResolve();
              }}
              title={t(`trade.depth.style.${depthStyle}`)}
            >
              <DepthStyleIcon depthStyle={depthStyle} />
            </GridOption>
          ))}
        </OptionGrid>
      </Modal.Content>
    </Modal>
  );
}

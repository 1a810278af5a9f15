/*
 * Offers the ways to sort a market list as a group of radio options, one of which can also switch
 * between price change and funding rate. The modal keeps its own copy of the settings, and each
 * change goes to analytics, to that copy and to the caller in one step. Choosing an option closes
 * the modal, while the rate switch leaves it open so that the user can go on to choose.
 */
import ArrowRightLeft from 'lucide-react-native/icons/arrow-right-left';
import { useState } from 'react';
import { View } from 'react-native';
import {
  ButtonIcon,
  ButtonPlainSecondary,
  Modal,
  type ModalProps,
  Styles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import {
  MarketListSortKey,
  type MarketListSortSettings,
  marketListFigureKey,
  marketListSortSelect,
  marketListSortSetFigure,
} from '../../core/list/MarketListSort';
import { tradeCaptureMarketListSortChange } from '../../utils/marketsCapture';
import { MarketListSortArrow } from './MarketListSortArrow';
import { MarketListSortOption } from './MarketListSortOption';

/** Changes between the price change and the funding rate. */
function MarketListSortRateSwitch({ onPress }: { onPress: () => void }) {
  return (
    <ButtonIcon
      Button={ButtonPlainSecondary}
      Icon={ArrowRightLeft}
      accessibilityLabel={t('markets.sort.rateSwitch')}
      onPress={onPress}
      size="s"
      testID="Markets/sort/rateSwitch"
    />
  );
}

/**
 * The shape matches the props of the sort button, which passes them whole as the payload.
 */
type MarketListSortPayload = {
  settings: MarketListSortSettings;
  /** The list holds futures, which have funding rates. */
  hasFundingRates: boolean;
  onChange: (settings: MarketListSortSettings) => void;
};

/** The order of a market list, and what its rows show below the price. */
export function MarketListSortModal({
  payload,
  onReject,
  onResolve,
}: ModalProps<MarketListSortPayload>) {
  const { hasFundingRates, onChange } = payload;
  // The payload is read only for the first value. A local copy is needed because the modal stays
  // open after the rate switch and must redraw itself with the new figure.
  const [settings, setSettings] = useState(payload.settings);
  const { showFundingRate, sort } = settings;
  // The key of the one option that stands for either figure, so the list holds price change or
  // funding rate, never both.
  const figureKey = marketListFigureKey(showFundingRate);

  // The settings captured by this render are still the old ones throughout the function, which is
  // why they can be reported as previous.
  const change = (next: MarketListSortSettings) => {
    tradeCaptureMarketListSortChange({ next, previous: settings });
    setSettings(next);
    onChange(next);
  };

  // The undefined entry is the option for no sort. With sort undefined, sort?.key equals that key,
  // so this option is the one selected; the arrow also asks for a sort and thus stays away from
  // it. As undefined can't serve as a React key, 'userOrder' takes its place.
  return (
    <Modal onClose={onReject} testID="MarketListSortModal">
      <Modal.Content>
        <Modal.Title>{t('markets.sort.title')}</Modal.Title>
        <View role="radiogroup" style={styles.options}>
          {[
            undefined,
            MarketListSortKey.Name,
            MarketListSortKey.Price,
            figureKey,
            MarketListSortKey.Volume,
          ].map((key) => (
            <MarketListSortOption
              aside={
                key === figureKey &&
                hasFundingRates && (
                  <MarketListSortRateSwitch
                    onPress={() => change(marketListSortSetFigure(settings, !showFundingRate))}
                  />
                )
              }
              isSelected={sort?.key === key}
              key={key ?? 'userOrder'}
              onSelect={() => {
                // Applied before the modal is resolved, so the caller has the new settings by the
                // time it closes.
                change(marketListSortSelect(settings, key));
                onResolve();
              }}
              sortKey={key}
            >
              {sort && sort.key === key && <MarketListSortArrow sort={sort} />}
            </MarketListSortOption>
          ))}
        </View>
      </Modal.Content>
    </Modal>
  );
}

const styles = Styles.create({ options: { gap: 8, paddingTop: 8 } });

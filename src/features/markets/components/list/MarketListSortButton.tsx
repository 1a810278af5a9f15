/*
 * Shows the current sort key with a direction arrow, or a neutral icon when no sort is set, and
 * opens the sort modal on a press. It keeps no state: the modal gets this button's props as its
 * payload and calls onChange from there, after which new settings come back through the props.
 */
import ArrowDownUp from 'lucide-react-native/icons/arrow-down-up';
import { Icon, modalPresent, Pressable, Styles, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import {
  type MarketListSortSettings,
  marketListSortDirectionKey,
  marketListSortKeyLabel,
} from '../../core/list/MarketListSort';
import { MarketListSortArrow } from './MarketListSortArrow';
import { MarketListSortModal } from './MarketListSortModal';

type MarketListSortButtonProps = {
  settings: MarketListSortSettings;
  hasFundingRates: boolean;
  onChange: (settings: MarketListSortSettings) => void;
};

/** Tells how a list is sorted, and opens the choice. */
export function MarketListSortButton(props: MarketListSortButtonProps) {
  const { sort } = props.settings;
  const label = marketListSortKeyLabel(sort?.key, t);
  // Read out by screen readers only. The direction is added just when there is a sort, because
  // without one there is none to name.
  const order = sort ? `${label}, ${t(marketListSortDirectionKey(sort))}` : label;
  // The payload is the props as they stand at the press, so the modal starts from the settings
  // shown on the button at that moment.
  const open = () =>
    modalPresent(MarketListSortModal, props, { disableFreeze: true, disableLazy: true });
  return (
    <Pressable
      accessibilityLabel={`${t('markets.sort.title')}: ${order}`}
      hitSlop={8}
      onPress={open}
      style={styles.button}
      testID="Markets/sort"
    >
      <Text color="textHead" font="InterMedium" numberOfLines={1} variant="body-s">
        {label}
      </Text>
      {sort ? (
        <MarketListSortArrow sort={sort} />
      ) : (
        <Icon Icon={ArrowDownUp} color="iconSecondary" size={16} />
      )}
    </Pressable>
  );
}

const styles = Styles.create({
  button: { alignItems: 'center', flexDirection: 'row', gap: 4, height: 32 },
});

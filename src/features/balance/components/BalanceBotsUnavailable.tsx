/*
 * Draws the placeholder for a missing figure with an info icon beside it. A press on either opens
 * a modal with the explanation.
 */
import Info from 'lucide-react-native/icons/info';
import type { StyleProp, ViewStyle } from 'react-native';
import {
  Icon,
  modalPresent,
  Pressable,
  SPACE,
  Text,
  type TextVariant,
} from '#/shared/designSystem';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { InfoModal } from '#/shared/other/components/modal/InfoModal';

type BalanceBotsUnavailableProps = {
  style?: StyleProp<ViewStyle>;
  testID?: string;
  /**
   * Styles the placeholder only; the icon stays at 16.
   */
  variant?: TextVariant;
};

/** Stands for an amount of the bots that the exchange can't tell. */
export function BalanceBotsUnavailable({ style, testID, variant }: BalanceBotsUnavailableProps) {
  // One text serves twice, in the modal and as the accessibility label, without which a screen
  // reader would have just the placeholder to read.
  const description = t('balance.bots.unavailable');
  return (
    <Pressable
      accessibilityLabel={description}
      isControl
      onPress={() => modalPresent(InfoModal, { description })}
      style={[{ alignItems: 'center', flexDirection: 'row', gap: SPACE.xs }, style]}
      testID={testID}
    >
      <Text color="textHead" font="InterNumbers" variant={variant}>
        {FORMAT_MISSING}
      </Text>
      <Icon color="iconSecondary" Icon={Info} size={16} />
    </Pressable>
  );
}

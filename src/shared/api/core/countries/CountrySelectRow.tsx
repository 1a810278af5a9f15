/*
 * Draws one country as a pressable row with its flag and name, and optionally its phone code and a
 * check mark. It holds no state: the parent says whether it is selected and handles the press.
 */
import Check from 'lucide-react-native/icons/check';
import { Icon } from '#/shared/designSystem/components/icon/Icon';
import { Pressable } from '#/shared/designSystem/components/pressable/Pressable';
import { Text } from '#/shared/designSystem/components/text/Text';
import { Styles } from '#/shared/designSystem/core/style/Styles';
import { CountryFlag } from './CountryFlag';
import type { Country } from './countriesQuery';

type CountrySelectRowProps = {
  country: Country;
  isSelected: boolean;
  onPress: () => void;
  /**
   * Left out, the phone code is hidden, as in CountrySelectModal.
   */
  showPhoneCode?: boolean;
};

export function CountrySelectRow({
  country,
  isSelected,
  onPress,
  showPhoneCode,
}: CountrySelectRowProps) {
  // The radio role and the checked state tell screen readers what the check icon shows to the eye.
  return (
    <Pressable
      accessibilityRole="radio"
      aria-checked={isSelected}
      onPress={onPress}
      style={styles.row}
      testID={`Country/${country.code}`}
    >
      <CountryFlag code={country.code} />
      <Text color="textHead" numberOfLines={1} style={styles.name}>
        {country.name}
      </Text>
      {showPhoneCode && <Text>{country.phoneCode}</Text>}
      {isSelected && <Icon Icon={Check} color="accentBlue" size={20} />}
    </Pressable>
  );
}

/**
 * The name takes the free width, which pushes the phone code and check to the far edge.
 */
const styles = Styles.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, height: 52 },
  name: { flex: 1 },
});

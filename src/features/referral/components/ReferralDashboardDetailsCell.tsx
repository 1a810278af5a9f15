/*
 * Lays out a label above its value and, where there is a value, a copy button beside them.
 */
import Copy from 'lucide-react-native/icons/copy';
import { View } from 'react-native';
import { ButtonIcon, ButtonSecondary, clipboardWrite, SPACE, Text } from '#/shared/designSystem';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';

/** A value that the user hands on, with a button that copies it. */
export function ReferralDashboardDetailsCell({ label, value }: { label: string; value?: string }) {
  // An empty value counts as a missing one: it shows the placeholder and has no button, so the
  // placeholder can't be copied. A long value is cut to one line, but the button copies all of it.
  return (
    <View style={{ alignItems: 'center', flexDirection: 'row', gap: SPACE.m }}>
      <View style={{ flex: 1 }}>
        <Text variant="h5">{label}</Text>
        <Text numberOfLines={1}>{value || FORMAT_MISSING}</Text>
      </View>
      {!!value && (
        <ButtonIcon
          accessibilityLabel={t('referral.copy', { label })}
          Button={ButtonSecondary}
          Icon={Copy}
          onPress={() => clipboardWrite(value)}
          size="s"
          testID="Copy"
        />
      )}
    </View>
  );
}

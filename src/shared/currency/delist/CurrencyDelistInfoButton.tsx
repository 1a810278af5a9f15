/*
 * Draws a warning icon that opens the delisting modal when pressed. It uses the forced presenter,
 * so the modal appears even after the user has silenced such announcements, and it comes without
 * the offer to silence them.
 */
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import type { CurrencyDelistMeta } from '#/shared/currency/core/currencyMeta';
import { ButtonDeletePlain, ButtonIcon } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { currencyDelistModalPresentForce } from './currencyDelistModalPresent';

/** The mark beside a delisted currency; it says when trading ends. */
export function CurrencyDelistInfoButton({ value }: { value: CurrencyDelistMeta }) {
  return (
    <ButtonIcon
      accessibilityLabel={t('delistingAnnouncement.title')}
      Button={ButtonDeletePlain}
      Icon={TriangleAlert}
      onPress={() => currencyDelistModalPresentForce(value)}
      size="xs"
      testID="DelistingAlert"
    />
  );
}

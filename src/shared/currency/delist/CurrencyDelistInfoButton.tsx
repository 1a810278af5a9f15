import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import type { CurrencyDelistMeta } from '#/shared/currency/core/currencyMeta';
import { ButtonDeletePlain, ButtonIcon } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { currencyDelistModalPresentForce } from './currencyDelistModalPresent';

/** The mark beside a delisted currency; it says when trading ends. */
export function CurrencyDelistInfoButton({ value }: { value: CurrencyDelistMeta }) {
  const { t } = useTranslation();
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

/*
 * Draws an icon button that reports its press and leaves the actual switching to the caller.
 */
import ArrowRightLeft from 'lucide-react-native/icons/arrow-right-left';
import { ButtonIcon, ButtonPlainSecondary } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

/** Changes between the price change and the funding rate. */
export function MarketListSortRateSwitch({ onPress }: { onPress: () => void }) {
  // The label is needed because the button shows an icon and no text.
  const { t } = useTranslation();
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

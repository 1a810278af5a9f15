import { View } from 'react-native';
import { Text } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

/** Who pays the funding to whom: with a positive rate, those who are long. */
export function TradeFundingInfoDirectionValue({ isPositive }: { isPositive: boolean }) {
  const { t } = useTranslation();
  const long = <Text color="buttonBuy">{t('trade.fundingInfoModal.long')}</Text>;
  const short = <Text color="buttonSell">{t('trade.fundingInfoModal.short')}</Text>;
  return (
    <View style={{ flexDirection: 'row', gap: 4 }}>
      {isPositive ? long : short}
      <Text color="textHead">{t('trade.fundingInfoModal.pays')}</Text>
      {isPositive ? short : long}
    </View>
  );
}

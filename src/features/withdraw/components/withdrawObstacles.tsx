// What keeps a user from withdrawing, and the way on.
import type { StyleProp, ViewStyle } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import type { CurrencyMeta } from '#/shared/currency/core/currencyMeta';
import { AlertSimple, SvgAlertFilled } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { dateFromSeconds } from '#/shared/time/date';
import { dateFormat } from '#/shared/time/dateFormat';
import { useDurationUntil } from '#/shared/time/useDurationUntil';

type WithdrawCryptoBlockAlertProps = {
  currency: CurrencyMeta | undefined;
  title: string;
  text: string;
  style?: StyleProp<ViewStyle>;
};

export function WithdrawCryptoBlockAlert({ currency, ...alert }: WithdrawCryptoBlockAlertProps) {
  if (!currency || currency.isFiat) return null;
  return <AlertSimple {...alert} Icon={SvgAlertFilled} testID="WithdrawCryptoBlockAlert" />;
}

/** The alert's properties, while the exchange keeps this user's crypto from leaving. */
export function useWithdrawBlock(currency: CurrencyMeta | undefined) {
  const seconds = useQuery(apiSettingsQuery()).data?.withdrawalRestrictionEndTimeInSeconds;
  const end = seconds && !currency?.isFiat ? dateFromSeconds(seconds) : undefined;
  // Nothing tells the app when the time is up.
  const isOver = useDurationUntil(end) <= 0;
  if (!end || isOver) return undefined;
  const date = dateFormat(end);
  return { currency, title: t('withdraw.block.title'), text: t('withdraw.block.text', { date }) };
}

/*
 * Reads and switches on the cashback mode in which one percent applies to all purchases. The mode
 * is a named entry among the account's settings: the hook picks it out of the settings query, and
 * the modal patches the same entry, refreshes the cashback balance and leads to the cashback
 * screen.
 */
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { ModalConfirm, type ModalProps } from '#/shared/designSystem';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import {
  type CryptoCardSetting,
  cryptoCardAccountSettingsPatchMutation,
  cryptoCardAccountSettingsQuery,
} from '../core/api/cryptoCardAccounts';
import { cryptoCardCashbackBalanceQuery } from '../core/api/cryptoCardCashback';
import { cryptoCardBenefitsQuery } from '../core/api/cryptoCardService';
import { CRYPTO_CARD_CASHBACK_USE_GLOBAL_PERCENT } from '../core/cryptoCardConstants';
import { useCryptoCardAccount } from '../core/useCryptoCardAccount';

/**
 * Undefined when the account has no such setting, which is not the same as 0; callers that look
 * for "off" must compare with 0.
 */
function liteModeOf(settings: CryptoCardSetting[]): number | undefined {
  return settings.find(({ name }) => name === CRYPTO_CARD_CASHBACK_USE_GLOBAL_PERCENT)?.value;
}

/** 1 while every purchase earns the same percent, 0 while the chosen categories do. */
export function useCryptoCardCashbackLiteMode() {
  const accountId = useCryptoCardAccount().account?.accountId;
  return useQuery(accountId ? cryptoCardAccountSettingsQuery({ accountId }) : queryConfigSkip(), {
    select: liteModeOf,
  });
}

export function CryptoCardCashbackLiteModeModal({ onReject, onResolve }: ModalProps) {
  const navigation = useNavigation();
  const { account, provider } = useCryptoCardAccount();
  // Used for the percent in the text alone. The modal opens without waiting for it, so the percent
  // may still be undefined.
  const { data: benefits } = useQuery(cryptoCardBenefitsQuery({ provider }));
  const accountId = account?.accountId;

  const switchOn = async () => {
    if (!accountId) return;
    // Awaited before the steps below: if the patch fails, the balance isn't refreshed, the screen
    // doesn't change and the modal isn't resolved.
    await mutationExecute(cryptoCardAccountSettingsPatchMutation(), {
      accountId,
      name: CRYPTO_CARD_CASHBACK_USE_GLOBAL_PERCENT,
      value: 1,
    });
    // Not awaited, so the way to the cashback screen doesn't wait for the balance to be read
    // again.
    void queryInvalidate(cryptoCardCashbackBalanceQuery({ accountId }));
    navigation.navigate('CryptoCardCashback');
    onResolve();
  };

  return (
    <ModalConfirm
      action={{ whereToLook: t('cryptoCard.promo.liteMode.whereToLook') }}
      confirmText={t('cryptoCard.promo.liteMode.confirm')}
      onClose={onReject}
      onConfirm={switchOn}
      testID="CryptoCardCashbackLiteModeModal"
      text={t('cryptoCard.promo.liteMode.description', {
        percent: formatPercent(benefits?.globalCashbackPercent),
      })}
      title={t('cryptoCard.promo.liteMode.title')}
    />
  );
}

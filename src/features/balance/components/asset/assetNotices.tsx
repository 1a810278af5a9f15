// Small marks beside an asset that explain themselves when pressed.
import Info from 'lucide-react-native/icons/info';
import Lock from 'lucide-react-native/icons/lock';
import type { StyleProp, ViewStyle } from 'react-native';
import { CURRENCY_BONUS } from '#/shared/currency/core/currencyConstants';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  AlertWarning,
  BadgeSimple,
  BadgeWarning,
  ButtonInfo,
  CurrencyIcon,
  modalPresent,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { CustomInfoModal } from '#/shared/other/components/modal/CustomInfoModal';

type Styled = { style?: StyleProp<ViewStyle> };

/**
 * Resolves with no value once modalPresent settles; callers have nothing to read from it.
 */
async function balanceLockedInfoModalPresent(): Promise<void> {
  await modalPresent(CustomInfoModal, {
    title: t('balance.lockedInfoModal.title'),
    description: t('balance.lockedInfoModal.description'),
    descriptionStyle: { textAlign: 'center' },
    resolveButtonText: t('balance.lockedInfoModal.gotIt'),
    testID: 'BalanceLockedInfoModal',
  });
}

/** `amount` is the text to show, formatted or masked. */
export function BalanceLockedBadge({
  amount,
  style,
  testID,
}: Styled & { amount: string; testID?: string }) {
  // The press belongs to the whole badge, with the info icon as a hint. The caller's style follows
  // `flex-end` and can override it. The amount goes into the text as given, so masking must be
  // done before.
  return (
    <BadgeSimple
      Badge={BadgeWarning}
      IconLeft={Lock}
      IconRight={Info}
      onPress={() => balanceLockedInfoModalPresent()}
      size="s"
      style={[{ alignSelf: 'flex-end' }, style]}
      testID={testID}
      text={t('balance.locked.badge', { amount })}
    />
  );
}

/**
 * Takes the image address as it was at the press. If the metadata hasn't arrived by then, `url` is
 * undefined and goes to the icon like that.
 */
async function assetBonusInfoModalPresent(url: string | undefined): Promise<void> {
  // The modal expects a component for `Icon`, not an element, so the size and address are bound in
  // a small closure.
  await modalPresent(CustomInfoModal, {
    title: t('balance.bonusCurrencyModal.title'),
    description: t('balance.bonusCurrencyModal.description'),
    descriptionStyle: { textAlign: 'center' },
    // biome-ignore lint/correctness/noComponentHookFactories: made once for each modal, not in a render
    Icon: () => <CurrencyIcon size={64} url={url} />,
    testID: 'BonusCurrencyModal',
  });
}

/**
 * Reads the metadata of CURRENCY_BONUS whatever it stands beside, and takes no ticker. The caller
 * must decide where it belongs, as AssetName does by comparing tickers.
 */
export function AssetBonusInfoButton({ style }: Styled) {
  const { data: currency } = useCurrencyMeta(CURRENCY_BONUS);
  return (
    <ButtonInfo
      onPress={() => assetBonusInfoModalPresent(currency?.image)}
      size="xs"
      style={style}
      testID="AssetBonusInfo"
    />
  );
}

/**
 * Holds no condition of its own: whoever renders it decides when the warning applies.
 */
export function TradeAlertUsdt({ style }: Styled) {
  return (
    <AlertWarning style={style} testID="TradeAlertUsdt">
      <AlertWarning.Text>{t('trade.alertUsdt.text')}</AlertWarning.Text>
    </AlertWarning>
  );
}

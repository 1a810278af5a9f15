/*
 * Draws the closing screens of a top-up, a withdrawal and a plan upgrade through one shared
 * component, whose button pops back to KxCardMain.
 */
import { ButtonSimple, ResultSuccess, ScreenStateResult } from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import type { KxCardTransfer } from '../core/kxCardApi';

/**
 * The test ID is the name of the current route, which keeps the three screens apart although they
 * share this component.
 */
function Success(texts: { text: string; title: string }) {
  const navigation = useNavigation();
  return (
    <ScreenStateResult {...texts} Result={ResultSuccess} testID={useRoute().name}>
      <ButtonSimple
        onPress={() => navigation.popTo('KxCardMain')}
        testID="GoToKxCard"
        text={t('kxCard.successUpgrade.button.goToKxCard')}
      />
    </ScreenStateResult>
  );
}

/**
 * The params are the values that the transfer form submitted, so the title repeats the amount
 * sent, formatted with the same exact option as the summary shown at confirmation.
 */
function sentOf({ amount, ticker }: KxCardTransfer) {
  return { amount: formatMoney(amount, ticker, { exact: true }) };
}

export function KxCardSuccessTransferScreen() {
  const sent = sentOf(useRoute<'KxCardSuccessTransfer'>().params);
  return <Success text={t('kxCard.success.onCard')} title={t('kxCard.success.title', sent)} />;
}

export function KxCardSuccessWithdrawScreen() {
  const sent = sentOf(useRoute<'KxCardSuccessWithdraw'>().params);
  return <Success text={t('kxCard.success.onMain')} title={t('kxCard.success.title', sent)} />;
}

export function KxCardSuccessUpgradeScreen() {
  return (
    <Success
      text={t('kxCard.successUpgrade.description')}
      title={t('kxCard.successUpgrade.title')}
    />
  );
}

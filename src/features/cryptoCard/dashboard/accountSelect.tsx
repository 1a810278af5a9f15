/*
 * Shows which card account is current and lets the user change to another opened one. The list of
 * accounts decides both whether switching is offered and which currencies can be chosen. Pressing
 * the name presents a modal, and the choice made there goes into the card store. The modal
 * resolves without a value, so the name learns of the current currency from the account hook and
 * not from the modal.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import { View, type ViewProps } from 'react-native';
import { TickerIcon } from '#/shared/currency/core/TickerIcon';
import {
  ChoiceRow,
  type Color,
  Icon,
  ModalInfo,
  type ModalProps,
  modalPresent,
  Pressable,
  Row,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import {
  cryptoCardAccountCanSwitch,
  cryptoCardAccountIsOpened,
} from '../core/cryptoCardAccountRules';
import { cryptoCardStoreActions } from '../core/cryptoCardStore';
import { useCryptoCardAccount, useCryptoCardAccounts } from '../core/useCryptoCardAccount';

export function useCryptoCardAccountCanSwitch(): boolean {
  const { data: accounts } = useCryptoCardAccounts();
  // The answer is false until the accounts have loaded, so callers start with the plain name and
  // gain the switch later.
  return accounts !== undefined && cryptoCardAccountCanSwitch(accounts);
}

function useOpenedCurrencies(): string[] {
  const { data: accounts = [] } = useCryptoCardAccounts();
  // Accounts that aren't opened are left out, and the order of the query is kept. Before the data
  // arrives the list is empty.
  return accounts.filter(cryptoCardAccountIsOpened).map(({ currency }) => currency);
}

type Styled = Pick<ViewProps, 'style'>;

function CryptoCardDashboardAccountSelectItem({
  asset,
  isActive,
  style,
}: Styled & { asset: string; isActive: boolean }) {
  // The icons overlap, so the active one is raised above its neighbours; otherwise the next icon
  // in the row would cover its edge.
  return (
    <View style={[styles.item, { zIndex: isActive ? 2 : 1 }, style]}>
      <TickerIcon size={22} ticker={asset} />
    </View>
  );
}

/** Names the current account, and leads to the others where there are any. */
export function CryptoCardDashboardAccountSelect({
  color = 'textHead',
  style,
}: Styled & { color?: Color }) {
  const { currency } = useCryptoCardAccount();
  const canSwitch = useCryptoCardAccountCanSwitch();
  const opened = useOpenedCurrencies();
  // Without a choice the same element becomes a plain header: no press handler, no chevron, and
  // just the current currency's icon. With three opened accounts it shows three icons, where the
  // second and third are each pulled 12 to the left over the one before.
  return (
    <Pressable
      accessibilityRole={canSwitch ? 'button' : 'header'}
      onPress={canSwitch ? () => void modalPresent(AccountSelectModal) : null}
      style={[styles.select, style]}
      testID="CryptoCardAccountSelect"
    >
      <View style={styles.items}>
        {(canSwitch ? opened : [currency]).map((asset, index) => (
          <CryptoCardDashboardAccountSelectItem
            asset={asset}
            isActive={asset === currency}
            key={asset}
            style={index > 0 && styles.overlapping}
          />
        ))}
      </View>
      <Text color={color} numberOfLines={1} variant="h4">
        {t('cryptoCard.dashboard.account.name', { currency })}
      </Text>
      {canSwitch && <Icon color={color} Icon={ChevronDown} size={16} />}
    </Pressable>
  );
}

function AccountSelectModal({ onReject, onResolve }: ModalProps) {
  const current = useCryptoCardAccount().currency;
  const opened = useOpenedCurrencies();
  // The currency is stored before the modal resolves, so whoever waits for the modal finds the new
  // selection already made. Choosing the account that is already current takes the same path.
  // Closing the modal rejects it and leaves the store untouched.
  const select = (currency: string) => {
    cryptoCardStoreActions().setManuallySelectedAccountCurrency(currency);
    onResolve();
  };
  return (
    <ModalInfo
      contentContainerStyle={{ gap: SPACE.s }}
      onClose={onReject}
      testID="CryptoCardAccountSelectModal"
      title={t('cryptoCard.dashboard.account.select')}
    >
      {opened.map((currency) => (
        <ChoiceRow
          isSelected={currency === current}
          key={currency}
          onPress={() => select(currency)}
          testID={`Account/${currency}`}
        >
          <TickerIcon size={32} ticker={currency} />
          <Row.TextBlock title={t('cryptoCard.dashboard.account.name', { currency })} />
        </ChoiceRow>
      ))}
    </ModalInfo>
  );
}

const styles = Styles.create({
  select: { alignItems: 'center', flexDirection: 'row', gap: 6, height: 44 },
  items: { flexDirection: 'row' },
  item: { borderColor: 'rgba(0, 0, 0, 0.2)', borderRadius: 24, borderWidth: 2 },
  overlapping: { marginLeft: -12 },
});

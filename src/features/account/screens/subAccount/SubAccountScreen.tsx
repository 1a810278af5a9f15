/*
 * Shows a single sub-account, found by the id in the route: its status, what it holds, its
 * permissions, and buttons for a transfer and for further actions. The account comes from a lookup
 * hook, whose remaining fields feed the fallback shown while there is no account. Balances load
 * through their own query, so they can wait or fail without holding up the rest. The actions modal
 * resolves to the action that was done, and the screen reacts by remembering a resend time or by
 * leaving.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { useAction } from '#/shared/action/useAction';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { hasBalance } from '#/shared/currency/balance/balanceAmount';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  ButtonSecondary,
  ButtonSimple,
  CurrencyIcon,
  Loader,
  LoadFailed,
  modalPresent,
  Row,
  RowSimple,
  Screen,
  ScreenStateNotAuthorized,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { SubAccountAvatarSmall } from '#/shared/designSystem/components/badge/SubAccountAvatar';
import { flagText } from '#/shared/localization/flagText';
import { formatAmount } from '#/shared/localization/formatAmount';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { AccountSection } from '../../components/AccountSection';
import { SubAccountActionModal } from '../../components/subAccount/modals/SubAccountActionsModal';
import { SubAccountNotVerifiedModal } from '../../components/subAccount/modals/subAccountNotices';
import { SubAccountMissing } from '../../components/subAccount/SubAccountMissing';
import { SUB_ACCOUNT_PERMISSIONS } from '../../components/subAccount/SubAccountPermissionRows';
import { SubAccountStatusAlert } from '../../components/subAccount/SubAccountStatusAlert';
import { subAccountBalanceQuery } from '../../core/api/subAccount/subAccountFunds';
import { type SubAccount, subAccountKycIsVerified } from '../../core/subAccount/SubAccount';
import { nextResendDate, SubAccountAction } from '../../core/subAccount/subAccountActions';
import { useSubAccount } from '../../core/subAccount/useSubAccount';

/**
 * The metadata is looked up by ticker and may be absent; the row then still shows the ticker and
 * the amount, without a name or an image address.
 */
function BalanceRow({ amount, ticker }: { amount: string; ticker: string }) {
  const { maybeHide } = useBalanceHidden();
  const currency = useCurrencyMeta(ticker).data;
  return (
    <Row testID={`SubAccountBalance/${ticker}`}>
      <CurrencyIcon size={32} url={currency?.image} />
      <Row.TextBlock subTitle={currency?.name} title={ticker} />
      <Row.Text color="textHead">{maybeHide(formatAmount(amount, { currency: ticker }))}</Row.Text>
    </Row>
  );
}

function Balances({ id }: { id: string }) {
  const { data, isError, refetch } = useQuery(subAccountBalanceQuery({ id }));
  // Data is tested before the error: balances already at hand stay on screen even if the query
  // reports a failure. Without data, an error gives the retry view and anything else the loader.
  if (!data) {
    if (!isError) return <Loader size={24} style={styles.loader} />;
    return <LoadFailed onRetry={refetch} title={t('screen.subacc.details.failed')} />;
  }
  // Currencies that fail `hasBalance` are dropped before the length check, so an answer made up of
  // nothing but those gives the same empty row as an answer with no currencies.
  const held = Object.entries(data).filter(([, amount]) => hasBalance(amount));
  if (held.length === 0) {
    return (
      <Row>
        <Row.Title>{t('screen.subacc.details.empty')}</Row.Title>
      </Row>
    );
  }
  return held.map(([ticker, amount]) => (
    <BalanceRow amount={amount} key={ticker} ticker={ticker} />
  ));
}

/** One sub-account: how it stands, what it holds, and what can be done with it. */
export function SubAccountScreen() {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  const { account, ...search } = useSubAccount(useRoute<'SubAccount'>().params.id);
  // Kept here and not in the modal, so it outlasts each opening: after a resend the next opening
  // receives the new date. Null means no resend since this screen was mounted.
  const [resendAt, setResendAt] = useState<Date | null>(null);

  const actions = useAction(
    (account: SubAccount) => modalPresent(SubAccountActionModal, { account, resendAt }),
    {
      onDone: (action) => {
        if (action === SubAccountAction.ResendActivation) setResendAt(nextResendDate());
        // The sub-account shown here is gone after a delete, so the screen closes.
        if (action === SubAccountAction.Delete) navigation.goBack();
      },
    },
  );

  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  // This return has to stay below the hooks, and it narrows `account` for the code that follows.
  if (!account) return <SubAccountMissing {...search} />;

  // An account that isn't verified gets the notice instead of the transfer. The route takes
  // `userId`, as the transfer screen finds the account by that field, while balances here are
  // queried by `id`; the two aren't interchangeable.
  const transfer = () => {
    if (subAccountKycIsVerified(account.kycStatus)) {
      navigation.navigate('SubAccountTransfer', { account: account.userId });
    } else void modalPresent(SubAccountNotVerifiedModal, account);
  };
  // A null email and an undefined one differ: null gives the no-email text, undefined the
  // missing-value mark. Each permission name is the field read from the account and also the end
  // of a translation key, so a new name needs both a field and a text.
  return (
    <Screen testID="SubAccount">
      <Screen.Content contentContainerStyle={styles.content} withRefresh>
        <View style={styles.head}>
          <View style={styles.name}>
            <SubAccountAvatarSmall alias={account.alias} color={account.avatarColor} />
            <Text.Heading style={styles.fill}>{account.alias}</Text.Heading>
          </View>
          <Text>
            {account.email === null
              ? t('screen.subacc.list.noEmail')
              : (account.email ?? FORMAT_MISSING)}
          </Text>
        </View>
        <SubAccountStatusAlert account={account} />
        <AccountSection title={t('screen.subacc.details.balance')}>
          <Balances id={account.id} />
        </AccountSection>
        <AccountSection title={t('screen.subacc.access.title')}>
          {SUB_ACCOUNT_PERMISSIONS.map((name) => (
            <RowSimple
              key={name}
              testID={`SubAccountAccess/${name}`}
              text={flagText(account[name], 'global.on', 'global.off')}
              title={t(`screen.subacc.access.${name}`)}
            />
          ))}
        </AccountSection>
      </Screen.Content>
      <Screen.ButtonContainer horizontal>
        <ButtonSimple
          onPress={transfer}
          style={styles.fill}
          testID="SubAccountTransferOpen"
          text={t('screen.subacc.transfer.title')}
        />
        <ButtonSimple
          Button={ButtonSecondary}
          onPress={() => actions.run(account)}
          style={styles.fill}
          testID="SubAccountActions"
          text={t('screen.subacc.details.actions')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

const styles = Styles.create({
  content: { gap: SPACE.xl },
  fill: { flex: 1 },
  head: { gap: SPACE.xs, paddingTop: SPACE.m },
  loader: { alignSelf: 'center', margin: SPACE.m },
  name: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s },
});

/*
 * Decides whether a cashback screen may show its content, and supplies a raised block and a
 * notification prompt for such screens. The gate collects login, maintenance, feature and account
 * state through hooks, checks them in a fixed order and shows the first state that blocks. If none
 * does, it calls its render function with the account id. The prompt is built on the block and
 * does not depend on the gate.
 */
import Bell from 'lucide-react-native/icons/bell';
import { Fragment, type ReactNode } from 'react';
import { View, type ViewProps } from 'react-native';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonSimple,
  IconFramed,
  ScreenStateFailed,
  ScreenStateLoading,
  ScreenStateNotAuthorized,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNotificationsHasPermission } from '#/shared/notifications/useNotificationsHasPermission';
import { appSettingsOpen } from '#/shared/other/components/modal/appSettingsOpen';
import { featureIsDisabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import {
  CryptoCardAccountNotFound,
  useCryptoCardAccountAvailability,
} from '../components/accountAvailability';
import {
  CryptoCardMaintenanceScreen,
  CryptoCardNotAvailable,
} from '../components/cryptoCardStates';
import { cryptoCardFeaturesQuery } from '../core/api/cryptoCardService';
import {
  useCryptoCardAccount,
  useCryptoCardApplyCurrencyParam,
  useCryptoCardIsMaintenance,
} from '../core/useCryptoCardAccount';
import { CryptoCardSettingsGroup } from '../dashboard/CryptoCardDashboardSettingsCell';
import { CryptoCardDashboardStateHeader } from '../dashboard/dashboardStates';

/**
 * `find` gives the first feature with this label, or `undefined` if the list has none, so in
 * `data` a missing feature looks the same as a list that has not loaded.
 */
export function useCryptoCardFeature(label: string) {
  return useQuery(cryptoCardFeaturesQuery(), {
    select: (features) => features.find((feature) => feature.label === label),
  });
}

/**
 * `children` is a function so that the content is created only once there is an account id to give
 * it.
 */
type GateProps = { currency?: string; children: (accountId: string) => ReactNode };

/** Stands for a cashback screen until its account is known to be open. */
export function CryptoCardCashbackGate({ children, currency }: GateProps) {
  // These hooks all run before the first return below, because React needs the same hooks in the
  // same order on each render.
  const isLoggedIn = useIsLoggedIn();
  const isMaintenance = useCryptoCardIsMaintenance();
  const { cryptoCard } = useAppFeatures();
  useCryptoCardApplyCurrencyParam(currency);
  const { accountCurrency, isAccountMissing, isAccountPending } =
    useCryptoCardAccountAvailability(currency);
  const { account, isError, refetch } = useCryptoCardAccount(accountCurrency);
  // Adds a header to a blocking state, since the gated screen, which would bring its own, is not
  // rendered then.
  const state = (screen: ReactNode) => (
    <>
      <CryptoCardDashboardStateHeader />
      {screen}
    </>
  );

  // The order of the checks decides what is shown when several apply: someone logged out sees the
  // login state even during maintenance.
  if (!isLoggedIn)
    return state(<ScreenStateNotAuthorized text={t('cryptoCard.cashback.state.auth.text')} />);
  if (isMaintenance) return state(<CryptoCardMaintenanceScreen />);
  if (featureIsDisabled(cryptoCard)) return state(<CryptoCardNotAvailable />);
  // An error counts only while there is no account to show. It is tested before the pending and
  // missing states, so a failed load offers a retry instead of claiming that the account was not
  // found.
  if (isError && !account)
    return state(<ScreenStateFailed onRetry={refetch} title={t('cryptoCard.gate.failed')} />);
  if (isAccountPending) return state(<ScreenStateLoading />);
  // An account without an id is treated like a missing one, which also guarantees the id used
  // below.
  if (isAccountMissing || !account?.accountId)
    return state(<CryptoCardAccountNotFound currency={accountCurrency} />);
  // The key remounts the content when the account changes, so state such as half-edited form
  // values does not carry over to another account.
  return <Fragment key={account.accountId}>{children(account.accountId)}</Fragment>;
}

/** A raised block of the cashback screens. */
export function CryptoCardCashbackBlock({ style, ...props }: ViewProps) {
  // The caller's style comes last and can therefore override the block's gap and padding.
  return <CryptoCardSettingsGroup {...props} style={[styles.block, style]} />;
}

/** Shows only while notifications are known to be forbidden. */
export function CryptoCardCashbackNotificationSection({ style }: Pick<ViewProps, 'style'>) {
  // Compared with `false` strictly: while the permission is unknown, `data` is not `false` and the
  // prompt stays hidden instead of flashing up.
  if (useNotificationsHasPermission().data !== false) return null;
  return (
    <CryptoCardCashbackBlock style={style}>
      <View style={styles.row}>
        <IconFramed color="accentLimeInvert" Icon={Bell} size={32} />
        <Text color="textHead" style={styles.fill}>
          {t('cryptoCard.cashback.notification.text')}
        </Text>
      </View>
      <ButtonSimple
        onPress={appSettingsOpen}
        testID="NotificationTurnOn"
        text={t('cryptoCard.cashback.notification.turnOn')}
      />
    </CryptoCardCashbackBlock>
  );
}

const styles = Styles.create({
  block: { gap: SPACE.m, paddingVertical: SPACE.l },
  row: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
  fill: { flex: 1 },
});

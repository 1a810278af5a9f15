/*
 * Keeps card screens from being drawn without an account. `CryptoCardServiceGate` works through
 * login, maintenance, availability and loading, and calls `children` with the account once there
 * is one. `CryptoCardGate` wraps it and also asks for an account id and a finished status, so its
 * children get the narrower type. Where the account isn't ready, the user is sent to the
 * dashboard.
 */
import { Fragment, type ReactNode } from 'react';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { cryptoCardPopToDashboard } from '#/shared/appMode/cryptoCardNavigation';
import {
  ButtonSimple,
  ResultInfo,
  ScreenStateFailed,
  ScreenStateLoading,
  ScreenStateNotAuthorized,
  ScreenStateResult,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { featureIsVisible } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import {
  CryptoCardMaintenanceScreen,
  CryptoCardNotAvailable,
} from '../components/cryptoCardStates';
import type { CryptoCardAccount } from '../core/api/cryptoCardAccounts';
import { cryptoCardAccountStatusIsFinished } from '../core/cryptoCardAccountRules';
import {
  useCryptoCardAccount,
  useCryptoCardApplyCurrencyParam,
  useCryptoCardIsMaintenance,
} from '../core/useCryptoCardAccount';

/**
 * The id is required here, so code that takes this type needs no check of its own.
 */
export type CryptoCardOpenedAccount = CryptoCardAccount & { accountId: string };

type GateProps<Account> = {
  /** A link's: it makes that account the current one. */
  currency?: string;
  /**
   * A function and not an element, so the screen is built only when there is an account to give
   * it.
   */
  children: (account: Account) => ReactNode;
  /** Of the gate's own states. */
  header?: ReactNode;
};

/** Stands for a card screen until the current account is known, in whatever state that is. */
export function CryptoCardServiceGate({
  children,
  currency,
  header,
}: GateProps<CryptoCardAccount>) {
  // The hooks all stand above the first return, as React needs them called in the same order on
  // each render.
  const isLoggedIn = useIsLoggedIn();
  const isMaintenance = useCryptoCardIsMaintenance();
  const { cryptoCard } = useAppFeatures();
  // Called before the account is read, as the link's currency decides which account is the current
  // one.
  useCryptoCardApplyCurrencyParam(currency);
  const { account, isError, isPending, refetch } = useCryptoCardAccount();
  // Puts the caller's header above a state of the gate. The children don't get it, since a screen
  // brings its own.
  const state = (screen: ReactNode) => (
    <>
      {header}
      {screen}
    </>
  );

  // The order matters: a user who isn't logged in is told so first, whatever the service's state,
  // and maintenance is named before the feature counts as unavailable.
  if (!isLoggedIn) return state(<ScreenStateNotAuthorized />);
  if (isMaintenance) return state(<CryptoCardMaintenanceScreen />);
  if (!featureIsVisible(cryptoCard)) return state(<CryptoCardNotAvailable />);
  // Nothing of one account's screen outlives the switch to another.
  if (account) return <Fragment key={account.currency}>{children(account)}</Fragment>;
  // Reached only without an account, so a failed refresh doesn't replace a screen that already has
  // one.
  if (isError)
    return state(<ScreenStateFailed onRetry={refetch} title={t('cryptoCard.gate.failed')} />);
  // No account, no error and nothing pending means that there is no account to wait for.
  return state(isPending ? <ScreenStateLoading /> : <CryptoCardNotAvailable />);
}

/** The same for a screen that needs an account that is open and usable. */
export function CryptoCardGate({ children, currency, header }: GateProps<CryptoCardOpenedAccount>) {
  // The id is taken out, checked and put back, which is how the compiler learns that it is a
  // string. The not-ready branch draws the header itself: to the inner gate it is ordinary
  // content, which gets none.
  return (
    <CryptoCardServiceGate currency={currency} header={header}>
      {({ accountId, ...account }) =>
        accountId && cryptoCardAccountStatusIsFinished(account.status) ? (
          children({ ...account, accountId })
        ) : (
          <>
            {header}
            <AccountNotReady currency={account.currency} />
          </>
        )
      }
    </CryptoCardServiceGate>
  );
}

/** The dashboard knows the way on from every state. */
function AccountNotReady({ currency }: { currency: string }) {
  const navigation = useNavigation();
  // The currency goes along, so the dashboard opens on the very account that was not ready.
  return (
    <ScreenStateResult
      Result={ResultInfo}
      testID="CryptoCardAccountNotReady"
      text={t('cryptoCard.gate.notReady.text')}
      title={t('cryptoCard.gate.notReady.title', { currency })}
    >
      <ButtonSimple
        onPress={() => cryptoCardPopToDashboard(navigation, { currency })}
        testID="GoToCard"
        text={t('cryptoCard.gate.notReady.button')}
      />
    </ScreenStateResult>
  );
}

/*
 * Decides which page the current account gets on the card dashboard. The gate supplies an account,
 * `AccountPage` sorts it by status, and an account that is far enough along goes on to
 * `CardsPage`, which sorts by its list of cards. An account that was not started gets no page at
 * all: `LandingInstead` either switches to a better account or leaves for the landing screen.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { CryptoCardAccountStatus as Status } from '#/shared/api/core/enums/cryptoCardEnums';
import { ScreenStateAbsent, ScreenStateLoading } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { lazyPart } from '#/shared/other/core/lazyPart';
import type { CryptoCardAccount } from '../core/api/cryptoCardAccounts';
import {
  cryptoCardAccountIsOpened,
  cryptoCardAccountStatusIsFinished,
  cryptoCardAccountStatusIsKnown,
} from '../core/cryptoCardAccountRules';
import { cryptoCardStoreActions } from '../core/cryptoCardStore';
import { useCryptoCardAccounts } from '../core/useCryptoCardAccount';
import { useCryptoCardDashboardCards, useCryptoCardsQuery } from '../core/useCryptoCardCards';
import { CryptoCardDashboardActive } from './CryptoCardDashboardActive';
import { CryptoCardDashboardInactive } from './CryptoCardDashboardInactive';
import { type CryptoCardOpenedAccount, CryptoCardServiceGate } from './CryptoCardGate';
import { CryptoCardDashboardStateHeader } from './dashboardStates';

// Most visits never see these, and they bring forms and the identity check along.
const StatePage = lazyPart(
  () => import('./statePages').then((m) => m.CryptoCardDashboardStatePage),
  ScreenStateLoading,
);

export function CryptoCardDashboardScreen() {
  // The params may be missing, when the screen is opened without any, hence the optional access
  // below.
  const { params } = useRoute<'CryptoCardDashboard'>();
  return (
    <CryptoCardServiceGate currency={params?.currency} header={<CryptoCardDashboardStateHeader />}>
      {(account) => (
        <AccountPage account={account} didJustCreate={Boolean(params?.didJustCreate)} />
      )}
    </CryptoCardServiceGate>
  );
}

type AccountPageProps = { account: CryptoCardAccount; didJustCreate: boolean };

function AccountPage({ account, didJustCreate }: AccountPageProps) {
  const { accountId, migration, status } = account;
  // Checked first, since an account that was not started has nothing to show here.
  if (status === Status.NotInitiated) return <LandingInstead currency={account.currency} />;
  const hasDashboard = status === Status.Closed || cryptoCardAccountStatusIsFinished(status);
  // A running migration comes before the closed and the finished state, so even an account that
  // would have a dashboard waits on the state page. A missing id leads there too, and past this
  // line `accountId` is known to be a string.
  if (!hasDashboard || !accountId || migration === 'running') {
    return <StatePage account={account} didJustCreate={didJustCreate} />;
  }
  if (status === Status.Closed) return <CryptoCardDashboardInactive account={account} isClosed />;
  // Putting the checked id back in gives the object the type of an opened account without a cast.
  return <CardsPage account={{ ...account, accountId }} />;
}

/** It waits until it is in front: a screen above it may be opening this very account. */
function LandingInstead({ currency }: { currency: string }) {
  const navigation = useNavigation();
  const isFocused = useIsFocused();
  const wished = useRoute<'CryptoCardDashboard'>().params?.currency;
  const { data: accounts } = useCryptoCardAccounts();
  // A user who only looked at another currency's offer comes back to the account that they have.
  const rather =
    accounts?.find((account) => account.currency === wished) ??
    accounts?.find(cryptoCardAccountIsOpened);
  // The account named by the route wins, then one that is open, then the current one. With EUR
  // wished, USD current and a EUR account in the list, this gives EUR.
  const ratherCurrency = rather?.currency ?? currency;
  useEffect(() => {
    // The effect runs again when the screen gains focus, so nothing is lost by leaving early here.
    if (!isFocused) return;
    // Switching the stored currency changes the current account, and no navigation is needed. When
    // the better account is the current one, there is nothing to switch to and the user goes to
    // the landing screen.
    if (ratherCurrency !== currency)
      cryptoCardStoreActions().setManuallySelectedAccountCurrency(ratherCurrency);
    else if (navigation.canGoBack()) navigation.replace('CryptoCardLanding', { currency });
    else {
      // With nothing to go back to, the tabs are put under the landing screen, so that its back
      // button has a target. `index: 1` makes the landing screen the one in front.
      navigation.reset({
        index: 1,
        routes: [{ name: 'Tabs' }, { name: 'CryptoCardLanding', params: { currency } }],
      });
    }
  }, [currency, isFocused, navigation, ratherCurrency]);
  // Shown for the moment until the switch or the navigation takes effect.
  return <ScreenStateLoading />;
}

function CardsPage({ account }: { account: CryptoCardOpenedAccount }) {
  const { isError, refetch } = useCryptoCardsQuery();
  const cards = useCryptoCardDashboardCards();
  // An empty list and a missing one mean different things: empty is an account without cards,
  // undefined is a list that is not there.
  if (cards?.length === 0) {
    // An order is offered only for a status this app knows. For another one the state page is
    // shown instead.
    return cryptoCardAccountStatusIsKnown(account.status) ? (
      <CryptoCardDashboardInactive account={account} />
    ) : (
      <StatePage account={account} didJustCreate={false} />
    );
  }
  // The list is looked at before `isError`, so cards at hand stay on screen even if a later
  // request fails.
  if (cards) return <CryptoCardDashboardActive account={account} cards={cards} />;
  // The gate's header belongs to its own states and there is no frame here, so this page has to
  // bring a header itself.
  return (
    <>
      <CryptoCardDashboardStateHeader showsAccountSelect />
      <ScreenStateAbsent
        queries={[{ isError, refetch }]}
        title={t('cryptoCard.dashboard.cardsFailed')}
      />
    </>
  );
}

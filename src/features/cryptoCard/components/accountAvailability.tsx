/*
 * Finds the account that a screen is about and tells whether it is there, still loading or
 * missing. The hook remembers the currency it was given, looks for that account among the loaded
 * ones and falls back to the current account. A screen can use its flags to choose between its
 * content, a loading state and the not-found screen below, which leads to ordering a card.
 */
import { useState } from 'react';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { ButtonSecondary, ButtonSimple, ScreenStateNotFound } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { featureIsDisabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { cryptoCardAccountIsOpened } from '../core/cryptoCardAccountRules';
import {
  useCryptoCardAccount,
  useCryptoCardAccounts,
  useCryptoCardCurrencyIfVisible,
  useCryptoCardIsMaintenance,
} from '../core/useCryptoCardAccount';

/** Whether the account that a screen is about can be shown. A currency that was once given is kept. */
export function useCryptoCardAccountAvailability(currency?: string) {
  // `useState` reads its argument on the first render only, so a later currency has to be stored
  // by the next line. Setting state while rendering makes React render again at once, and the
  // comparison ends that loop. Given "EUR" and then `undefined`, the hook keeps "EUR".
  const [remembered, setRemembered] = useState(currency);
  if (currency && currency !== remembered) setRemembered(currency);
  const visible = useCryptoCardCurrencyIfVisible(remembered);
  const { data: accounts, isFetched } = useCryptoCardAccounts();
  const current = useCryptoCardAccount().account;
  // The fallback also applies while the list isn't loaded, so `accountCurrency` can differ from
  // the currency that was asked for.
  const account = accounts?.find((each) => each.currency === visible) ?? current;

  const isLoggedIn = useIsLoggedIn();
  const isMaintenance = useCryptoCardIsMaintenance();
  const { cryptoCard } = useAppFeatures();
  // When this is false both flags are false, so a guest, maintenance or a disabled feature isn't
  // reported as a missing account.
  const isUsable = isLoggedIn && !isMaintenance && !featureIsDisabled(cryptoCard);
  const isOpened = account !== undefined && cryptoCardAccountIsOpened(account);
  // A fetch that ended without data leaves `accounts` undefined and sets neither flag: a failure
  // to load doesn't count as a missing account. An account that exists but isn't opened does.
  return {
    accountCurrency: account?.currency ?? visible,
    isAccountMissing: isUsable && isFetched && accounts !== undefined && !isOpened,
    isAccountPending: isUsable && !isFetched,
  };
}

export function CryptoCardAccountNotFound({ currency }: { currency?: string }) {
  const navigation = useNavigation();
  // `replace` puts the landing in this screen's place, so going back from there doesn't return to
  // the not-found state.
  return (
    <ScreenStateNotFound
      text={t('cryptoCard.state.accountNotFound.text')}
      title={t('cryptoCard.state.accountNotFound.title')}
    >
      <ButtonSimple
        onPress={() => navigation.replace('CryptoCardLanding', currency ? { currency } : undefined)}
        testID="GetCard"
        text={t('cryptoCard.landing.action.getCard')}
      />
      <ButtonSimple
        Button={ButtonSecondary}
        onPress={() => navigation.goBack()}
        testID="Close"
        text={t('global.modal.close')}
      />
    </ScreenStateNotFound>
  );
}

/*
 * Gathers the features, the user, the deposit history and the card account, and turns them into
 * step states and a visibility flag, which is a prediction until the answers are in.
 */
import { cryptoCardAccountIsOpened } from '#/features/cryptoCard/core/cryptoCardAccountRules';
import {
  useCryptoCardAccount,
  useCryptoCardAccountPersisted,
} from '#/features/cryptoCard/core/useCryptoCardAccount';
import { historyHasDepositQuery } from '#/features/history/core/api/historyHasDeposit';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useUser } from '#/shared/api/core/session/useUser';
import { featureIsVisible } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import {
  type LiteWelcomeStepStates,
  liteWelcomePredictVisible,
  liteWelcomeStepStates,
} from './liteWelcomeSteps';

type Welcome = { isVisible: boolean; states: LiteWelcomeStepStates | undefined };

/** A new user's first steps, and whether any of them is left to ask for. */
export function useLiteWelcomeSteps(): Welcome {
  const features = useAppFeatures();
  const user = useUser().data;
  const deposit = useQuery(historyHasDepositQuery());
  const live = useCryptoCardAccount();
  const last = useCryptoCardAccountPersisted();
  const hasCards = featureIsVisible(features.cryptoCard);

  // A live account wins. The remembered one serves while the request is under way or has failed,
  // but a successful answer without an account overrules it.
  const account = live.account ?? (live.isFetched && !live.isError ? undefined : last);
  const known = {
    cardAccount: account && { isOpened: cryptoCardAccountIsOpened(account) },
    features,
    hasDeposit: deposit.data,
  };
  const isCardUnknown = hasCards && !account && live.isError;
  // A failed deposit request ends the wait, and its step then stays unknown.
  const isLoading =
    !user || (deposit.isPending && !deposit.isError) || (hasCards && !account && live.isPending);
  if (isLoading) {
    return { isVisible: liteWelcomePredictVisible(known), states: undefined };
  }
  const states = liteWelcomeStepStates({ ...known, user });
  // A failed request must not offer a card to those who have one.
  if (isCardUnknown) states.card = true;
  // `isComplete` is also false when a step is merely unknown, so counting it would show the card
  // with nothing left to ask.
  const { isComplete: _, ...steps } = states;
  return { isVisible: Object.values(steps).includes(false), states };
}

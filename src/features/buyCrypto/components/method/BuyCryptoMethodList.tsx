/*
 * Lists the payment methods for a fiat currency and reports the one chosen. Cards come first in a
 * group of their own, with a row for adding another; the remaining methods follow in a fixed
 * order. The selection isn't stored here: it arrives as `choice`, and a press answers through
 * `onChoose`. Cards and the Zen account come from queries, which `useBuyCryptoMethodsAreLoading`
 * also watches, so that a caller can wait for both before showing the list.
 */
import { Fragment } from 'react';
import {
  buyCryptoOneTimeCardQuery,
  buyCryptoSavedCardsQuery,
} from '#/features/payment/core/api/card';
import { paymentZenChallengeQuery, zenIsConnected } from '#/features/payment/core/api/zen';
import { isDateValid } from '#/features/payment/core/savedCard';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { ButtonRetry, Row } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import {
  type BuyCryptoFiatSettings,
  BuyCryptoMethod,
  type BuyCryptoMethodChoice,
  buyCryptoMethodTitle,
  buyCryptoSettingsFiatMethods,
} from '../../core/buyCryptoSettings';
import { BuyCryptoCardFee } from './methodFees';
import { BuyCryptoMethodIcon } from './methodIcons';
import {
  BuyCryptoCardNew,
  BuyCryptoMethodCell,
  BuyCryptoMethodIvy,
  BuyCryptoMethodP2p,
  BuyCryptoMethodPlatform,
  BuyCryptoMethodZen,
} from './methodRows';

const { Checkout, GooglePay, Ivy, P2p, Zen } = BuyCryptoMethod;

type BuyCryptoMethodListProps = {
  choice: BuyCryptoMethodChoice;
  fiatTicker: string;
  /** For a payment whose fee the user doesn't bear. */
  isFeeHidden?: boolean;
  isP2pEnabled: boolean;
  methods: BuyCryptoFiatSettings;
  onAddCard: () => void;
  onChoose: (choice: BuyCryptoMethodChoice) => void;
};

/** Until it is known which methods there are: one that came later would push the others away. */
export function useBuyCryptoMethodsAreLoading(): boolean {
  const cards = useQuery(buyCryptoSavedCardsQuery());
  const zen = useQueryRealtime(paymentZenChallengeQuery());
  // Looks only at loading, so a failed query ends the wait as well; the list then offers its own
  // retry for the saved cards.
  return [cards, zen].some(({ isLoading }) => isLoading);
}

/** The user's cards, then the other methods of a fiat currency. */
export function BuyCryptoMethodList(props: BuyCryptoMethodListProps) {
  const { choice, fiatTicker: ticker, isFeeHidden, isP2pEnabled, methods, onChoose } = props;
  const zen = useQueryRealtime(paymentZenChallengeQuery()).data;
  // Whether there is any Zen data decides if Zen can be offered; being connected isn't required
  // for that.
  const offered = buyCryptoSettingsFiatMethods(methods, !!zen, isP2pEnabled);
  // The phone goes into the row's title only when the account is connected; otherwise the title is
  // made without it.
  const zenPhone = zenIsConnected(zen) ? zen?.phone : undefined;

  // Yields the method's entry from the settings, from which the row derives its fee, or undefined
  // when fees are hidden.
  const feeOf = (method: BuyCryptoMethod) => (isFeeHidden ? undefined : methods[method]);
  // The props common to all rows but the cards, which need a token to be told apart.
  const row = (method: BuyCryptoMethod) => ({
    isSelected: choice.method === method,
    // Reports the method alone, so a card token from the earlier choice isn't carried over.
    onPress: () => onChoose({ method }),
    testID: `Method/${method}`,
  });
  return (
    <>
      {methods[Checkout] && <Cards {...props} provider={methods[Checkout]} />}
      {offered.some((method) => method !== Checkout) && (
        <Row.Container>
          {offered.includes(GooglePay) && (
            <BuyCryptoMethodPlatform
              {...row(GooglePay)}
              provider={feeOf(GooglePay)}
              ticker={ticker}
            />
          )}
          {offered.includes(Ivy) && (
            <BuyCryptoMethodIvy {...row(Ivy)} method={feeOf(Ivy)} ticker={ticker} />
          )}
          {offered.includes(Zen) && (
            <BuyCryptoMethodZen
              {...row(Zen)}
              providerId={feeOf(Zen)}
              ticker={ticker}
              title={buyCryptoMethodTitle({ method: Zen, t, zenPhone })}
            />
          )}
          {offered.includes(P2p) && <BuyCryptoMethodP2p {...row(P2p)} />}
        </Row.Container>
      )}
    </>
  );
}

/**
 * Rendered only when the currency has a card provider. The row for a new card is there even when
 * no cards are known or their loading has failed.
 */
function Cards(props: BuyCryptoMethodListProps & { provider: string }) {
  const { choice, fiatTicker, isFeeHidden, onAddCard, onChoose, provider } = props;
  const oneTime = useQuery(buyCryptoOneTimeCardQuery()).data;
  const { data: saved, isError, refetch } = useQuery(buyCryptoSavedCardsQuery());
  // The one-time card leads, followed by the saved ones. Data that isn't there yet counts as no
  // cards, so the one-time card can show while the others load or after they fail.
  const cards = [...(oneTime ? [oneTime] : []), ...(saved ?? [])];
  return (
    <Row.Container>
      {cards.map((card) => {
        const { cardName, cardNumber, expirationDate, token } = card;
        // Both parts are needed: the method says that a card is chosen, the token says which. The
        // fee appears under that card alone.
        const isSelected = choice.method === Checkout && choice.cardToken === token;
        // An expired card stays in the list, disabled and labelled as such, rather than
        // disappearing without explanation.
        const isExpired = !isDateValid(expirationDate);
        // Comparing by identity works because `cards` holds the very object in `oneTime`. A saved
        // card shows its name, or its expiry date if the name is empty.
        const note =
          card === oneTime ? t('buyCrypto.paymentMethod.cardOnce') : cardName || expirationDate;
        return (
          <Fragment key={token}>
            <BuyCryptoMethodCell
              disabled={isExpired}
              icon={<BuyCryptoMethodIcon cardNumber={cardNumber} method={Checkout} />}
              isSelected={isSelected}
              onPress={() => onChoose({ method: Checkout, cardToken: token })}
              testID={`Method/card/${cardNumber.slice(-4)}`}
              text={isExpired ? t('savedCards.expired') : note}
              title={buyCryptoMethodTitle({ card, method: Checkout, t })!}
            />
            {isSelected && !isFeeHidden && (
              <BuyCryptoCardFee provider={provider} ticker={fiatTicker} token={token} />
            )}
          </Fragment>
        );
      })}
      {!saved && isError && (
        <Row>
          <Row.Title>{t('savedCards.failed')}</Row.Title>
          <ButtonRetry onPress={refetch} size="s" />
        </Row>
      )}
      <BuyCryptoCardNew onPress={onAddCard} testID="Method/newCard" />
    </Row.Container>
  );
}

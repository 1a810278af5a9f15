/*
 * Holds back a card screen until what it needs is there, then calls its children with the data as
 * a plain argument. The gates nest: the account comes first, then the card, then the limits, and
 * each inner loader mounts only when the outer step has succeeded. Screens inside therefore never
 * handle a missing card or missing limits.
 */
import { Fragment, type ReactNode } from 'react';
import { View } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ScreenStateAbsent,
  ScreenStateNotFound,
  SPACE,
  Text,
  useStore,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { CryptoCardFace } from '../components/CryptoCardFace';
import { type CryptoCardLimits, cryptoCardLimitsQuery } from '../core/api/cryptoCardControls';
import { type CryptoCardRecord, cryptoCardsQuery } from '../core/api/cryptoCards';
import { cryptoCardLastDigits } from '../core/cryptoCardLastDigits';
import { cryptoCardTypeLabel } from '../core/cryptoCardRules';
import { cryptoCardStore } from '../core/cryptoCardStore';
import { CryptoCardGate } from '../dashboard/CryptoCardGate';
import { cryptoCardLimitsCardSelect } from './limitRules';

export type OfCard = { accountId: string; card: CryptoCardRecord };
export type OfLimits = OfCard & { limits: CryptoCardLimits };

type GateProps<Subject> = {
  /** Without one, the card that the dashboard showed last is meant. */
  cardId?: string;
  children: (subject: Subject) => ReactNode;
  /**
   * Used only by the account gate and taken off before the remaining props reach the card loader.
   */
  currency?: string;
};

/** Stands for a screen about one card until that card is known. */
export function CryptoCardOfCardGate({ currency, ...props }: GateProps<OfCard>) {
  return (
    <CryptoCardGate currency={currency}>
      {({ accountId }) => <CardLoad {...props} accountId={accountId} />}
    </CryptoCardGate>
  );
}

function CardLoad({ accountId, cardId, children }: GateProps<OfCard> & { accountId: string }) {
  const lastCardId = useStore(cryptoCardStore, (state) => state.lastCardId);
  const { data: cards, isError, refetch } = useQuery(cryptoCardsQuery({ accountId }));
  // An id that was passed in beats the one remembered in the store. If the id that results matches
  // no issued card, the selection falls back to the first issued one, not to the remembered card.
  const card = cryptoCardLimitsCardSelect(cards, cardId ?? lastCardId);
  // The key remounts the children when another card is selected, so state such as a half-filled
  // form doesn't carry over to it.
  if (card) return <Fragment key={card.id}>{children({ accountId, card })}</Fragment>;
  // The list has arrived but holds no issued card. This must be told apart from the case below,
  // where there is no list yet or loading it failed.
  if (cards) {
    return (
      <ScreenStateNotFound
        text={t('cryptoCard.limits.noCard.text')}
        title={t('cryptoCard.limits.noCard.title')}
      />
    );
  }
  return <ScreenStateAbsent queries={[{ isError, refetch }]} title={t('cryptoCard.gate.failed')} />;
}

/** The same, until its limits are known too. */
export function CryptoCardLimitsGate({ children, ...props }: GateProps<OfLimits>) {
  return (
    <CryptoCardOfCardGate {...props}>
      {(subject) => <LimitsLoad {...subject}>{children}</LimitsLoad>}
    </CryptoCardOfCardGate>
  );
}

function LimitsLoad({ accountId, card, children }: OfCard & Pick<GateProps<OfLimits>, 'children'>) {
  const {
    data: limits,
    isError,
    refetch,
  } = useQuery(cryptoCardLimitsQuery({ accountId, cardId: card.id }));
  // Data is checked before any error, so limits already at hand stay on screen even if the query
  // also reports a failure.
  if (limits) return children({ accountId, card, limits });
  return (
    <ScreenStateAbsent queries={[{ isError, refetch }]} title={t('cryptoCard.limits.failed')} />
  );
}

/** Says which card a screen is about. */
export function CryptoCardCaption({ card }: Pick<OfCard, 'card'>) {
  return (
    <View style={{ alignItems: 'center', flexDirection: 'row', gap: SPACE.m, marginTop: SPACE.s }}>
      <CryptoCardFace card={card} width={48} />
      <Text color="textHead" font="InterMedium" variant="body-l">
        {cryptoCardTypeLabel(card.type)} •••• {cryptoCardLastDigits(card.maskedCardNumber)}
      </Text>
    </View>
  );
}

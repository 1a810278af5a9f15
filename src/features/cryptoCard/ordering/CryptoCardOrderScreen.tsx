/*
 * Starts the order of a card from the types the account can still get. The screen stores an
 * invitation's referral id, the gate yields the account, and Offer waits for cards, fees and
 * benefits before it mounts the choice. On confirmation a referral is validated first; then a
 * virtual card is ordered on the spot, while a physical one goes on to the PIN screen with nothing
 * ordered yet. Failures of both requests are captured where they happen, so the final capture
 * stands for success.
 */
import { useEffect, useRef, useState } from 'react';
import type { ScrollView } from 'react-native';
import { useAction } from '#/shared/action/useAction';
import { CryptoCardType } from '#/shared/api/core/enums/cryptoCardEnums';
import { apiErrorGetMessage, apiErrorIsRefusal } from '#/shared/api/core/error/apiError';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { cryptoCardPopToDashboard } from '#/shared/appMode/cryptoCardNavigation';
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import {
  ButtonSimple,
  FieldInputPaste,
  ModalClosedError,
  ResultInfo,
  Screen,
  ScreenStateAbsent,
  ScreenStateResult,
  SPACE,
  toastSuccessShow,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useFlowStart } from '#/shared/navigation/core/useFlowTyped';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { LinkTextNotice } from '#/shared/navigation/links/LinkTextNotice';
import { cryptoCardReferralValidateMutation } from '../core/api/cryptoCardOnboarding';
import { cryptoCardOrderMutation } from '../core/api/cryptoCardOrders';
import {
  type CryptoCardFees,
  cryptoCardBenefitsQuery,
  cryptoCardFeesQuery,
} from '../core/api/cryptoCardService';
import { type CryptoCardSkin, cryptoCardsQuery } from '../core/api/cryptoCards';
import {
  CryptoCardCaptureOrderClickLocation,
  cryptoCardCaptureOrderClick,
} from '../core/cryptoCardCapture';
import { cryptoCardOrderableTypes } from '../core/cryptoCardProviders';
import { cryptoCardCanOrder } from '../core/cryptoCardRules';
import { cryptoCardStore, cryptoCardStoreActions } from '../core/cryptoCardStore';
import { CryptoCardGate, type CryptoCardOpenedAccount } from '../dashboard/CryptoCardGate';
import { cryptoCardOrderExtractReferralId } from '../opening/openingRules';
import { cryptoCardOrderNavigateAfterSuccess } from './orderNavigation';
import { CryptoCardOrderPager, CryptoCardOrderTabs } from './orderPages';

type ChoiceProps = {
  accountId: string;
  fees: CryptoCardFees;
  skin: CryptoCardSkin;
  /** What the account can still order. */
  types: CryptoCardType[];
};

function CardChoice({ accountId, fees, skin, types }: ChoiceProps) {
  const navigation = useNavigation();
  const { name, params } = useRoute<'CryptoCardOrder'>();
  // The tab of a card that has just been ordered stays while the screen leaves.
  const [tabs] = useState(types);
  // With no types left this is undefined, and the screen shows NothingLeft instead of the choice.
  const [cardType, setCardType] = useState(tabs[0]);
  // The route's referral wins over the stored one. The initialiser runs once, so a later change of
  // the store does not overwrite what the user has typed.
  const [referral, setReferral] = useState(
    () => params?.referralId ?? cryptoCardStore.getState().referralId ?? '',
  );
  const [referralError, setReferralError] = useState<string>();
  const scroll = useRef<ScrollView>(null);
  // Derived on every render, so the check, the order and the capture all use the id found in the
  // current text.
  const referralId = cryptoCardOrderExtractReferralId(referral.trim());

  // Calling it without an error records success, because undefined becomes null here.
  const report = (type: CryptoCardType, error?: unknown) =>
    cryptoCardCaptureOrderClick({
      cardType: type,
      error: error === undefined ? null : captureErrorMake(error),
      isReferral: referralId !== undefined,
      location: CryptoCardCaptureOrderClickLocation.Order,
    });
  // A failure is captured, shown at the field and scrolled into view, and then still thrown: a
  // catch that returned normally would let the order go ahead with a refused code.
  const referralCheck = (type: CryptoCardType, referralCode: string) =>
    mutationExecute(cryptoCardReferralValidateMutation(), { referralCode }).catch((error) => {
      report(type, error);
      // A refusal can bring its own message; for other errors this is false, and the general text
      // is used.
      const reason = apiErrorIsRefusal(error) && apiErrorGetMessage(error);
      setReferralError(reason || t('cryptoCard.order.referral.failed'));
      // On a small phone the field lies below the fold.
      scroll.current?.scrollToEnd();
      throw new ModalClosedError();
    });
  // The error is thrown again after the capture, so that useAction still sees the order as failed.
  const virtualOrder = () =>
    mutationExecute(cryptoCardOrderMutation(), {
      accountId,
      cardType: CryptoCardType.Virtual,
      referralId,
    }).catch((error) => {
      report(CryptoCardType.Virtual, error);
      throw error;
    });

  const confirm = useAction(
    async (type: CryptoCardType) => {
      // This must come before the order, since a virtual card is issued by the very next step.
      if (referralId) await referralCheck(type, referralId);
      const card = type === CryptoCardType.Physical ? undefined : await virtualOrder();
      // For a physical card this captures the click alone; its order is captured later, by the
      // confirmation modal.
      report(type);
      if (card) toastSuccessShow(t('cryptoCard.order.toastSuccess'));
      return card;
    },
    {
      whereToLook: t('cryptoCard.order.whereToLook'),
      leadsTo: ['CryptoCardDashboard', 'CryptoCardOrderPin'],
      // A card means the order is done. Undefined means a physical card was chosen, and the
      // referral id has to travel on through the PIN and form screens to reach its order.
      onDone: (card) =>
        card
          ? cryptoCardOrderNavigateAfterSuccess(navigation, card.id)
          : navigation.navigate('CryptoCardOrderPin', { referralId }),
      onUnknown: () => cryptoCardPopToDashboard(navigation),
    },
  );

  // This stands after all the hooks, which must run even when there is nothing to order.
  if (!cardType) return <NothingLeft />;
  // Tabs and pager share one selected value and one setter, so a change in either moves the other.
  const choice = { onValueChange: setCardType, selectedValue: cardType, tabs };
  return (
    <Screen testID={name}>
      <Screen.Content contentContainerStyle={{ gap: SPACE.l }} ref={scroll}>
        {tabs.length > 1 && <CryptoCardOrderTabs {...choice} />}
        <CryptoCardOrderPager {...choice} fees={fees} skin={skin} />
        <FieldInputPaste
          autoCapitalize="none"
          error={referralError}
          label={t('cryptoCard.order.referral.label')}
          onChangeText={(typed) => {
            setReferral(typed);
            // The error belonged to the previous text, so it goes as soon as that text changes.
            setReferralError(undefined);
          }}
          placeholder={t('cryptoCard.referral.placeholder')}
          size="l"
          testID="OrderReferral"
          value={referral}
        />
        <LinkTextNotice name="referralId" text={referral} />
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          loading={confirm.isPending}
          onPress={() => confirm.run(cardType)}
          testID="OrderConfirm"
          text={t(`cryptoCard.order.confirm.${cardType}`)}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/**
 * The way out pops to the dashboard instead of opening another one on top of the order.
 */
function NothingLeft() {
  const navigation = useNavigation();
  return (
    <ScreenStateResult
      Result={ResultInfo}
      testID="CryptoCardOrderNothingLeft"
      text={t('cryptoCard.order.none.text')}
      title={t('cryptoCard.order.none.title')}
    >
      <ButtonSimple
        onPress={() => cryptoCardPopToDashboard(navigation)}
        testID="GoToCard"
        text={t('cryptoCard.order.none.button')}
      />
    </ScreenStateResult>
  );
}

function Offer({ account: { accountId, provider } }: { account: CryptoCardOpenedAccount }) {
  const cards = useQuery(cryptoCardsQuery({ accountId }));
  const fees = useQuery(cryptoCardFeesQuery({ provider }));
  const benefits = useQuery(cryptoCardBenefitsQuery({ provider }));

  // The types depend on the cards, and the choice copies them into state when it mounts. Mounting
  // it before the cards are loaded would fix a wrong set of tabs.
  if (cards.data && fees.data && benefits.data) {
    // The provider's types are narrowed by the cards the account already has. If two types are
    // offered and the rule refuses one, a single type remains and the tabs are not drawn.
    const types = cryptoCardOrderableTypes(provider).filter((type) =>
      cryptoCardCanOrder(provider, cards.data, type),
    );
    return (
      <CardChoice accountId={accountId} fees={fees.data} skin={benefits.data.skin} types={types} />
    );
  }
  // All three queries are handed over together, since one of them without data is enough to keep
  // the choice from showing.
  const queries = [cards, fees, benefits];
  return <ScreenStateAbsent queries={queries} title={t('cryptoCard.order.failed')} />;
}

/** Orders a virtual card at once, or begins the order of a physical one. */
export function CryptoCardOrderScreen() {
  const { params } = useRoute<'CryptoCardOrder'>();
  useFlowStart();
  // Whoever is invited has, as a rule, an account to open first.
  const referralId = params?.referralId;
  // The id is stored out here because this effect runs whether or not the gate renders its child.
  // A choice that mounts later, without the route param, finds the id in the store.
  useEffect(() => {
    if (referralId) cryptoCardStoreActions().setReferralId(referralId);
  }, [referralId]);
  return (
    <CryptoCardGate currency={params?.currency}>
      {(account) => <Offer account={account} />}
    </CryptoCardGate>
  );
}

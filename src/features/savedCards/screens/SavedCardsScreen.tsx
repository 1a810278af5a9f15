/*
 * Lists the saved cards, leads to the form for a new one and removes a card on request. The screen
 * reads the list with one query and gives each card a row, and each row runs its own removal:
 * confirm, delete, report, then tell the user and the rest of the app.
 */
import Trash from 'lucide-react-native/icons/trash';
import { BuyCryptoCardIcon } from '#/features/buyCrypto/components/method/methodIcons';
import { PaymentScreenState } from '#/features/payment/components/PaymentScreenState';
import {
  buyCryptoSavedCardsQuery,
  savedCardDeleteMutation,
} from '#/features/payment/core/api/card';
import {
  formatCardNumberDisplay,
  isDateValid,
  type SavedCard,
} from '#/features/payment/core/savedCard';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import {
  ButtonDelete,
  ButtonIcon,
  ButtonPlainSecondary,
  ButtonSimple,
  ModalConfirmResult,
  type ModalProps,
  modalPresent,
  ResultSimple,
  Row,
  Screen,
  toastSuccessShow,
} from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { eventBusEmit } from '#/shared/eventbus/eventBus';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { savedCardsCaptureRemoveClicked } from '../savedCardsCapture';

/** The bank cards that the user keeps for payments. */
export function SavedCardsScreen() {
  const navigation = useNavigation();
  const cards = useQuery(buyCryptoSavedCardsQuery());
  // Covers both loading and failure. An empty list is still truthy, so it passes this line and
  // gets the text for no cards below.
  if (!cards.data) return <PaymentScreenState queries={[cards]} title={t('savedCards.failed')} />;
  return (
    <Screen testID="SavedCards">
      <Screen.Content withRefresh>
        <PageHeading description={t('savedCards.description')} title={t('savedCards.title')} />
        {cards.data.length > 0 ? (
          <Row.Container>
            {cards.data.map((card) => (
              <SavedCardRow card={card} key={card.token} />
            ))}
          </Row.Container>
        ) : (
          <ResultSimple title={t('savedCards.empty')} />
        )}
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          onPress={() => navigation.navigate('AddCard')}
          testID="SavedCardsAdd"
          text={t('savedCards.button.add')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/**
 * Each row has an action of its own, so a pending removal disables the button of that row and
 * leaves the others usable.
 */
function SavedCardRow({ card }: { card: SavedCard }) {
  const { cardName, cardNumber, expirationDate, token } = card;
  // Puts the word for expired in the place of the date in the subtitle, and goes along with the
  // capture event whether the removal succeeds or fails.
  const isExpired = !isDateValid(expirationDate);
  const number = formatCardNumberDisplay(cardNumber);

  const remove = useAction(
    async () => {
      // Nothing is deleted before the modal resolves. If it rejects, the action ends here, with no
      // request and no capture event.
      await modalPresent(SavedCardRemoveModal);
      await mutationExecute(savedCardDeleteMutation(), { cardToken: token }).catch((error) => {
        savedCardsCaptureRemoveClicked({ error: captureErrorMake(error), isExpired });
        // Thrown again after the report, or the lines below would announce a removal that failed
        // and useAction would not learn of the error.
        throw error;
      });
      savedCardsCaptureRemoveClicked({ error: null, isExpired });
      toastSuccessShow(t('savedCards.remove.done'));
      // Comes after the deletion has succeeded, so listeners get the token of a card that is
      // already gone.
      eventBusEmit('buyCryptoCardToken', token);
    },
    {
      whereToLook: t('savedCards.whereToLook'),
    },
  );
  return (
    <Row testID={`SavedCard/${cardNumber.slice(-4)}`}>
      <BuyCryptoCardIcon cardNumber={cardNumber} />
      <Row.TextBlock
        subTitle={[cardName, isExpired ? t('savedCards.expired') : expirationDate]
          .filter(Boolean)
          .join(' · ')}
        title={number}
      />
      <Row.Item position="end">
        <ButtonIcon
          accessibilityLabel={t('savedCards.remove.label', { card: number })}
          Button={ButtonPlainSecondary}
          disabled={remove.isPending}
          Icon={Trash}
          onPress={() => void remove.run()}
          size="s"
          testID="SavedCardRemove"
        />
      </Row.Item>
    </Row>
  );
}

/**
 * Answers through the modal's promise: closing rejects it, confirming resolves it. The arrow
 * around onResolve keeps whatever the button passes from becoming the modal's result.
 */
function SavedCardRemoveModal({ onReject, onResolve }: ModalProps) {
  return (
    <ModalConfirmResult
      Button={ButtonDelete}
      confirmTestID="SavedCardRemoveModalConfirm"
      confirmText={t('savedCards.button.remove')}
      horizontal
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID="SavedCardRemoveModal"
      text={t('savedCards.remove.text')}
      title={t('savedCards.remove.title')}
    />
  );
}

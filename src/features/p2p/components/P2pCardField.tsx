/*
 * Lets the user give a card for a P2P operation in one of two ways, both kept in the same form.
 * The form's savedCard value decides what is drawn: a saved card with a button to change it, or an
 * input for cardNumber. The button opens a sheet whose answer is written back to savedCard, and
 * that write switches the view.
 */
import type { ReactNode } from 'react';
import { BuyCryptoCardIcon } from '#/features/buyCrypto/components/method/methodIcons';
import { buyCryptoSavedCardsQuery } from '#/features/payment/core/api/card';
import {
  formatCardNumberDisplay,
  isDateValid,
  type SavedCard,
} from '#/features/payment/core/savedCard';
import { useAction } from '#/shared/action/useAction';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonPlainLink,
  ChoiceRow,
  FieldBody,
  FieldButton,
  FieldContainer,
  FieldError,
  FieldHeading,
  FieldText,
  FormFieldInputSimple,
  type FormHandle,
  Modal,
  type ModalProps,
  modalPresent,
  Row,
  SPACE,
  useFormField,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { P2pDestinationValues } from '../core/p2pDestination';

type P2pCardOptionProps = {
  icon: ReactNode;
  title: string;
  /**
   * An empty name is turned into undefined below, so the row gets no blank subtitle.
   */
  name?: string;
  isSelected: boolean;
  onPress: () => void;
  testID: string;
};

function P2pCardOption({ icon, name, title, ...choice }: P2pCardOptionProps) {
  return (
    <ChoiceRow {...choice}>
      {icon}
      <Row.TextBlock subTitle={name || undefined} title={title} />
    </ChoiceRow>
  );
}

/**
 * Without selectedToken the sheet marks the entry for a new card as the chosen one.
 */
type SelectPayload = { cards: SavedCard[]; selectedToken?: string };

/** Resolves with a saved card, or with nothing for a new one. */
function P2pCardSelectModal({
  onReject,
  onResolve,
  payload,
}: ModalProps<SelectPayload, SavedCard | undefined>) {
  // Cards are matched by token, not by object, so the mark survives a reload of the list that
  // brings new objects.
  const { cards, selectedToken } = payload;
  return (
    <Modal onClose={onReject} testID="P2pCardSelectModal">
      <Modal.Content contentContainerStyle={{ gap: SPACE.s }}>
        <Modal.Title>{t('p2pExpress.card.select')}</Modal.Title>
        {cards.map((card) => (
          <P2pCardOption
            icon={<BuyCryptoCardIcon cardNumber={card.cardNumber} />}
            isSelected={card.token === selectedToken}
            key={card.token}
            name={card.cardName}
            onPress={() => onResolve(card)}
            testID={`P2pCard_${card.token}`}
            title={formatCardNumberDisplay(card.cardNumber)}
          />
        ))}
        <P2pCardOption
          icon={<BuyCryptoCardIcon cardNumber={undefined} />}
          isSelected={!selectedToken}
          onPress={() => onResolve(undefined)}
          testID="P2pCardNew"
          title={t('p2pExpress.card.new')}
        />
      </Modal.Content>
    </Modal>
  );
}

/** A typed card number, or one of the saved cards that haven't expired. */
export function P2pCardField({
  form,
  label,
}: {
  form: FormHandle<P2pDestinationValues>;
  label: string;
}) {
  const { handleChange, value: saved } = useFormField({ form, name: 'savedCard' });
  // Until the query has data the list is empty, which also hides the select button beside the
  // input. Expired cards are dropped here, before the sheet gets the list; a card already chosen
  // in the form isn't checked again.
  const cards = (useQuery(buyCryptoSavedCardsQuery()).data ?? []).filter(({ expirationDate }) =>
    isDateValid(expirationDate),
  );
  const select = useAction(async () => {
    // Closing the sheet rejects, so the line that writes to the form isn't reached and the earlier
    // choice stands.
    const card = await modalPresent(P2pCardSelectModal, { cards, selectedToken: saved?.token });
    // The sheet answers undefined for a new card. The form stores that as null, which makes saved
    // falsy and brings the number input back.
    handleChange(card ?? null);
  });

  const selectButton = (
    <FieldButton Button={ButtonPlainLink} onPress={() => select.run()} testID="P2pCardSelect">
      <ButtonPlainLink.Text>
        {t(saved ? 'p2pExpress.card.change' : 'p2pExpress.card.saved')}
      </ButtonPlainLink.Text>
    </FieldButton>
  );

  // The button is shown here without looking at the list: even with no cards left to offer, the
  // sheet still has the entry for a new one, which is the way back to typing.
  if (saved) {
    return (
      <FieldContainer size="l">
        <FieldHeading label={label} />
        <FieldBody>
          <BuyCryptoCardIcon cardNumber={saved.cardNumber} />
          <FieldText primary>{formatCardNumberDisplay(saved.cardNumber)}</FieldText>
          {selectButton}
        </FieldBody>
        <FieldError />
      </FieldContainer>
    );
  }
  return (
    <FormFieldInputSimple
      autoComplete="cc-number"
      filter="cardNumber"
      form={form}
      inputMode="numeric"
      label={label}
      name="cardNumber"
      placeholder="0000 0000 0000 0000"
      size="l"
      testID="P2pDestination/cardNumber"
    >
      {cards.length > 0 && selectButton}
    </FormFieldInputSimple>
  );
}

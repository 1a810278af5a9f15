/*
 * Provides the choice modals behind the application's fields. Each gets the current choice as its
 * payload and answers through onResolve, while closing goes to onReject. The contact modal answers
 * on the first tap; the content modal gathers marks in local state and answers only on confirm.
 */
import MessageCircle from 'lucide-react-native/icons/message-circle';
import Send from 'lucide-react-native/icons/send';
import { useState } from 'react';
import { HistoryFilterModal } from '#/features/history/components/HistoryFilterChoice';
import {
  AffiliateOptionsModal,
  type AffiliateOptionsModalProps,
} from '#/features/vipProgram/components/AffiliateOptionsModal';
import { ButtonSimple, type ModalProps, ModalScreen, SPACE } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { ModalSelectOption } from '#/shared/other/components/modal/ModalSelectOption';
import { ContactType } from '../../core/affiliateApplication';

/**
 * Sets the order in the modal and also gives the contact field its icon, so a contact type added
 * here appears in both.
 */
export const contactTypes = [
  { name: ContactType.Telegram, Icon: Send },
  { name: ContactType.WhatsApp, Icon: MessageCircle },
];

/**
 * The name serves as label, key and answer at once. A payload that matches no name, such as the
 * empty value of a fresh form, leaves both options unselected.
 */
export function AffiliateYourContactModal({
  onReject,
  onResolve,
  payload,
}: ModalProps<string, string>) {
  return (
    <HistoryFilterModal onClose={onReject} title={t('affiliateProgram.register.contact')}>
      {contactTypes.map(({ Icon, name }) => (
        <ModalSelectOption
          Icon={Icon}
          isSelected={name === payload}
          key={name}
          label={name}
          onSelect={() => onResolve(name)}
          testID={name}
        />
      ))}
    </HistoryFilterModal>
  );
}

/**
 * `fullscreen` comes after the spread, so a caller's props can't turn it off.
 */
export function AffiliateRegisterOptionsModal(props: AffiliateOptionsModalProps) {
  return <AffiliateOptionsModal {...props} fullscreen />;
}

/**
 * Goes in as the payload and comes back as the answer, so the caller gets the full list and
 * filters by `selected` itself.
 */
type ContentChoice = { options: { id: string; label: string; selected: boolean }[] };

/** Lets the user mark any number of options. Dismissing it leaves the caller's list as it was. */
export function AffiliateRegisterMainContentModal({
  onReject,
  onResolve,
  payload,
}: ModalProps<ContentChoice, ContentChoice>) {
  // The payload is only the starting value; from here on the marks live in this state until
  // confirm.
  const [options, setOptions] = useState(payload.options);
  // Copies the flipped option and the list instead of changing them, which keeps the caller's
  // objects intact. The ids have to be unique, since every option with a matching id would flip.
  // Confirming with nothing marked is allowed and answers with all options unselected.
  const flip = (id: string) =>
    setOptions(options.map((it) => (it.id === id ? { ...it, selected: !it.selected } : it)));
  return (
    <ModalScreen onClose={onReject} testID="AffiliateRegisterMainContentModal">
      <ModalScreen.Content contentContainerStyle={{ gap: SPACE.xs }}>
        <ModalScreen.Title>
          {t('affiliateProgram.socialMedia.contentModal.title')}
        </ModalScreen.Title>
        {options.map(({ id, label, selected }) => (
          <ModalSelectOption
            isSelected={selected}
            key={id}
            label={label}
            onSelect={() => flip(id)}
            testID={id}
          />
        ))}
      </ModalScreen.Content>
      <ModalScreen.ButtonContainer>
        <ButtonSimple
          onPress={() => onResolve({ options })}
          testID="Confirm"
          text={t('global.action.confirm')}
        />
        <ModalScreen.ButtonClose />
      </ModalScreen.ButtonContainer>
    </ModalScreen>
  );
}

/*
 * Collects two choices and sends the request to create a Vessim, with the outcome handed to
 * whoever opened the modal. One checkbox goes into the request, the other only unlocks the button.
 * `useAction` runs the request, and its callbacks decide whether the modal resolves or rejects.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import {
  ButtonSimple,
  Checkbox,
  Modal,
  type ModalProps,
  SPACE,
  Styles,
  TextVirtual,
} from '#/shared/designSystem';
import { BaseTrans } from '#/shared/localization/BaseTrans';
import { t } from '#/shared/localization/t';
import { vessimCreateMutation } from '../core/vessimApi';
import { HideHoldInfoButton } from './vessimModals';

/**
 * Rendered inside the translated sentence of the second checkbox, where `BaseTrans` puts it in
 * place of `Terms`.
 */
function TermsLink({ onPress }: { onPress: () => void }) {
  return (
    <TextVirtual accessibilityRole="link" color="link" onPress={onPress} style={styles.link}>
      {t('vessim.terms.link')}
    </TextVirtual>
  );
}

/** Resolves once the exchange has taken the request, or with "terms" when those are wanted first. */
export function CreateVessimModal({
  onReject,
  onResolve,
}: ModalProps<undefined, 'created' | 'terms'>) {
  const [hideHold, setHideHold] = useState(false);
  // Never sent: it starts false and keeps the confirm button disabled until the user agrees.
  const [isAgreed, setIsAgreed] = useState(false);
  const create = useAction(() => mutationExecute(vessimCreateMutation(), { hideHold }), {
    onDone: () => onResolve('created'),
    // Whether the request was carried out is not known here, so "created" must not be reported.
    // Rejecting also takes away the button that could send it again.
    onUnknown: () => onReject(),
    whereToLook: t('vessim.create.whereToLook'),
  });
  // While the request runs, `isPending` is true and the press does nothing. Otherwise the modal
  // would resolve with "terms" although a Vessim may be about to exist.
  const terms = <TermsLink onPress={() => create.isPending || onResolve('terms')} />;
  return (
    <Modal isConfirmation onClose={onReject} testID="CreateVessimModal">
      <Modal.Content>
        <Modal.Title>{t('vessim.modal.create.title')}</Modal.Title>
        <Modal.Text>{t('vessim.modal.create.text')}</Modal.Text>
        <View style={styles.line}>
          <Checkbox.Container style={styles.choice}>
            <Checkbox onValueChange={setHideHold} testID="VessimHideHold" value={hideHold} />
            <Checkbox.Content>
              <Checkbox.Text>{t('vessim.modal.create.hide.hold.info')}</Checkbox.Text>
            </Checkbox.Content>
          </Checkbox.Container>
          <HideHoldInfoButton />
        </View>
        <Checkbox.Container>
          <Checkbox onValueChange={setIsAgreed} testID="VessimTerms" value={isAgreed} />
          <Checkbox.Content>
            <Checkbox.Text>
              <BaseTrans components={{ Terms: terms }} i18nKey="vessim.iAgree" />
            </Checkbox.Text>
          </Checkbox.Content>
        </Checkbox.Container>
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          disabled={!isAgreed}
          loading={create.isPending}
          onPress={() => create.run()}
          testID="Confirm"
          text={t('vessim.create.button')}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}

/**
 * `choice` takes the width that is left, which keeps the info button at the end of the line.
 */
const styles = Styles.create({
  line: { alignItems: 'center', flexDirection: 'row', marginVertical: SPACE.l },
  choice: { flex: 1 },
  link: { textDecorationLine: 'underline' },
});

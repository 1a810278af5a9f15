/*
 * Asks for two consents and, once both are given, starts the migration of the card account. The
 * form checks the boxes on submit, runs the mutation, and its outcome settles the modal: done
 * resolves it, an unknown result rejects it, as closing does. The texts come from translations
 * that embed links, and one set of link components serves the introduction and both checkboxes.
 */
import ArrowRightLeft from 'lucide-react-native/icons/arrow-right-left';
import type { ReactNode } from 'react';
import { z } from 'zod';
import { browserOpen } from '#/platform/browserOpen';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import {
  FormCheckbox,
  FormSubmitButton,
  Icon,
  Modal,
  type ModalProps,
  RADIUS,
  SPACE,
  Styles,
  Text,
  TextVirtual,
  useForm,
} from '#/shared/designSystem';
import { envRegion } from '#/shared/env/utils/envRegion';
import { envServer } from '#/shared/env/utils/envServer';
import { BaseTrans } from '#/shared/localization/BaseTrans';
import { t } from '#/shared/localization/t';
import { CryptoCardBackdrop } from '../components/CryptoCardBackdrop';
import { cryptoCardAccountMigrationMutation } from '../core/api/cryptoCardAccounts';

/**
 * `z.boolean()` alone would accept an unticked box, since false is a boolean too. The refinement
 * lets only true through.
 */
const consent = z.boolean().refine(Boolean, { message: '' });
/**
 * Both fields must pass: with `terms` true and `wallesterTerms` false, validation fails and the
 * mutation isn't run.
 */
const schema = z.object({ terms: consent, wallesterTerms: consent });

/**
 * `children` is optional because the elements below are created without any; the words between the
 * tags of the translation fill them in.
 */
function Link({ children, url }: { children?: ReactNode; url: string }) {
  return (
    <TextVirtual color="link" onPress={() => browserOpen(url)} role="link" style={styles.link}>
      {children}
    </TextVirtual>
  );
}

/** Takes both consents and starts the move of the account. */
export function CryptoCardMigrationTermsModal({ onReject, onResolve }: ModalProps) {
  const form = useForm({
    defaultValues: { terms: false, wallesterTerms: false },
    validators: { onSubmit: schema },
    // The mutation takes no input, hence the explicit undefined. Its promise is returned so that
    // the form can follow the outcome.
    onSubmit: () => mutationExecute(cryptoCardAccountMigrationMutation(), undefined),
    action: {
      whereToLook: t('cryptoCard.opening.whereToLook'),
      onDone: () => onResolve(),
      // An unknown outcome doesn't count as success, so the caller sees a rejection, the same as
      // when the user closes the modal.
      onUnknown: () => onReject(),
    },
  });
  const { cdnUrl, dataProtectionEmail: email } = envRegion();
  // The keys are the tag names used inside the translations, so renaming one here means renaming
  // it in each language. Addresses depend on the region and the server, which is why the set is
  // built at render time.
  const links = {
    EmailLink: <Link url={`mailto:${email}`} />,
    PrivacyPolicyLink: <Link url={`${envServer().frontend}/terms/privacy-policy`} />,
    TermsLink: <Link url={`${envServer().frontend}/terms`} />,
    TermsWallesterLink: <Link url={`${cdnUrl}/card/tos.pdf`} />,
  };

  // The two checkbox names also serve as form fields, schema keys and translation keys. Another
  // consent has to be added to the default values, the schema and the list alike, or it would be
  // shown without being enforced.
  return (
    <Modal isConfirmation onClose={onReject} testID="CryptoCardMigrationTermsModal">
      <Modal.Content contentContainerStyle={styles.content}>
        <CryptoCardBackdrop style={styles.picture}>
          <Icon color="accentWhite" Icon={ArrowRightLeft} size={72} />
        </CryptoCardBackdrop>
        <Modal.Title>{t('cryptoCard.migrationTerms.title')}</Modal.Title>
        <BaseTrans
          components={links}
          i18nKey="cryptoCard.migrationTerms.text"
          parent={Text}
          values={{ email }}
        />
        {(['terms', 'wallesterTerms'] as const).map((name) => (
          <FormCheckbox.Container key={name}>
            <FormCheckbox form={form} name={name} testID={`Consent/${name}`} />
            <FormCheckbox.Content>
              <BaseTrans
                components={links}
                i18nKey={`cryptoCard.migrationTerms.${name}`}
                parent={FormCheckbox.Text}
              />
            </FormCheckbox.Content>
          </FormCheckbox.Container>
        ))}
      </Modal.Content>
      <Modal.ButtonContainer>
        <FormSubmitButton
          form={form}
          testID="Submit"
          text={t('cryptoCard.migrationTerms.confirm')}
        />
        <Modal.ButtonClose />
      </Modal.ButtonContainer>
    </Modal>
  );
}

const styles = Styles.create({
  content: { gap: SPACE.m, paddingBottom: SPACE.s },
  picture: { borderRadius: RADIUS.l, height: 230 },
  link: { textDecorationLine: 'underline' },
});

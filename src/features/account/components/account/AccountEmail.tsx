/*
 * Shows the account's e-mail row and, on a press, a modal that requests the address and lets the
 * user reveal or copy it. The row takes its text from the user data, while the modal runs its own
 * request and falls back to the session's user if the answer has no address. Inside the modal the
 * address starts masked, and one state value tells loading, failure and success apart.
 */
import Copy from 'lucide-react-native/icons/copy';
import Mail from 'lucide-react-native/icons/mail';
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { apiUser } from '#/shared/api/core/session/apiUser';
import { useUser } from '#/shared/api/core/session/useUser';
import {
  BoneText,
  ButtonIcon,
  ButtonSecondary,
  ButtonSimple,
  clipboardWrite,
  LoadFailed,
  Modal,
  type ModalProps,
  modalPresent,
  RADIUS,
  Skeleton,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { makeEyeIcon } from '#/shared/designSystem/components/formSchema/makeEyeIcon';
import { eventBusEmit } from '#/shared/eventbus/eventBus';
import { t } from '#/shared/localization/t';
import { accountEmailMutation } from '../../core/api/accountProfile';
import { subAccountIsSwitchOnly } from '../../core/subAccount/subAccountIsSwitched';
import { AccountField } from '../AccountField';

/** "a•••@korvex.test" */
function emailMask(email: string): string {
  return email.replace(/^(.).*@/, '$1•••@');
}

/** Null when the exchange doesn't give it. */
function emailRead(): Promise<string | null> {
  // A rejected request is turned into null as well, so callers handle one failure value and need
  // no catch. The session's address is tried after an answer without one, not after a rejection.
  return mutationExecute(accountEmailMutation(), undefined).then(
    ({ email }) => email ?? apiUser()?.email ?? null,
    () => null,
  );
}

function AccountEmailModal({ onReject }: ModalProps) {
  const styles = useStyles(sheet);
  // Undefined while the first request runs, which shows the skeleton; null after a failure, which
  // shows the retry view; otherwise the address. A retry leaves null in place until it succeeds,
  // so the retry view stays meanwhile.
  const [email, setEmail] = useState<string | null>();
  // Affects the display alone: copying takes the full address even while it is masked.
  const [isShown, setIsShown] = useState(false);
  // For such an account the text is a different one and the button to support is left out.
  const isSwitchOnly = subAccountIsSwitchOnly(useUser().data);
  // Runs once when the modal mounts. The void keeps the promise from being returned, since React
  // takes an effect's return value for its cleanup function.
  useEffect(() => void emailRead().then(setEmail), []);

  return (
    <Modal onClose={onReject} testID="AccountEmailModal">
      <Modal.Content>
        <Modal.Title>{t('account.emailModal.title')}</Modal.Title>
        <Modal.Text>
          {t(isSwitchOnly ? 'account.emailModal.noLogin' : 'account.emailModal.text')}
        </Modal.Text>
        {email === null ? (
          <LoadFailed
            onRetry={() => emailRead().then(setEmail)}
            title={t('account.emailModal.failed')}
          />
        ) : (
          <View style={styles.box}>
            {email ? (
              <Text color="textHead" numberOfLines={1} style={styles.address}>
                {isShown ? email : emailMask(email)}
              </Text>
            ) : (
              <Skeleton style={styles.address}>
                <BoneText style={styles.bone} />
              </Skeleton>
            )}
            <ButtonIcon
              accessibilityLabel={t(
                isShown ? 'account.emailModal.hide' : 'account.emailModal.show',
              )}
              Icon={makeEyeIcon(isShown)}
              onPress={() => setIsShown(!isShown)}
              testID="EmailShow"
            />
            <ButtonIcon
              accessibilityLabel={t('account.copy')}
              disabled={!email}
              Icon={Copy}
              onPress={() => email && clipboardWrite(email)}
              testID="Copy"
            />
          </View>
        )}
      </Modal.Content>
      <Modal.ButtonContainer>
        {!isSwitchOnly && (
          <ButtonSimple
            Button={ButtonSecondary}
            onPress={() => {
              // Closes the modal before the event asks for the support screen, so that the modal
              // doesn't stay open over it.
              onReject();
              eventBusEmit('navigate', 'Support');
            }}
            testID="AccountEmailSupport"
            text={t('account.emailModal.support')}
          />
        )}
        <Modal.ButtonClose />
      </Modal.ButtonContainer>
    </Modal>
  );
}

/**
 * Needs nothing from the row, so one function serves all renders. The modal's result isn't used,
 * hence the void.
 */
function securitySettingsHandleEmailClick(): void {
  void modalPresent(AccountEmailModal);
}

/**
 * The value stays empty until the user data is there, but the row can be pressed meanwhile,
 * because the modal fetches the address itself.
 */
export function EmailField() {
  return (
    <AccountField
      additionalText={useUser().data?.email}
      Icon={Mail}
      onPress={securitySettingsHandleEmailClick}
      testID="SecuritySettingsEmail"
      text={t('account.email')}
    />
  );
}

const sheet = Styles.create(({ theme }) => ({
  address: { flex: 1 },
  bone: { width: 102 },
  box: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer2,
    borderRadius: RADIUS.s,
    flexDirection: 'row',
    gap: SPACE.l,
    minHeight: 40,
    marginBottom: SPACE.m,
    marginTop: SPACE.l,
    paddingHorizontal: SPACE.m,
  },
}));

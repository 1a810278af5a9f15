/*
 * Shows the link between this account and one on another platform, and lets the user make or
 * remove it. One connection query drives the page: undefined leads to the absent state, a nickname
 * to the linked view, and null to the form or to a notice, depending on the region. Linking and
 * unlinking go through mutations, and neither navigates, so the view changes only when the query's
 * data does.
 */
import Link from 'lucide-react-native/icons/link';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  AlertPlain,
  AlertSimple,
  ButtonDelete,
  ButtonDeleteSecondary,
  ButtonSimple,
  FormFieldInputSimple,
  FormSubmitButton,
  ModalConfirm,
  type ModalProps,
  modalPresent,
  Screen,
  ScreenStateAbsent,
  toastSuccessShow,
  useForm,
} from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { EnvRegionPlatformTransfer } from '#/shared/env/core/EnvRegion';
import { envRegion } from '#/shared/env/utils/envRegion';
import { t } from '#/shared/localization/t';
import { AccountGate } from '#/shared/navigation/components/AccountGate';
import { AccountField } from '../../components/AccountField';
import { AccountSection } from '../../components/AccountSection';
import { nicknameSchema } from '../../core/accountForms';
import {
  accountPlatformTransferConnectionQuery,
  accountPlatformTransferConnectMutation,
  accountPlatformTransferDisconnectMutation,
} from '../../core/api/accountProfile';

/**
 * A function, not a constant, so the region is read each time it is asked. It gates new links
 * only; an existing link is shown, and can be removed, in every region.
 */
const canLink = () => envRegion().platformTransfer === EnvRegionPlatformTransfer.Both;

function Heading() {
  return (
    <PageHeading
      description={t('account.platformLink.text')}
      title={t('account.platformLink.title')}
    />
  );
}

/**
 * The payload is the linked nickname, used in the title. Where the region allows no new link, the
 * text switches to the "final" wording, since the form would not be offered again after unlinking.
 */
function UnlinkModal({ onReject, onResolve, payload: nickname }: ModalProps<string>) {
  const unlink = async () => {
    // The modal resolves only after the server has accepted. A rejection skips onResolve and
    // passes to ModalConfirm, which also holds the whereToLook text.
    await mutationExecute(accountPlatformTransferDisconnectMutation(), undefined);
    onResolve();
  };
  return (
    <ModalConfirm
      action={{ whereToLook: t('account.platformLink.whereToLook') }}
      Button={ButtonDelete}
      confirmText={t('account.platformLink.unlink.action')}
      onClose={onReject}
      onConfirm={unlink}
      testID="PlatformUnlinkModal"
      text={t(canLink() ? 'account.platformLink.unlink.text' : 'account.platformLink.unlink.final')}
      title={t('account.platformLink.unlink.title', { nickname })}
    />
  );
}

/**
 * Rendered for any nickname that is not null. The field is a plain display without an onPress,
 * hence the hidden arrow; the removal starts from the button below, which hands the nickname to
 * the modal.
 */
function Linked({ nickname }: { nickname: string }) {
  return (
    <>
      <Screen.Content withRefresh>
        <Heading />
        <AccountSection>
          <AccountField
            additionalText={nickname}
            Icon={Link}
            isArrowIconHidden
            statusColor="accentGreen"
            testID="PlatformLinked"
            text={t('account.platformLink.linkedTo')}
          />
        </AccountSection>
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          Button={ButtonDeleteSecondary}
          onPress={() => void modalPresent(UnlinkModal, nickname)}
          testID="PlatformUnlink"
          text={t('account.platformLink.unlink.action')}
        />
      </Screen.ButtonContainer>
    </>
  );
}

function LinkForm() {
  const form = useForm({
    defaultValues: { nickname: '' },
    validators: { onSubmit: nicknameSchema },
    onSubmit: async ({ value }) => {
      // The value goes out as the form holds it, an object with the nickname. The toast runs only
      // if this resolves, and there is no onDone here, so the user stays on the screen.
      await mutationExecute(accountPlatformTransferConnectMutation(), value);
      toastSuccessShow(t('account.platformLink.done', value));
    },
    action: { whereToLook: t('account.platformLink.whereToLook') },
  });
  return (
    <>
      <Screen.Content>
        <Heading />
        <FormFieldInputSimple
          autoCapitalize="none"
          form={form}
          label={t('account.platformLink.nickname')}
          name="nickname"
          size="l"
          testID="Nickname"
        />
      </Screen.Content>
      <Screen.ButtonContainer>
        <FormSubmitButton form={form} testID="PlatformLink" text={t('account.platformLink.link')} />
      </Screen.ButtonContainer>
    </>
  );
}

function PlatformLink() {
  // Three outcomes must be kept apart: undefined means no data, null means the server knows no
  // link, and a string is the linked nickname. A truthiness check would merge the first two and
  // offer the form before the answer is in.
  const { data: nickname, isError, refetch } = useQuery(accountPlatformTransferConnectionQuery());
  if (nickname === undefined) {
    return (
      <ScreenStateAbsent
        queries={[{ isError, refetch }]}
        title={t('account.platformLink.failed')}
      />
    );
  }
  // The three conditions exclude one another. For null in a region set to Both the form appears;
  // for null elsewhere, the closed notice.
  return (
    <Screen testID="AccountPlatformLink">
      {nickname !== null && <Linked nickname={nickname} />}
      {nickname === null && canLink() && <LinkForm />}
      {nickname === null && !canLink() && (
        <Screen.Content>
          <Heading />
          <AlertSimple
            Alert={AlertPlain}
            text={t('account.platformLink.closed.text')}
            title={t('account.platformLink.closed.title')}
          />
        </Screen.Content>
      )}
    </Screen>
  );
}

/** The one account on another of the exchange's platforms that transfers go to. */
export function AccountPlatformLinkScreen() {
  return <AccountGate>{() => <PlatformLink />}</AccountGate>;
}

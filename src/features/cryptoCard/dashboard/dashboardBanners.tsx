/*
 * Tells the holder what the account needs: a renewed verification, an offered migration, or both
 * at once. The notices are picked from the account's status and its migration field, each
 * independently of the other. Pressing one presents a modal, and from there the way leads on to
 * the verification screen or to the migration terms. The banner and the modal for verification
 * take their words from one helper, so they can't disagree about the state.
 */
import ArrowRightLeft from 'lucide-react-native/icons/arrow-right-left';
import type { ViewProps } from 'react-native';
import { CryptoCardAccountStatus as Status } from '#/shared/api/core/enums/cryptoCardEnums';
import {
  AlertAccent,
  AlertSimple,
  AlertWarning,
  AnimationSection,
  ButtonSimple,
  colorWithOpacity,
  IconFramed,
  Modal,
  ModalConfirm,
  type ModalProps,
  modalLazy,
  modalPresent,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { BaseTrans } from '#/shared/localization/BaseTrans';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import type { CryptoCardAccount } from '../core/api/cryptoCardAccounts';
import {
  cryptoCardAccountStatusIsReverification,
  cryptoCardReverificationText,
} from '../core/cryptoCardAccountRules';

/**
 * The dynamic import keeps the terms modal out of what this module loads at the start. The `then`
 * step is needed because the modal is a named export, and it is handed on by itself.
 */
const CryptoCardMigrationTermsModal = modalLazy(() =>
  import('../opening/CryptoCardMigrationTermsModal').then((m) => m.CryptoCardMigrationTermsModal),
);

type OfAccount = { account: CryptoCardAccount };

/** What the account needs from its holder. */
export function CryptoCardDashboardNotices({ account }: OfAccount) {
  const { notice } = useStyles(sheet);
  return (
    <>
      {cryptoCardAccountStatusIsReverification(account.status) && (
        <AnimationSection style={notice}>
          <ReverificationBanner account={account} />
        </AnimationSection>
      )}
      {account.migration === 'offered' && (
        <AnimationSection style={notice}>
          <CryptoCardDashboardMigrationBanner />
        </AnimationSection>
      )}
    </>
  );
}

/**
 * Only the pending status has its own wording here; for the others the text comes from the account
 * rules. A pending account gets the key ending in `titlePending`, and one with an expired document
 * gets the key ending in `title`.
 */
function reverificationWords(account: CryptoCardAccount) {
  const isPending = account.status === Status.KycReverificationPending;
  return {
    isPending,
    text: isPending
      ? t('cryptoCard.dashboard.reverification.pending')
      : cryptoCardReverificationText(account),
    title: t(`cryptoCard.dashboard.reverification.${isPending ? 'titlePending' : 'title'}`),
  };
}

function ReverificationBanner({ account }: OfAccount) {
  // `isPending` is taken out so that the spread below hands the alert nothing but `text` and
  // `title`.
  const { isPending, ...words } = reverificationWords(account);
  return (
    <Pressable
      accessibilityRole="button"
      onPress={() => void modalPresent(CryptoCardReverificationModal, { account })}
      testID="ReverificationBanner"
    >
      <AlertSimple {...words} Alert={isPending ? AlertAccent : AlertWarning} />
    </Pressable>
  );
}

/**
 * Statuses that aren't listed fall back to the `expiring` steps. The map is partial for that
 * reason, so a new reverification status shows those steps until it gets an entry of its own.
 */
const STEPS: Partial<Record<Status, string>> = {
  [Status.KycDocumentExpired]: 'expired',
  [Status.KycReverificationPending]: 'pending',
  [Status.KycReverificationRejected]: 'rejected',
};

function CryptoCardReverificationModalSteps({ status }: { status: Status }) {
  return (
    <BaseTrans
      components={{ Text: <Text color="textHead" /> }}
      i18nKey={`cryptoCard.kycReverification.modal.steps.${STEPS[status] ?? 'expiring'}`}
    />
  );
}

/**
 * Receives the account as its payload, so it shows the account as it was when the banner was
 * pressed. While the verification is pending there is nothing for the holder to do, and closing is
 * the one button left.
 */
function CryptoCardReverificationModal({ onReject, onResolve, payload }: ModalProps<OfAccount>) {
  const navigation = useNavigation();
  const { isPending, text, title } = reverificationWords(payload.account);
  // The modal is resolved before the navigation starts, so that it isn't still waiting for an
  // answer when the verification screen opens.
  const verify = () => {
    onResolve();
    navigation.navigate('CryptoCardKycReverification');
  };
  return (
    <Modal onClose={onReject} testID="CryptoCardReverificationModal">
      <Modal.Content>
        <Modal.Title>{title}</Modal.Title>
        <Modal.Text style={{ marginBottom: SPACE.l }}>{text}</Modal.Text>
        <CryptoCardReverificationModalSteps status={payload.account.status} />
      </Modal.Content>
      <Modal.ButtonContainer>
        {!isPending && (
          <ButtonSimple
            onPress={verify}
            testID="Verify"
            text={t('cryptoCard.dashboard.reverification.verify')}
          />
        )}
        <Modal.ButtonClose />
      </Modal.ButtonContainer>
    </Modal>
  );
}

function CryptoCardDashboardMigrationBanner({ style }: Pick<ViewProps, 'style'>) {
  const { banner, text } = useStyles(sheet);
  // The two modals form a chain: the terms are presented only once the promise of the first has
  // been fulfilled. If that promise rejects, the function ends there and the terms don't appear.
  const migrate = async () => {
    await modalPresent(CryptoCardMigrationModal);
    await modalPresent(CryptoCardMigrationTermsModal);
  };
  return (
    <Pressable
      accessibilityRole="button"
      onPress={migrate}
      style={[banner, style]}
      testID="MigrationBanner"
    >
      <IconFramed color="accentViolet" Icon={ArrowRightLeft} size={32} />
      <Text color="textHead" style={text} variant="body-l">
        {t('cryptoCard.dashboard.migration.banner')}
      </Text>
    </Pressable>
  );
}

function CryptoCardMigrationModal({ onReject, onResolve }: ModalProps) {
  // `onResolve` is wrapped so that nothing the confirm button may pass to its handler ends up as
  // the modal's result.
  return (
    <ModalConfirm
      confirmText={t('cryptoCard.dashboard.migration.continue')}
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID="CryptoCardMigrationModal"
      text={t('cryptoCard.dashboard.migration.text')}
      title={t('cryptoCard.dashboard.migration.title')}
    />
  );
}

/**
 * The styles are built from the theme, so components read them through `useStyles(sheet)` and not
 * from the sheet directly. `text` takes the width that the icon leaves, which lets a long banner
 * text wrap inside the row.
 */
const sheet = Styles.create(({ theme }) => ({
  // Notices let their background through, and in the lite app that is the glow.
  notice: { backgroundColor: theme.color.bgLayer1, borderRadius: RADIUS.l },
  banner: {
    alignItems: 'center',
    backgroundColor: colorWithOpacity(theme.color.accentWhiteInvert, 0.4),
    borderColor: theme.color.bgLayer3,
    borderRadius: RADIUS.l,
    borderWidth: 1,
    flexDirection: 'row',
    gap: SPACE.m,
    padding: SPACE.m,
  },
  text: { flex: 1 },
}));

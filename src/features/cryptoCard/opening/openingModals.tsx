/*
 * Provides the two modals of the account opening: one gets the terms accepted and creates the
 * account, the other explains why an identity check stands in the way. The terms modal does its
 * requests itself and settles only when they end or the user closes it: it resolves once the
 * account exists and rejects with the error otherwise. Callers rely on that error to choose what
 * comes next, and tell a mere closing apart by its own error class.
 */
import ExternalLink from 'lucide-react-native/icons/external-link';
import FileText from 'lucide-react-native/icons/file-text';
import { actionErrorMarkShown } from '#/shared/action/actionErrorReport';
import { useAction } from '#/shared/action/useAction';
import {
  CryptoCardAccountCreateErrorCode,
  type CryptoCardAccountProvider,
} from '#/shared/api/core/enums/cryptoCardEnums';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonSimple,
  Icon,
  LoadAbsent,
  Modal,
  ModalConfirmResult,
  type ModalProps,
  Row,
  SPACE,
  Styles,
  Text,
  useTheme,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { linkingOpenExternalUrl } from '#/shared/navigation/links/linkingOpenExternalUrl';
import {
  cryptoCardAccountCreateMutation,
  cryptoCardTermsAcceptMutation,
  cryptoCardTermsQuery,
} from '../core/api/cryptoCardAccounts';
import { CryptoCardCaptureAccountCreateLocation } from '../core/cryptoCardCapture';
import { cryptoCardProviderIntoCurrency } from '../core/cryptoCardProviders';
import { useCryptoCardAccount } from '../core/useCryptoCardAccount';
import { cryptoCardAttemptFailureTell, cryptoCardAttemptReport } from './accountAttempt';

type TermsPayload = {
  provider: CryptoCardAccountProvider;
  shouldCreate: true;
  /** Runs between accepting the terms and opening the account. */
  onBeforeCreate?: () => Promise<unknown>;
};

/** Accepts the terms and opens the account. A failure is told here, and the caller finds its remedy. */
export function CryptoCardTermsModal({
  onReject,
  onResolve,
  payload: { onBeforeCreate, provider },
}: ModalProps<TermsPayload>) {
  const { color } = useTheme();
  const { account, currency } = useCryptoCardAccount(cryptoCardProviderIntoCurrency(provider));
  const { data: terms, error, refetch } = useQuery(cryptoCardTermsQuery({ provider }));

  // The steps run strictly in turn, and a rejection stops those after it. If onBeforeCreate fails,
  // no account is requested, though the terms have already been accepted; another press begins
  // again with the acceptance.
  const accountOpen = async () => {
    await mutationExecute(cryptoCardTermsAcceptMutation(), { provider });
    await onBeforeCreate?.();
    return mutationExecute(cryptoCardAccountCreateMutation(), { provider });
  };
  // The location is Terms whatever screen opened the modal, so tries made here can be told from
  // those made by the caller.
  const attempt = { account, location: CryptoCardCaptureAccountCreateLocation.Terms };
  // Both outcomes are handled inside the action, so the promise given to useAction doesn't reject
  // with a request's error; the failure leaves through onReject instead.
  const { isPending, run } = useAction(() =>
    accountOpen().then(
      (created) => {
        cryptoCardAttemptReport(attempt, { created });
        onResolve();
      },
      (error) => {
        cryptoCardAttemptReport(attempt, { error });
        cryptoCardAttemptFailureTell(error);
        // Marked before it is passed on, because the caller gets this same error object and may
        // hand it to cryptoCardAttemptFailureTell once more.
        actionErrorMarkShown(error);
        onReject(error);
      },
    ),
  );

  // Accepting is disabled until the terms have loaded, so the user can't agree to documents that
  // were never listed. Closing goes through onReject as well, which is why callers have to look at
  // the kind of error.
  return (
    <Modal
      isConfirmation
      onClose={onReject}
      question={String(!terms)}
      testID="CryptoCardTermsModal"
    >
      <Modal.Content contentContainerStyle={styles.content}>
        <Modal.Title>{t('cryptoCard.terms.title')}</Modal.Title>
        <Text>{t('cryptoCard.terms.text', { currency })}</Text>
        {terms && (
          <Row.Container style={{ backgroundColor: color.bg }}>
            {terms.map(({ id, title, url }) => (
              <Row key={id} onPress={() => linkingOpenExternalUrl(url)} testID={`Term/${id}`}>
                <Row.Item position="start" style={styles.term}>
                  <Icon color="iconSecondary" Icon={FileText} size={20} />
                  <Text color="textHead">{title}</Text>
                </Row.Item>
                <Row.Item position="end">
                  <Icon color="iconSecondary" Icon={ExternalLink} size={16} />
                </Row.Item>
              </Row>
            ))}
          </Row.Container>
        )}
        {!terms && (
          <LoadAbsent height={88} query={{ error, refetch }} title={t('cryptoCard.terms.failed')} />
        )}
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          disabled={!terms}
          loading={isPending}
          onPress={run}
          testID="TermsAccept"
          text={t('cryptoCard.terms.accept')}
        />
        <Modal.ButtonClose />
      </Modal.ButtonContainer>
    </Modal>
  );
}

/**
 * The code is unknown because it comes from the body of a failed request; the modal turns it into
 * text itself before using it.
 */
type KycErrorPayload = { kycError: { code?: unknown; message?: string } };

export function CryptoCardKycErrorModal({
  onReject,
  onResolve,
  payload: { kycError },
}: ModalProps<KycErrorPayload>) {
  const navigation = useNavigation();
  // A missing code becomes an empty title rather than the word "undefined"; a number such as 10
  // becomes "10" and can be compared with the enum's strings.
  const code = String(kycError.code ?? '');
  const isKnown = Object.values<string>(CryptoCardAccountCreateErrorCode).includes(code);
  // Only codes of the enum are put into a translation key, since a key can't be expected for
  // others. A code outside the enum with the message "Try later" shows "Try later"; with a missing
  // or empty message it shows the general text.
  const text = isKnown
    ? t(`cryptoCard.kyc.errorModal.code.${code}`)
    : kycError.message || t('cryptoCard.kyc.errorModal.text');
  // Going to support counts as an answer, so the modal resolves; only closing it rejects.
  const supportOpen = () => {
    navigation.navigate('Support');
    onResolve();
  };
  return (
    <ModalConfirmResult
      confirmTestID="Support"
      closeText={t('global.modal.close')}
      confirmText={t('cryptoCard.kyc.errorModal.button')}
      onClose={onReject}
      onConfirm={supportOpen}
      testID="CryptoCardKycErrorModal"
      text={text}
      title={code}
    />
  );
}

const styles = Styles.create({
  content: { gap: SPACE.s, paddingBottom: SPACE.s },
  term: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
});

import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import {
  ButtonSecondary,
  ButtonSimple,
  Loader,
  ProgressBar,
  ResultInfo,
  ResultPending,
  ResultSimple,
  ResultSuccess,
  ResultWarning,
  Screen,
  ScreenStateNotAuthorized,
  SPACE,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { QuickTransferAmount, QuickTransferMessage } from '../components/QuickTransferAmount';
import { quickTransferResolveChatName } from '../utils/quickTransferResolveChatName';
import { COUNTDOWN_SECONDS, useQuickTransferResult } from '../utils/useQuickTransferResult';

const RESULTS = {
  cancelFailed: ResultWarning,
  cancelled: ResultInfo,
  cancelling: ResultPending,
  completed: ResultSuccess,
  counting: ResultPending,
  created: ResultWarning,
  pending: ResultPending,
  unknown: ResultWarning,
};

/** Where a bare "Cancel" would read as "never mind". */
const CANCEL_TEXTS: Record<string, string> = {
  cancelFailed: 'quickTransfer.result.cancel',
  created: 'quickTransfer.result.startAgain',
  unknown: 'quickTransfer.result.cancel',
};

type Progress = ReturnType<typeof useQuickTransferResult>;

/** Only the exchange's word makes a transfer sent or cancelled. Nothing while it is being read. */
function stageOf({
  details,
  last,
  secondsLeft,
  status,
}: Progress): keyof typeof RESULTS | undefined {
  if (status === 'completed' || status === 'cancelled') return status;
  if (last?.step === 'cancel') return last.state === 'failed' ? 'cancelFailed' : 'cancelling';
  if (secondsLeft !== undefined) return 'counting';
  return status ?? (details.failureCount > 0 || details.isError ? 'unknown' : undefined);
}

function Outcome() {
  const navigation = useNavigation();
  const { name: testID, params } = useRoute<'QuickTransferSuccess'>();
  const progress = useQuickTransferResult(params.id, params.analytics);
  const { cancel, chat, complete, details, last, secondsLeft, status } = progress;
  const transfer = details.data;
  const stage = stageOf(progress);
  const name = chat ? quickTransferResolveChatName(chat) : transfer?.receiver;
  const hasEnded = stage === 'completed' || stage === 'cancelled' || last?.state === 'done';
  const running = last?.state === 'running' ? last.step : undefined;

  return (
    <Screen testID={testID}>
      <Screen.Content contentContainerStyle={{ gap: SPACE.l, justifyContent: 'center' }}>
        {stage ? (
          <ResultSimple
            Result={RESULTS[stage]}
            testID={`QuickTransferResult/${stage}`}
            text={t(`quickTransfer.result.${stage}.text`, { name })}
            title={t(`quickTransfer.result.${stage}.title`, { name, seconds: secondsLeft })}
          />
        ) : (
          <Loader size={32} style={{ alignSelf: 'center' }} />
        )}
        {secondsLeft !== undefined && (
          <ProgressBar progress={1 - secondsLeft / COUNTDOWN_SECONDS} />
        )}
        {transfer && (
          <QuickTransferAmount
            label={stage === 'completed' ? undefined : t('quickTransfer.form.amount')}
            ticker={params.ticker}
            value={transfer.amount}
          />
        )}
        {transfer?.message ? <QuickTransferMessage message={transfer.message} /> : null}
      </Screen.Content>
      <Screen.ButtonContainer isConfirmation question={status}>
        {status === 'pending' && !hasEnded && (
          <ButtonSimple
            disabled={running === 'cancel'}
            loading={running === 'complete'}
            onPress={complete}
            testID="QuickTransferSendNow"
            text={t('quickTransfer.result.sendNow')}
          />
        )}
        {stage === 'unknown' && (
          <ButtonSimple
            onPress={() => details.refetch()}
            testID="QuickTransferCheck"
            text={t('quickTransfer.result.check')}
          />
        )}
        {hasEnded ? (
          <ButtonSimple
            onPress={() => navigation.goBack()}
            testID="QuickTransferDone"
            text={t('quickTransfer.result.done')}
          />
        ) : (
          <ButtonSimple
            Button={ButtonSecondary}
            disabled={running === 'complete'}
            loading={running === 'cancel'}
            onPress={cancel}
            testID="QuickTransferCancel"
            text={t(CANCEL_TEXTS[stage ?? ''] ?? 'global.action.cancel')}
          />
        )}
      </Screen.ButtonContainer>
    </Screen>
  );
}

/** A confirmed transfer's last seconds, in which it can be taken back, and its outcome. */
export function QuickTransferSuccessScreen() {
  const { params } = useRoute<'QuickTransferSuccess'>();
  if (!useIsLoggedIn()) return <ScreenStateNotAuthorized />;
  return <Outcome key={params.id} />;
}

/*
 * Takes a user's vote for a project, from the amount field through a confirmation modal to the
 * success screen. Control passes through a chain of checks: login, then the gate that supplies the
 * project, then whether the user is banned or voting is closed, then whether the balance is there.
 * The form is mounted only after all of them, so it can count on a project and a balance. On
 * submit the amount is validated, normalised and confirmed, and only then does the success screen
 * take this one's place.
 */
import { View } from 'react-native';
import { InfoView } from '#/features/balance/components/transfer/transferControls';
import { keyboardDismiss } from '#/platform/keyboard';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { FormBalanceGapAlert } from '#/shared/currency/balance/BalanceGapAlert';
import { BALANCE_PAYERS } from '#/shared/currency/balance/balancePayer';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { useBalanceSpendable } from '#/shared/currency/balance/useBalanceSpendable';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  ButtonInfo,
  ButtonPlainPrimary,
  ButtonSimple,
  FormFieldAmount,
  FormSubmitButton,
  modalPresent,
  ResultInfo,
  Screen,
  ScreenStateAbsent,
  ScreenStateNotAuthorized,
  ScreenStateResult,
  SPACE,
  useForm,
  VTable,
} from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { systemHeaderPart } from '#/shared/navigation/core/systemHeaderPart';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { Decimal } from '#/shared/other/decimal';
import { LaunchpadRows } from '../components/LaunchpadBadges';
import { LaunchpadGate } from '../components/LaunchpadGate';
import { VoteUnknownError, VotingConfirmModal } from '../components/votingModals';
import type { LaunchpadProject } from '../core/launchpadRecords';
import {
  launchpadTakesVotes,
  type VoteProblem,
  voteMax,
  voteProblem,
} from '../core/launchpadRules';
import { launchpadAmountFormat, launchpadPriceFormat } from '../utils/launchpadFormat';
import { useLaunchpadAllocation, useLaunchpadUserProject } from '../utils/useLaunchpad';

/**
 * Keyed by the rules a problem can carry, so a rule added to `VoteProblem` without a text here
 * fails type checking.
 */
const MESSAGES: Record<VoteProblem['rule'], string> = {
  exhausted: 'launchpad.validation.maxVotingReacted',
  max: 'validation.maxAmount',
  left: 'launchpad.validation.allocationLeft',
  min: 'validation.minAmount',
  step: 'launchpad.validation.amountStep',
  balance: 'launchpad.validation.balance',
};

function VoteForm({ balance, project }: { balance: string; project: LaunchpadProject }) {
  const navigation = useNavigation();
  const { maybeHide } = useBalanceHidden();
  const { decimal, distributionPrice, minAmount, slug, token } = project;
  const { left, total } = useLaunchpadAllocation(slug);
  // One set of limits feeds both `voteMax` and `voteProblem`, so the maximum offered in the field
  // and the check on submit work from the same numbers. Change a limit here, not in one of the two
  // calls.
  const limits = { balance, decimal, maxAmount: total, minAmount, realAllocation: left };
  const max = voteMax(limits);

  // Returning undefined lets the submit go on; otherwise the message is tied to the `amount`
  // field. The limit is passed as both `amount` and `value`, so a text may use either name.
  const validate = ({ value }: { value: { amount: string } }) => {
    const problem = voteProblem(value.amount, limits);
    if (!problem) return undefined;
    const limit = formatNumber(problem.limit);
    const words = { amount: limit, ticker: CURRENCY_STABLE, value: limit };
    return { fields: { amount: t(MESSAGES[problem.rule], words) } };
  };
  // Validation is hooked to submit alone, so these rules don't run while the user is typing. The
  // field starts as an empty string, which `voteProblem` therefore has to judge too.
  const form = useForm({
    defaultValues: { amount: '' },
    validators: { onSubmit: validate },
    onSubmit: async ({ value }) => {
      keyboardDismiss();
      // Brings the typed text into plain notation before it is sent: "010.50" becomes "10.5" and
      // "1e3" becomes "1000". Text that isn't a number would throw here, so validation has to come
      // first.
      const amount = new Decimal(value.amount).toFixed();
      await modalPresent(VotingConfirmModal, { amount, slug, ticker: token }).catch((error) => {
        // A form that stayed would invite a second vote; the project shows whether there is one.
        if (error instanceof VoteUnknownError) navigation.goBack();
        // Every error is passed on, the unknown outcome included. Swallowing it would let the
        // handler run on and return the amount as though the vote had been accepted.
        throw error;
      });
      // Reached only when the modal's promise resolves. The normalised amount, not the typed text,
      // is what the success screen gets to show.
      return amount;
    },
    action: {
      leadsTo: 'VotingSuccess',
      // Replacing takes the form off the stack, so going back from the success screen can't return
      // to a filled-in form and send the same vote again.
      onDone: (amount: string) =>
        navigation.replace('VotingSuccess', { amount, distributionPrice, token }),
    },
  });

  return (
    <Screen testID="Voting">
      <Screen.Content>
        <PageHeading
          description={t('launchpad.voting.text')}
          title={t('launchpad.voting.title', { name: project.name })}
        />
        <View style={{ marginBottom: SPACE.l }}>
          <FormFieldAmount
            form={form}
            label={t('launchpad.voting.amount', { ticker: CURRENCY_STABLE })}
            max={max}
            name="amount"
            testID="VoteAmount"
          />
          <InfoView
            name={t('launchpad.voting.balance')}
            value={maybeHide(launchpadAmountFormat(balance))}
          />
          <FormBalanceGapAlert
            balance={BALANCE_PAYERS.launchpad}
            form={form}
            name="amount"
            style={{ marginTop: SPACE.m }}
            ticker={CURRENCY_STABLE}
          />
        </View>
        <LaunchpadRows>
          <VTable.TextRow
            label={t('launchpad.voting.left')}
            value={maybeHide(launchpadAmountFormat(left))}
          />
          <VTable.TextRow
            label={t('launchpad.project.price')}
            value={launchpadPriceFormat(project)}
          />
          <VTable.TextRow
            label={t('launchpad.project.minAmount')}
            value={launchpadAmountFormat(minAmount)}
          />
        </LaunchpadRows>
      </Screen.Content>
      <Screen.ButtonContainer>
        <FormSubmitButton form={form} testID="Submit" text={t('launchpad.details.vote')} />
      </Screen.ButtonContainer>
    </Screen>
  );
}

function Voting({ project }: { project: LaunchpadProject }) {
  const navigation = useNavigation();
  // Undefined while the user's record in the project is absent, which counts as not banned here.
  // So the form can show first and give way to the closed state once the record arrives.
  const isBanned = useLaunchpadUserProject(project.slug)?.isBanned;
  const balance = useBalanceSpendable(CURRENCY_STABLE);
  // A ban and a closed vote share one screen and differ only in the title. If both hold, the ban
  // is the one named.
  if (isBanned || !launchpadTakesVotes(project)) {
    return (
      <ScreenStateResult
        Result={ResultInfo}
        testID="VotingClosed"
        title={t(isBanned ? 'launchpad.details.banned.title' : 'launchpad.voting.closed')}
      >
        <ButtonSimple onPress={() => navigation.goBack()} text={t('launchpad.voting.back')} />
      </ScreenStateResult>
    );
  }
  // The data is looked at before anything else, so a balance that is there opens the form whatever
  // else the query reports. The load state is left for when there is no balance at all.
  if (balance.data !== undefined) return <VoteForm balance={balance.data} project={project} />;
  return <ScreenStateAbsent queries={[balance]} title={t('balance.failed')} />;
}

export function VotingScreen() {
  const navigation = useNavigation();
  const { slug } = useRoute<'Voting'>().params;
  // Set before the login check, so the button to the holding levels is in the header for
  // logged-out users as well.
  useNavigationOptions(navigation, {
    headerRight: systemHeaderPart(
      <ButtonInfo
        Button={ButtonPlainPrimary}
        onPress={() => navigation.navigate('VotingHolding', { slug })}
        testID="Info"
      />,
    ),
  });
  // Comes before the gate, so nothing of the project is rendered for a user who isn't logged in.
  if (!useIsLoggedIn()) return <ScreenStateNotAuthorized />;
  return <LaunchpadGate slug={slug}>{(project) => <Voting project={project} />}</LaunchpadGate>;
}

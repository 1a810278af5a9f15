/*
 * Lets the user enter an amount and a message for one recipient and send the transfer. The route
 * parameters and the user from the gate go into `useQuickTransferForm`, which makes the form. The
 * currency chosen there is read back to look up its details and to learn whether withdrawing is
 * blocked. The transfer settings feed the limit alert. A block or an exceeded limit disables the
 * button; otherwise a press calls the form's `handleSubmit`.
 */
import { View } from 'react-native';
import { VerificationGate } from '#/features/kyc/components/VerificationGate';
import {
  useWithdrawBlock,
  WithdrawCryptoBlockAlert,
} from '#/features/withdraw/components/withdrawObstacles';
import { useQuery } from '#/shared/api/core/query/useQuery';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import { TransactionDescriptionTextAreaField } from '#/shared/currency/description/TransactionDescriptionTextAreaField';
import {
  FormFieldInputSimple,
  Screen,
  SPACE,
  Styles,
  Text,
  useFormValue,
} from '#/shared/designSystem';
import { transactionDescriptionIsRequired } from '#/shared/env/utils/envRegion';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { QuickTransferAmountFields } from '../components/form/QuickTransferAmountFields';
import {
  QuickTransferLimitAlert,
  QuickTransferSendButton,
} from '../components/form/QuickTransferCurrencyModal';
import { QuickTransferAvatarChart } from '../components/people';
import { QuickTransferGate } from '../components/QuickTransferGate';
import { quickTransferSettingsQuery } from '../core/api/quickTransferTransactions';
import { getDepositLimitStatus } from '../core/quickTransferForm';
import type { QuickTransferFormParams } from '../core/quickTransferRecords';
import { useQuickTransferForm } from '../utils/useQuickTransferForm';

/**
 * Holds for the optional message and for the required description alike, as both fields get the
 * same props.
 */
const MESSAGE_LENGTH_MAX = 200;

function SendForm({ params, user }: { params: QuickTransferFormParams; user: ApiUser }) {
  const form = useQuickTransferForm(params, user);
  // Undefined until the settings arrive. The limit alert is left out then, and
  // `getDepositLimitStatus` has to accept the missing value.
  const settings = useQuery(quickTransferSettingsQuery()).data;
  // Subscribes to the currency alone, so typing an amount does not render the whole screen again
  // on its account. The summary and the button read their values in `form.Subscribe` for the same
  // reason.
  const currency = useCurrencyMeta(useFormValue(form, ({ values }) => values.currency)).data;
  const block = useWithdrawBlock(currency);
  const { color, nickname } = params;
  // Both kinds of field write to the form value `message`, so submitting does not depend on which
  // one is drawn. `as const` keeps the name as the literal 'message', where a plain string could
  // not be matched to a field of the form.
  const message = {
    form,
    maxLength: MESSAGE_LENGTH_MAX,
    name: 'message',
    placeholder: t('quickTransfer.form.messagePlaceholder'),
    testID: 'QuickTransferFormMessage',
  } as const;

  // The summary below shows an amount that is still empty as 0.
  return (
    <Screen testID="QuickTransferForm">
      <Screen.Content contentContainerStyle={styles.content}>
        <View style={styles.recipient}>
          <QuickTransferAvatarChart color={color} name={nickname} size={48} />
          <View style={styles.names}>
            <Text variant="body-s">{t('quickTransfer.form.to')}</Text>
            <Text.Heading numberOfLines={1} variant="h3">
              {nickname}
            </Text.Heading>
          </View>
        </View>
        {block && <WithdrawCryptoBlockAlert {...block} />}
        {settings && <QuickTransferLimitAlert settings={settings} />}
        <QuickTransferAmountFields form={form} />
        {transactionDescriptionIsRequired() ? (
          <TransactionDescriptionTextAreaField
            {...message}
            label={t('quickTransfer.form.description')}
          />
        ) : (
          <FormFieldInputSimple
            {...message}
            label={t('quickTransfer.form.message')}
            size="l"
            textRead={null}
          />
        )}
      </Screen.Content>
      <Screen.ButtonContainer>
        <form.Subscribe selector={({ values }) => values}>
          {({ amount, currency }) => (
            <Text color="textHead" style={styles.summary} testID="QuickTransferFormSummary">
              {t('quickTransfer.form.summary', {
                amount: formatMoney(amount || 0, currency),
                nickname,
              })}
            </Text>
          )}
        </form.Subscribe>
        <form.Subscribe selector={({ isSubmitting }) => isSubmitting}>
          {(isSubmitting) => (
            <QuickTransferSendButton
              disabled={!!block || getDepositLimitStatus(settings) === 'exceeded'}
              loading={isSubmitting}
              onPress={() => form.handleSubmit()}
            />
          )}
        </form.Subscribe>
      </Screen.ButtonContainer>
    </Screen>
  );
}

/** New parameters make a new form: nothing that was typed for one recipient goes to another. */
export function QuickTransferFormScreen() {
  // As a key, the JSON text compares parameters by content. A new object with equal values keeps
  // the form and what was typed, while an `id` that goes from "1" to "2" mounts a fresh one. The
  // order of the properties counts too, since it changes the text.
  const { params } = useRoute<'QuickTransferForm'>();
  return (
    <QuickTransferGate>
      {(user) => (
        <VerificationGate direction="withdraw">
          <SendForm key={JSON.stringify(params)} params={params} user={user} />
        </VerificationGate>
      )}
    </QuickTransferGate>
  );
}

const styles = Styles.create({
  content: { gap: SPACE.l },
  names: { flex: 1 },
  recipient: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m, marginBottom: SPACE.s },
  summary: { textAlign: 'center' },
});

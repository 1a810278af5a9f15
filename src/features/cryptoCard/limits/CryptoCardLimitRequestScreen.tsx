/*
 * Lets a card holder ask support for a limit above the one they could set themselves. The screen
 * waits behind the limits gate, then the form collects a period and an amount and checks the
 * amount against that period's ceiling. A valid request opens a support chat with the values
 * attached as metadata, or leads to the Support screen when chat isn't available. Nothing here
 * changes the limit itself.
 */
import { View } from 'react-native';
import {
  supportChatChannelKeyResolve,
  supportChatIsAvailable,
  supportChatPresent,
} from '#/features/support/core/supportChat';
import {
  FieldDropList,
  FieldText,
  FormFieldInputSimple,
  FormSubmitButton,
  type ModalProps,
  modalPresent,
  Screen,
  SPACE,
  Text,
  useForm,
  useFormField,
} from '#/shared/designSystem';
import { envZendeskCardLimitFields } from '#/shared/env/utils/envServices';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { ModalSelect } from '#/shared/other/components/modal/ModalSelect';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { noop } from '#/shared/other/core/noop';
import { Decimal } from '#/shared/other/decimal';
import type { CryptoCardLimits } from '../core/api/cryptoCardControls';
import { CryptoCardCaption, CryptoCardLimitsGate, type OfLimits } from './cardGates';
import {
  CryptoCardLimitPeriod,
  type CryptoCardLimitRequest,
  cryptoCardLimitAmountFormat,
  cryptoCardLimitPeriodOptionTitle,
  cryptoCardLimitRequestChatMetadata,
} from './limitRules';

/**
 * Each name is both the React key and the last part of a translation key, so a new entry needs its
 * own text under `cryptoCard.limitRequest.documents`. The order here is the order on screen.
 */
const DOCUMENTS = ['annualIncome', 'recentIncome', 'cryptoOrigin'];

/**
 * The channel key is resolved before the chat is presented, as it is the first argument. A failure
 * in either step rejects this promise, and the caller decides what to do with it.
 */
async function cryptoCardLimitRequestChatOpen(
  values: CryptoCardLimitRequest,
  limits: CryptoCardLimits,
): Promise<void> {
  await supportChatPresent(
    await supportChatChannelKeyResolve(),
    cryptoCardLimitRequestChatMetadata(values, limits, envZendeskCardLimitFields()),
  );
}

export function CryptoCardLimitRequestScreen() {
  const { params } = useRoute<'CryptoCardLimitRequest'>();
  // The period from the route only sets where the form starts, daily if none is given. The user
  // can still switch it in the form.
  return (
    <CryptoCardLimitsGate cardId={params.cardId}>
      {(subject) => (
        <CryptoCardLimitRequestForm
          {...subject}
          first={params.period ?? CryptoCardLimitPeriod.Daily}
        />
      )}
    </CryptoCardLimitsGate>
  );
}

function CryptoCardLimitRequestForm({
  card,
  first,
  limits,
}: OfLimits & { first: CryptoCardLimitPeriod }) {
  const navigation = useNavigation();
  const form = useForm({
    defaultValues: { amount: '', period: first },
    validators: {
      // Reads the period from the submitted values, not from `first`, so the ceiling is that of
      // the period picked last.
      onSubmit: ({ value: { amount, period } }) => {
        const { ceiling } = limits[period];
        const asked = convertDecimal(amount);
        // The amount must be above the ceiling, the reverse of the check in the form that sets a
        // limit. With a ceiling of 1000, 1000 is refused and 1000.01 passes. An amount that can't
        // be converted, or is zero or less, falls through to the same message.
        if (asked?.gt(0) && !new Decimal(ceiling).gte(asked)) return undefined;
        const most = cryptoCardLimitAmountFormat(ceiling, limits);
        return { fields: { amount: t('cryptoCard.limitRequest.tooLow', { most }) } };
      },
    },
    // The catch lets the submit finish normally even if the chat couldn't open. On the Support
    // route the typed values are not passed along.
    onSubmit: async ({ value }) => {
      // The chat tells of its own failure.
      if (supportChatIsAvailable()) await cryptoCardLimitRequestChatOpen(value, limits).catch(noop);
      else navigation.navigate('Support');
    },
  });
  // The period has no input component of its own, so the form field is read here and its value
  // feeds the drop list below.
  const period = useFormField({ form, name: 'period' });
  // The picker is a modal that resolves with the chosen period, which goes straight into the form
  // field. The limits travel in the payload because the option labels quote each period's maximum.
  const periodPick = () =>
    modalPresent(CryptoCardLimitRequestPeriodModal, { limits, value: period.value }).then(
      period.handleChange,
    );

  return (
    <Screen testID="CryptoCardLimitRequest">
      <Screen.Content contentContainerStyle={{ gap: SPACE.l }}>
        <CryptoCardCaption card={card} />
        <Text>{t('cryptoCard.limitRequest.text')}</Text>
        <FieldDropList
          label={t('cryptoCard.limitRequest.period.label')}
          onPress={periodPick}
          size="l"
          testID="LimitPeriod"
          value={cryptoCardLimitPeriodOptionTitle(limits, period.value)}
          willNeverError
        />
        <FormFieldInputSimple
          filter="decimal"
          form={form}
          label={t('cryptoCard.limitRequest.amount')}
          maxPrec={2}
          name="amount"
          placeholder="0"
          size="l"
          testID="DesiredLimit"
        >
          <FieldText>{limits.currency}</FieldText>
        </FormFieldInputSimple>
        <CryptoCardLimitRequestDocuments />
      </Screen.Content>
      <Screen.ButtonContainer>
        <FormSubmitButton
          form={form}
          testID="LimitRequestSend"
          text={t('cryptoCard.limitRequest.send')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

function CryptoCardLimitRequestPeriodModal({
  onReject,
  onResolve,
  payload: { limits, value },
}: ModalProps<{ limits: CryptoCardLimits; value: CryptoCardLimitPeriod }, CryptoCardLimitPeriod>) {
  // Options follow the order of the period constant, daily before monthly, and use the same title
  // as the drop list, so the closed field and the open list read alike.
  return (
    <ModalSelect
      onClose={onReject}
      onSelect={onResolve}
      options={Object.values(CryptoCardLimitPeriod).map((key) => ({
        key,
        label: cryptoCardLimitPeriodOptionTitle(limits, key),
      }))}
      testID="CryptoCardLimitRequestPeriodModal"
      title={t('cryptoCard.limitRequest.period.label')}
      value={value}
    />
  );
}

function CryptoCardLimitRequestDocuments() {
  return (
    <View style={{ gap: SPACE.s }}>
      <Text color="textHead" font="InterMedium" variant="body-l">
        {t('cryptoCard.limitRequest.documents.title')}
      </Text>
      {DOCUMENTS.map((name) => (
        <View key={name} style={{ flexDirection: 'row', gap: SPACE.s }}>
          <Text>•</Text>
          <Text style={{ flex: 1 }}>{t(`cryptoCard.limitRequest.documents.${name}`)}</Text>
        </View>
      ))}
    </View>
  );
}

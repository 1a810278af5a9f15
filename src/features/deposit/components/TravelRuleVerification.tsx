/*
 * Asks the user about the other party of a held transaction and sends the answer.
 * `TravelRuleVerification` loads the case by the route's `id` and chooses between the login
 * notice, a loading or failed state, the form and a closing result. `TravelRuleForm` checks the
 * fields, runs the mutation and reports through `onAnswered`. The parent then remembers the id, so
 * the result appears without waiting for the query to say that the case is answered.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { actionSubject } from '#/shared/action/actionSubject';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonSimple,
  FormFieldInputSimple,
  FormSubmitButton,
  ResultNotFound,
  ResultSuccess,
  Screen,
  ScreenStateAbsent,
  ScreenStateNotAuthorized,
  ScreenStateResult,
  SPACE,
  TabFilter,
  TabSimple,
  useForm,
  useFormField,
} from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import {
  type TravelRuleAnswer,
  type TravelRuleCase,
  type TravelRuleTransaction,
  travelRuleAnswerMutation,
  travelRuleQuery,
} from '../core/api/travelRule';

/**
 * Limits the name and the service alike, as `nameRender` draws both.
 */
const NAME_LENGTH_MAX = 100;
/**
 * `Required` gives each field a starting value, so none begins as undefined. With 'own' selected
 * the service field is hidden at first.
 */
const UNANSWERED: Required<TravelRuleAnswer> = { wallet: 'own', service: '', name: '' };

type TravelRuleFormProps = {
  held: TravelRuleCase;
  onAnswered: () => void;
  transaction: TravelRuleTransaction;
};

function TravelRuleForm({ held, onAnswered, transaction }: TravelRuleFormProps) {
  const { direction } = transaction;
  const form = useForm({
    defaultValues: UNANSWERED,
    validators: {
      // 'own' requires the name alone, 'service' requires both fields. With 'service', a name and
      // no service, `asked` is name and service, `empty` is just service, and only that field gets
      // the message. Returning `undefined` means that nothing is wrong.
      onSubmit: ({ value }) => {
        const asked = value.wallet === 'own' ? (['name'] as const) : (['name', 'service'] as const);
        const empty = asked.filter((field) => !value[field]);
        if (empty.length === 0) return undefined;
        return {
          fields: Object.fromEntries(empty.map((field) => [field, t('validation.required')])),
        };
      },
    },
    // A service typed before switching back to 'own' remains in the form's values, so it is
    // dropped here according to `wallet` and not according to whether it is filled.
    onSubmit: ({ value: { name, service, wallet } }) =>
      mutationExecute(travelRuleAnswerMutation(transaction), {
        name,
        service: wallet === 'service' ? service : undefined,
        wallet,
      }),
    action: { whereToLook: t('travelRule.whereToLook'), onDone: onAnswered },
  });
  // Subscribes to the field, since its value selects the tab and decides whether the service input
  // is drawn.
  const wallet = useFormField({ form, name: 'wallet' });
  const amount = formatMoney(held.amount, held.ticker);

  // A plain function and not a component: a component declared here would be a new type on each
  // render, so its input would be mounted again and lose the focus.
  const nameRender = (name: 'name' | 'service', label: string) => (
    <FormFieldInputSimple
      autoCapitalize="words"
      form={form}
      label={label}
      maxLength={NAME_LENGTH_MAX}
      name={name}
      size="l"
      testID={`TravelRule/${name}`}
    />
  );
  return (
    <Screen testID="TravelRuleForm">
      <Screen.Content>
        <PageHeading
          description={t(`travelRule.${direction}.text`, { amount })}
          title={t(`travelRule.${direction}.title`)}
        />
        <TabFilter.Container
          onValueChange={wallet.handleChange}
          selectedValue={wallet.value}
          shouldStretchHorizontal
          size="l"
        >
          <TabSimple Tab={TabFilter} title={t('travelRule.wallet.own')} value="own" />
          <TabSimple Tab={TabFilter} title={t('travelRule.wallet.service')} value="service" />
        </TabFilter.Container>
        <View style={{ gap: SPACE.s, marginTop: SPACE.xl }}>
          {nameRender('name', t(`travelRule.${direction}.name`))}
          {wallet.value === 'service' && nameRender('service', t('travelRule.service'))}
        </View>
      </Screen.Content>
      <Screen.ButtonContainer>
        <FormSubmitButton form={form} testID="Submit" text={t('travelRule.submit')} />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/** Asks who is at the other end of the held transaction that the route names. */
export function TravelRuleVerification({ direction }: Pick<TravelRuleTransaction, 'direction'>) {
  const navigation = useNavigation();
  const { name, params } = useRoute<
    'DepositTravelRuleVerification' | 'WithdrawTravelRuleVerification'
  >();
  const transaction = { direction, id: params.id };
  /** The exchange needn't tell, and may ask no more. */
  const [answered, setAnswered] = useState<string>();
  const { data: held, isError, refetch } = useQuery(travelRuleQuery(transaction));

  if (!useIsLoggedIn()) return <ScreenStateNotAuthorized />;
  // `undefined` stands for no data, whether still loading or failed. A `null` gets past this check
  // and ends in the 'unknown' result.
  if (held === undefined) {
    return <ScreenStateAbsent queries={[{ isError, refetch }]} title={t('travelRule.failed')} />;
  }
  // An id is remembered and not a mere flag, so the mark holds only for its own transaction: after
  // an answer for 'a', a route with 'b' still shows the form.
  const isAnswered = held?.isAnswered || answered === params.id;
  // The `key` starts a fresh form for each transaction, so that nothing typed for one id is sent
  // for another.
  if (held && !isAnswered) {
    return (
      <TravelRuleForm
        key={params.id}
        held={held}
        onAnswered={() => setAnswered(params.id)}
        transaction={transaction}
      />
    );
  }
  // Two cases remain here: an answered transaction, or one for which the query returned no case.
  const state = isAnswered ? 'answered' : 'unknown';
  return (
    <ScreenStateResult
      answers={[actionSubject(travelRuleAnswerMutation, transaction.id)]}
      Result={isAnswered ? ResultSuccess : ResultNotFound}
      testID={name}
      text={t(`travelRule.${state}.text`)}
      title={t(`travelRule.${state}.title`)}
    >
      <ButtonSimple
        onPress={() => navigation.goBack()}
        testID="Close"
        text={t('global.modal.close')}
      />
    </ScreenStateResult>
  );
}

/*
 * Takes the card or account details, the name and the consent, creates the order and moves on to
 * the transfer or the confirmation. The pair in the route picks a setting, and the rule resolved
 * from it decides the kind of input and the validation. On submit the values become a requisite,
 * for which a typed card number is first exchanged for a token, and then the order is created with
 * it. The typed values are also handed to `useFlowTyped`, which supplies the defaults of the form.
 */
import { View } from 'react-native';
import { recordFill } from '#/shared/api/core/answers/recordsWhole';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { p2pIbanNormalize } from '#/shared/currency/core/p2pIban';
import {
  FormCheckbox,
  FormFieldInputSimple,
  FormSubmitButton,
  Screen,
  SPACE,
  TextVirtual,
  toastInfoShow,
  useForm,
} from '#/shared/designSystem';
import { BaseTrans } from '#/shared/localization/BaseTrans';
import { t } from '#/shared/localization/t';
import type { Routes } from '#/shared/navigation/core/routes';
import { useFlowTyped } from '#/shared/navigation/core/useFlowTyped';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { P2pCardField } from '../components/P2pCardField';
import { P2pNotOffered, P2pSettingsGate } from '../components/P2pGate';
import { P2pStep, P2pStepHeading } from '../components/P2pStepper';
import {
  type P2pDepositOrder,
  type P2pRequisite,
  type P2pWithdrawal,
  p2pCardTokenMutation,
  p2pDepositCreateMutation,
  p2pWithdrawCreateMutation,
} from '../core/api/p2pOperations';
import {
  type P2pDestinationRule,
  type P2pDestinationValues,
  p2pDestinationResolve,
  p2pDestinationSchemaMake,
  p2pRequisiteCompact,
  p2pRequisiteMask,
} from '../core/p2pDestination';
import { P2pDestinationKind, P2pType } from '../core/p2pEnums';
import { p2pSettingFindPair } from '../core/p2pSettings';
import { p2pCaptureFormSubmit, p2pCaptureOutcome } from '../utils/p2pCapture';
import { p2pDestinationFieldLabel, p2pDestinationNameFieldLabel } from '../utils/p2pLabels';
import { p2pPopToStart } from '../utils/p2pNavigation';

const EMPTY: P2pDestinationValues = {
  address: '',
  cardNumber: '',
  savedCard: null,
  name: '',
  consent: false,
};

/**
 * Turns the form values into what the order request carries: the address unless the kind is a
 * card, else the token of the saved card, else a new token. Only the last case sends a request. A
 * saved card therefore wins over a typed number.
 */
async function requisiteMake(
  kind: P2pDestinationKind,
  type: P2pType,
  values: P2pDestinationValues,
): Promise<P2pRequisite> {
  if (kind !== P2pDestinationKind.Card) return { address: values.address };
  if (values.savedCard) return { cardToken: values.savedCard.token };
  // The typed number goes into this token request only; the order creation gets the token in its
  // place.
  const card = { cardNumber: p2pRequisiteCompact(values.cardNumber), type };
  return { cardToken: await mutationExecute(p2pCardTokenMutation(), card) };
}

/** Of a card only what everybody may see. */
function requisiteText({ address, cardNumber, savedCard }: P2pDestinationValues): string {
  return address || p2pRequisiteMask(savedCard?.cardNumber ?? cardNumber);
}

/** Creates the order, and gives the screen that goes on with it. */
async function submitDestination(
  operation: Routes['P2pDestination'],
  destinationKind: P2pDestinationKind,
  values: P2pDestinationValues,
) {
  const { amount, currencyFrom, currencyTo, type } = operation;
  // Awaited before the order is created, so a failed token request leaves no order behind. It also
  // fails outside `reported`, and is not captured as an outcome of the creation.
  const requisite = await requisiteMake(destinationKind, type, values);
  // An empty name goes on as undefined, which the confirmation screen takes as no recipient to
  // show.
  const name = values.name || undefined;
  const creation = { amount, currencyFrom, currencyTo, name, requisite };
  // Takes the creation request of either type, so that both outcomes are captured with the same
  // operation and kind. The comma in `<Order,>` makes TSX read a type parameter and not a tag.
  const reported = <Order,>(request: Promise<Order>) =>
    p2pCaptureOutcome(request, (error) =>
      p2pCaptureFormSubmit({ ...operation, destinationKind, error }),
    );

  if (type === P2pType.Deposit) {
    const created = await reported(mutationExecute(p2pDepositCreateMutation(), creation));
    // `amount` is what the user gives, so it belongs in `baseAmount`, next to `currencyFrom`. The
    // `amount` of an order is the other side, in `currencyTo`.
    const known = { baseAmount: amount, currencyFrom, currencyTo };
    const transaction = recordFill<P2pDepositOrder>(created, known);
    return { type, params: { destinationKind, transaction } };
  }
  const created = await reported(mutationExecute(p2pWithdrawCreateMutation(), creation));
  // The confirmation screen displays this requisite, so it is the readable text of the destination
  // and not the card token that was sent.
  const known = { baseAmount: amount, currencyFrom, currencyTo, requisite: requisiteText(values) };
  const transaction = recordFill<Required<P2pWithdrawal>>(created, known);
  return { type, params: { destinationKind, name, transaction } };
}

function TermsLink() {
  const navigation = useNavigation();
  const open = () =>
    navigation.navigate('WebView', { path: '/terms/p2p-express', titleKey: 'screen.terms.title' });
  return (
    <TextVirtual color="link" onPress={open}>
      {t('p2pExpress.destination.consentTerms')}
    </TextVirtual>
  );
}

/**
 * The key `Terms` has to match the name of the tag in the translated text, or the link finds no
 * place there.
 */
function P2pConsentText() {
  return (
    <BaseTrans
      components={{ Terms: <TermsLink /> }}
      i18nKey="p2pExpress.destination.consent"
      parent={FormCheckbox.Text}
    />
  );
}

function DestinationForm({ rule }: { rule: P2pDestinationRule }) {
  const navigation = useNavigation();
  const { name, params } = useRoute<'P2pDestination'>();
  const { kind } = rule;
  const label = p2pDestinationFieldLabel(kind, params.type);
  // `join` puts commas between the parts, as in `a,EUR,USDT,b`. The amount is left out, so
  // changing only the amount gives the same key, while another type, pair or payment method gives
  // a new one.
  const way = [params.type, params.currencyFrom, params.currencyTo, params.paymentMethod].join();
  const [defaultValues, typedKeep] = useFlowTyped(EMPTY, way);

  const form = useForm({
    defaultValues,
    listeners: { onChange: ({ formApi }) => typedKeep(formApi.state.values) },
    validators: {
      // The schema returns errors by field name. An object without keys means that the values
      // pass, which the form is told by undefined.
      onSubmit: ({ value }) => {
        const fields = p2pDestinationSchemaMake(rule, t)(value);
        return Object.keys(fields).length > 0 ? { fields } : undefined;
      },
    },
    onSubmit: ({ value }) => submitDestination(params, kind, value),
    action: {
      whereToLook: t('p2pExpress.whereToLook'),
      leadsTo: ['P2pDepositTransfer', 'P2pWithdrawConfirm'],
      // A withdrawal goes straight to its confirmation. A deposit goes on only with an `id`, or
      // with both `hash` and `requisite`; one that has just a `hash`, for example, ends in a
      // notice and a return to the start.
      onDone: (next) => {
        if (next.type === P2pType.Withdraw) {
          return navigation.navigate('P2pWithdrawConfirm', next.params);
        }
        const { hash, id, requisite } = next.params.transaction;
        if (id || (hash && requisite)) {
          return navigation.navigate('P2pDepositTransfer', next.params);
        }
        toastInfoShow(t('p2pExpress.destination.created'));
        return p2pPopToStart(navigation);
      },
      // The list shows the order if there is one; a form that stayed would invite a second.
      onUnknown: () => p2pPopToStart(navigation),
    },
  });

  // The card kind has a field of its own. The other kinds share the `address` input, which is read
  // through the IBAN normalizer and is limited to digits for an account.
  return (
    <Screen testID={name}>
      <Screen.Content contentContainerStyle={{ gap: SPACE.l }}>
        <P2pStepHeading
          step={P2pStep.Destination}
          title={t(`p2pExpress.destination.title.${params.type}`)}
        />
        <View style={{ gap: SPACE.xs }}>
          {kind === P2pDestinationKind.Card ? (
            <P2pCardField form={form} label={label} />
          ) : (
            <FormFieldInputSimple
              autoCapitalize="characters"
              filter={kind === P2pDestinationKind.Account ? 'digits' : undefined}
              form={form}
              label={label}
              name="address"
              size="l"
              testID="P2pDestination/address"
              textRead={p2pIbanNormalize}
            />
          )}
          <FormFieldInputSimple
            autoCapitalize="words"
            form={form}
            label={p2pDestinationNameFieldLabel(params.type)}
            name="name"
            size="l"
            testID="P2pDestination/name"
          />
          <FormCheckbox.Container size="l">
            <FormCheckbox form={form} name="consent" testID="P2pDestination/consent" />
            <FormCheckbox.Content>
              <P2pConsentText />
            </FormCheckbox.Content>
          </FormCheckbox.Container>
        </View>
      </Screen.Content>
      <Screen.ButtonContainer>
        <FormSubmitButton form={form} testID="Submit" text={t('global.action.continue')} />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/**
 * Looks the setting up again from the pair in the route, so a pair that the settings do not
 * contain shows a notice instead of the form. `DestinationForm` can therefore count on having a
 * rule.
 */
export function P2pDestinationScreen() {
  const { params } = useRoute<'P2pDestination'>();
  return (
    <P2pSettingsGate>
      {(settings) => {
        const setting = p2pSettingFindPair(settings, params);
        return setting ? (
          <DestinationForm rule={p2pDestinationResolve(setting)} />
        ) : (
          <P2pNotOffered />
        );
      }}
    </P2pSettingsGate>
  );
}
